/*
 * Runs the reward screens of a won level as coroutines. Each one creates its view on the popup
 * layer, awaits the task of that view and destroys it afterwards, since the awaited coroutine
 * works on the members of the view.
 */
#include "Themes/LevelRewards.h"

#include "Engine/SceneEnd.h"
#include "Engine/Stage.h"
#include "Themes/LevelRewardScreenController.h"
#include "Themes/MiniCardGameController.h"
#include "Themes/ThemePieceScreenController.h"

namespace Pelmora::LevelRewards {

namespace {

template<typename Screen>
Screen *makeScreen(const char *name)
{
    auto *screen = createView<Screen>(QStringLiteral("Themes/") + QLatin1String(name),
                                      Stage::instance().layer(Stage::Layer::Popups));
    endWithScene(screen); // its offer is saved, and rewards it still owes are given in the menu
    return screen;
}

} // namespace

Task<> ThemePiece(QString themeId, bool isNew)
{
    auto *screen = makeScreen<ThemePieceScreenController>("ThemePieceScreen");
    // The flag becomes a number of new pieces: true is 1, so one piece flies in, and false is 0,
    // so the picture stands still.
    co_await screen->EnableScreen(themeId, isNew);
    screen->destroy();
}

Task<> CardGame(RewardData deck, RewardData bonus)
{
    auto *screen = makeScreen<MiniCardGameController>("CardGame");
    co_await screen->SetupMiniGame(deck, bonus);
    screen->destroy();
}

Task<> GuessReward(Reward reward)
{
    auto *screen = makeScreen<LevelRewardScreenController>("LevelReward");
    co_await screen->SetupRewardScreen(reward);
    screen->destroy();
}

} // namespace Pelmora::LevelRewards
