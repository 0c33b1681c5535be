/*
 * Takes an ended daily game to its results screen. GameOver() is a coroutine that runs the steps
 * in a fixed order: it records the result, rewards a win, shows an ad or reports a guided game,
 * and then swaps the game view for the results. The streak in the save is settled in reportGame(),
 * before the rewards and the ad, so the longer waits come after it.
 */
#include "BattlePass/BattlePassManager.h"
#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Lookups/WorldIQ.h"
#include "Core/Text/DebugUtils.h"
#include "DailyMissions/DailyMissionsManager.h"
#include "Economy/EconomyManager.h"
#include "GameModes/Daily/DailyPointsReward.h"
#include "GameModes/Daily/DailyWordController.h"
#include "GameModes/Daily/DailyWordEvents.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/FeedbackManager.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"

// From the last guess to the results.
namespace Pelmora {

namespace {

// One key serves both the lookup of where ads are shown and the flag for an ad at the next level
// start.
const QString InterstitialKey = QStringLiteral("daily");

DailyDataHandler &saved()
{
    return *SaveDataManager::Instance()->DailyDataHandler;
}

// Any status other than Finished counts as guided; such games get an analytics event in place of
// the ad.
bool isGuided()
{
    return SaveDataManager::Instance()->PlayerDataHandler->GetFtueDailyStatus() != DailyStatus::Finished;
}

} // namespace

Task<> DailyWordController::GameOver(bool didWin, int attempts)
{
    attempts = std::min(attempts, MaxAttempts); // a lost game stands one row below the last
    DebugUtils::Log(QStringLiteral("Daily game ended with a %1!").arg(didWin ? "victory" : "loss"));
    emit OnGameOver();
    co_await seconds(0.35);

    // Comes before the rewards and their pause, so a player who leaves while the victory message
    // shows has the streak recorded.
    reportGame(didWin, attempts);
    if (didWin) {
        rewardWin(attempts);
        // Leaves the victory message from rewardWin() on screen for two seconds; a loss goes on
        // without this pause.
        co_await seconds(2);
    }
    if (isGuided())
        AnalyticsManager::Instance()->OnFTUEGameFinishedEvent(
            didWin, attempts, GameManager::Instance()->SelectedLanguageName(),
            GameManager::Instance()->SelectedDifficulty, LoadedDateString());
    else
        co_await showInterstitial(didWin);

    FeedbackManager::PlayHapticPattern(didWin ? HapticPreset::Success : HapticPreset::Failure);
    // The message and its panel have to go before the results appear, or they would remain active
    // along with them.
    endGamePanelController->HideEndGameMessage();
    endGamePanelController->setActive(false);
    SetGameViewActive(false);
    exitButton->setEnabled(true);
    helpButton->setEnabled(true);
    // Passes the number of guesses before the right one: a word found at the third attempt gives
    // 2. The battle pass gets the same number.
    if (didWin && RemoteConfigManager::PlayerStatsEnabled())
        PlayerStatsManager::Instance()->OnLevelCompleted(GameMode::Daily, attempts - 1);
    endGameScreen->setActive(true);
    endGameScreen->Setup(didWin, true, true, false, false);

    if (didWin) {
        const int points = DailyPointsReward(RemoteConfigManager::DailyRewardPoints()).GetPoints(attempts);
        DebugUtils::Log(QStringLiteral("%1 points").arg(points));
        emit DailyWordEvents::instance().OnDailyWin(points);
    }
    GameManager::DailyCompleted = didWin;
    // Set after every finished game, won or lost, guided or not.
    GameManager::Instance()->ShouldShowLevelStartInterstitial[InterstitialKey] = true;
}

void DailyWordController::reportGame(bool didWin, int attempts)
{
    const QString language = GameManager::Instance()->SelectedLanguageName();
    const int difficulty = GameManager::Instance()->SelectedDifficulty;
    // The stake is dropped, not restored. After a refused offer the streak remains lost, and after
    // a purchase keepStreak() has already put it back, so the increment builds on the old value.
    m_stakedStreak.reset();
    if (didWin)
        saved().IncrementStreak(language, difficulty);
    else
        saved().ResetCurrentStreak(language, difficulty);

    AnalyticsManager &analytics = *AnalyticsManager::Instance();
    if (SaveDataManager::Instance()->PlayerDataHandler->IsFirstGameSession())
        analytics.GameCompletedDuringFirstSessionEvent(GameMode::Daily, language, difficulty, didWin);
    // The streaks are read after the update above, so the event includes this game: a win on a
    // streak of 5 reports 6.
    analytics.EndGameEvent(didWin, attempts, language, difficulty, LoadedDateString(),
                           saved().GetCurrentStreak(language, difficulty), saved().GetMaxStreak(language, difficulty));
    analytics.CheckDayZeroRetentionGameplayEvents(saved().GamesWonToday(language));
    GameEventsManager::Instance()->DailyGameFinished(SelectedDate, TotalWordsPlayed);
}

void DailyWordController::rewardWin(int attempts)
{
    BattlePassManager::Instance()->OnLevelComplete(GameModes::BaseGameModes, attempts - 1);
    endGamePanelController->setActive(true);
    endGamePanelController->ShowVictoryMessage(attempts);
    // Counts the rows left over: a win at attempt 4 of 6 gives 2. Since GameOver() caps attempts
    // at MaxAttempts, this is never negative.
    WorldIQ::IncreaseWorldIQ(MaxAttempts - attempts);

    QList<AchievementType> missions = {AchievementType::CompleteXDailyWords,
                                       AchievementType::FindXWordsInLessThanYTries,
                                       AchievementType::FindXDailyWordsInLessThanYTries,
                                       AchievementType::PlayXLevelsInATotal,
                                       AchievementType::CompleteYourFirstWord,
                                       AchievementType::CompleteATotalOfXLevelsInClassicMode};
    constexpr int FirstLength = 4;
    constexpr int LastLength = 7;
    const int length = GameManager::Instance()->SelectedDifficulty;
    // The enum values for 4 to 7 letters must follow one another in order, as the mission is found
    // by offset: 4 letters add 0, 6 letters add 2. Other lengths get only the general missions
    // above.
    if (length >= FirstLength && length <= LastLength)
        missions.append(AchievementType(int(AchievementType::CompleteXDailyWordsWith4Letter) + length - FirstLength));
    for (const AchievementType mission : std::as_const(missions))
        DailyMissionsManager::Instance()->OnDailyMissionCompleted(mission, 1);
}

Task<> DailyWordController::showInterstitial(bool didWin)
{
    const auto location =
        GameManager::Instance()->LevelInterstitialLocations.value(InterstitialKey, LevelInterstitialLocation::Start);
    // The limit itself is still free of ads: with a setting of 3, a total of 3 finished games
    // shows none and 4 may. A missing location counts as Start, which also means no ad here.
    if (saved().TotalFinishedGames() <= RemoteConfigManager::DailyNoAdsGames() ||
        location == LevelInterstitialLocation::Start)
        co_return;
    AdManager::Instance()->IncrementLevelCount();
    Reply<bool> shown;
    AdManager::Instance()->ShowInterstitial([shown](bool success) { shown.send(success); },
                                            didWin ? QStringLiteral("DailyVictory") : QStringLiteral("DailyLoss"));
    // GameOver() stays suspended until the ad's callback answers, so the results wait for it. The
    // offer to remove ads follows only an ad that was really shown.
    const bool wasShown = co_await shown;
    if (wasShown)
        EconomyManager::Instance()->RequestRemoveAdsPopup();
}

} // namespace Pelmora
