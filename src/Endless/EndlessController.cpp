#include "Endless/EndlessController.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Text/DebugUtils.h"
#include "Endless/EndlessSettings.h"
#include "Engine/Texts.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/ShareManager.h"

namespace Pelmora {

bool endlessLevelBringsAd(int level, int levelsWithoutAds, int interval)
{
    return level > levelsWithoutAds && interval != 0 && level % interval == 0;
}

EndlessController::EndlessController(QQuickItem *parent) : ClassicController(QStringLiteral("Endless"), parent)
{
    RowsHaveNoEnd = true;
}

Task<> EndlessController::Open()
{
    CurrentLevel = saved<EndlessDataHandler>().GetCurrentLevel(language());
    emit titleChanged();
    const QStringList &words = GameManager::Instance()->EndlessWords;
    if (words.isEmpty()) {
        GiveUp(QStringLiteral("There are no endless words in %1").arg(language()));
        co_return;
    }
    const QString word = EndlessWordOfLevel(words, CurrentLevel);
    const QStringList attempts = saved<EndlessDataHandler>().GetCurrentAttempts(language());
    const int rows = int(attempts.size()) + 1;
    co_await PrepareScreen(rows, int(word.size()));
    StartLevel(word, attempts, rows);
    GameEventsManager::Instance()->EndlessGameStarted(CurrentLevel);
    Vantigo::VGAnalytics::NewProgressionEvent(Vantigo::LevelStatus::Start, QStringLiteral("Endless"), LevelName());
}

// --- Guesses and hints ---

void EndlessController::SaveAttempt(bool, bool)
{
    ++TotalWordsPlayed;
    saved<EndlessDataHandler>().SaveAttempt(language(), CurrentLevel, UserInputWord);
}

void EndlessController::RevealedRandomLetterCallback(int index)
{
    saved<EndlessDataHandler>().SetRevealedLetterIndex(language(), index);
}

void EndlessController::SaveRevealedKeys(const QStringList &labels)
{
    saved<EndlessDataHandler>().SetRevealedKeyboardLabels(language(), labels);
}

QList<int> EndlessController::GetRevealedIndexes()
{
    return saved<EndlessDataHandler>().GetRevealedLetterIndexes(language());
}

QStringList EndlessController::GetRevealedKeyboardLabels()
{
    return saved<EndlessDataHandler>().GetRevealedKeyboardLabels(language());
}

// --- After the level ---

// The next level is saved before anything is shown, so that a game closed now continues there.
void EndlessController::CountGame(GameResult result)
{
    DebugUtils::Log(QStringLiteral("Finalizing Endless level..."));
    result.missions = {AchievementType::CompleteYourFirstWord};
    if (RemoteConfigManager::PlayerStatsEnabled())
        result.missions +=
            {AchievementType::PlayXLevelsInATotal, AchievementType::CompleteATotalOfXLevelsInClassicMode};
    const auto finishedLevel = saved<EndlessDataHandler>().GetLevelData(language());
    saved<EndlessDataHandler>().SaveStats(language(), CurrentLevel, result.attempts);
    saved<EndlessDataHandler>().SetCurrentLevel(language(), CurrentLevel + 1);
    ReportToAnalytics(result.didWin, saved<EndlessDataHandler>().TotalFinishedGames(), [&] {
        AnalyticsManager::Instance()->CompleteEndlessLevelEvent(language(), CurrentLevel, result.attempts);
    });
    GameEventsManager::Instance()->EndlessGameFinished(CurrentLevel, TotalWordsPlayed, *finishedLevel);
    ClassicController::CountGame(result);
}

bool EndlessController::CountsForAds() const
{
    return CurrentLevel + 1 > EndlessSettings::EndlessLevelsWithNoAds();
}

bool EndlessController::BringsAd() const
{
    return endlessLevelBringsAd(CurrentLevel + 1, EndlessSettings::EndlessLevelsWithNoAds(),
                                EndlessSettings::EndlessAdInterval());
}

QString EndlessController::ResultTitle() const
{
    return levelTitle(CurrentLevel + 1);
}

void EndlessController::ShareResult()
{
    ShareManager::Instance()->ShareEndlessMessage(CorrectWord, Attempts);
}

void EndlessController::Leave()
{
    GameEventsManager::Instance()->EndlessGameClosed(saved<EndlessDataHandler>().GetCurrentLevel(language()),
                                                     TotalWordsPlayed);
    GameManager::Instance()->ExitEndlessMode();
}

} // namespace Pelmora
