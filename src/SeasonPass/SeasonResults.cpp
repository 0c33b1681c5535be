/*
 * Passes classic wins on to the season pass and keeps the points gained until the end screen has
 * shown its widgets. The result has to arrive before that signal, since show() uses up what
 * count() stored.
 */
#include "SeasonPass/SeasonResults.h"

#include "Classic/Results/EndGameEvents.h"
#include "Classic/Results/EndGameScreen.h"
#include "Core/GameEvents/GameResults.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SeasonPass/BattlePassManager.h"

namespace Pelmora {

SeasonResults::SeasonResults(BattlePassManager &pass) : m_pass(pass)
{
    GameResults::instance().listen(ResultListener::SeasonPass, this,
                                   [this](const GameResult &result) { count(result); });
    connect(&EndGameEvents::instance(), &EndGameEvents::OnWidgetsShown, this, &SeasonResults::show);
}

void SeasonResults::count(const GameResult &result)
{
    // Cleared first, so that a lost game can't show the points of an earlier win.
    m_gained.reset();
    if (!result.didWin)
        return;
    const BattlePassDataHandler &season = saved<BattlePassDataHandler>();
    // The gain is the difference in saved experience: 120 before and 128 after gives 8.
    const int before = season.GetBattlePassXP();
    // Only failed attempts are passed: 2 for a win at the third.
    m_pass.OnLevelComplete(GameModes::BaseGameModes, result.attempts - 1);
    m_gained = season.GetBattlePassXP() - before;
}

// Looking at a finished game again brings no points.
void SeasonResults::show(EndGameScreen *screen, bool didWin)
{
    const std::optional<int> gained = std::exchange(m_gained, std::nullopt);
    if (didWin && gained && m_pass.IsSeasonOn())
        createItem(QStringLiteral("SeasonPass/SeasonPoints"), screen,
                   {{"gained", *gained}, {"progress", m_pass.GetLevelProgress()}});
}

} // namespace Pelmora
