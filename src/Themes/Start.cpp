#include "Themes/Start.h"

#include "Economy/EconomySources.h"
#include "Economy/RewardManager.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/BackgroundPicture.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Tabs/BottomPanelManager.h"
#include "Tabs/ScreenPanel.h"
#include "Themes/LevelRewardScreenController.h"
#include "Themes/LevelRewards.h"
#include "Themes/MiniCardGameController.h"
#include "Themes/ThemePieceScreenController.h"
#include "Themes/ThemeShardingController.h"
#include "Themes/ThemeShardingManager.h"

#include "Engine/Stage.h"

namespace Pelmora {

namespace {

// The screens of a won level lie over it and are made when they are needed.
template<typename Screen>
Screen *makeScreen(const char *name)
{
    return createView<Screen>(QStringLiteral("Themes/") + QLatin1String(name),
                              Stage::instance().layer(Stage::Layer::Popups));
}

Task<> showThemePiece(QString themeId)
{
    auto *screen = makeScreen<ThemePieceScreenController>("ThemePieceScreen");
    co_await screen->EnableScreen(themeId, ThemePieceScreenController::Piece::IsNew);
    screen->destroy();
}

Task<> playCards(RewardData deck, RewardData bonus)
{
    auto *screen = makeScreen<MiniCardGameController>("CardGame");
    co_await screen->SetupMiniGame(deck, bonus);
    screen->destroy();
}

Task<> offerReward(Reward reward)
{
    auto *screen = makeScreen<LevelRewardScreenController>("LevelReward");
    co_await screen->SetupRewardScreen(reward);
    screen->destroy();
}

TabNotice themesNotice()
{
    const bool hasNewTheme = !SaveDataManager::Instance()->NormalModeDataHandler->GetThemeToNotify()->isEmpty();
    return {.hasNews = hasNewTheme || hasClaimableThemeChest(), .lock = {}, .timeLeft = {}};
}

} // namespace

void startThemes(Services &services)
{
    auto &themes = services.make<ThemeShardingManager>();
    CardGamePrize.GiveInMenu(&themes);
    LevelRewards &rewards = LevelRewards::instance();
    rewards.ThemePiece = showThemePiece;
    rewards.CardGame = playCards;
    rewards.GuessReward = offerReward;
    rewards.PiecesOf = [&themes](const QString &themeId) -> LevelRewards::Pieces {
        const ThemePack *theme = themes.GetThemeByID(themeId);
        return theme ? LevelRewards::Pieces{themes.GetCollectedPiecesCount(*theme), theme->sliceResolutionOnX,
                                            theme->sliceResolutionOnY}
                     : LevelRewards::Pieces();
    };
    economySources().collectTheme = [&themes](const QString &themeId) -> std::optional<ClaimedTheme> {
        const ThemePack *theme = themes.GetThemeByID(themeId);
        if (!theme)
            return {};
        themes.SaveCollectedPiece(*theme, theme->TotalPiecesCount());
        return ClaimedTheme{QUrl(BackgroundPicture::source(themeId)),
                            QStringLiteral("rarity_") + rarityName(theme->themeRarityType)};
    };
    QObject::connect(RewardManager::Instance(), &RewardManager::OnThemeSelected, &themes,
                     &ThemeShardingManager::ShowSelectedTheme);
    if (RemoteConfigManager::ThemeShardingEnabled())
        BottomPanelManager::Instance()->RegisterPanelToDictionary(services.make<ScreenPanel>(
            PageRecord{PanelType::theme, QStringLiteral("Themes/ThemesPage"), PageRecord::Right, themesNotice}));
    services.atEnd([] {
        LevelRewards::instance() = {};
        economySources().collectTheme = [](auto &) { return std::nullopt; };
    });
}

} // namespace Pelmora
