/*
 * Runs the daily game for one date, language and word length. Open() prepares the screen, and
 * StartDailyWord() finds the word and restores saved guesses, then shows either a playable board
 * or the old result. Each guess is saved at once under the selected date; CountGame() later
 * settles streak, analytics and points, and BeforeResults() deals with ads and feedback.
 * SelectedDate and GameDifficulty have to be set before anything is saved or loaded, as they
 * identify the game.
 */
#include "Daily/DailyWordController.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Core/GameLogic/Rows.h"
#include "Core/Text/DebugUtils.h"
#include "Core/Text/Utils.h"
#include "Daily/DailyFTUE.h"
#include "Daily/DailyPointsReward.h"
#include "Daily/DailySettings.h"
#include "Daily/DailyWordEvents.h"
#include "Daily/DailyWordMode.h"
#include "Daily/DailyWordStatisticsController.h"
#include "Engine/Device.h"
#include "Engine/Saves.h"
#include "Engine/Texts.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/FeedbackManager.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/ShareManager.h"

namespace Pelmora {

// The words repeat when the list ends. With 5 words, index 7 gives word 2, and index -1 gives -1 +
// 5 = 4, the last one. Adding the count is needed because the remainder of a negative number is
// negative in C++. Without words, the result is empty.
QString dailyWordAt(const QStringList &words, int index)
{
    const int count = int(words.size());
    return count == 0 ? QString() : words[(index % count + count) % count]; // days before the first have words, too
}

DailyWordController::DailyWordController(QQuickItem *parent) : ClassicController(QStringLiteral("Daily"), parent) {}

void DailyWordController::created()
{
    ClassicController::created();
    emit DailyWordEvents::instance().OnSceneStarted(this);
}

void DailyWordController::ShowInfoPopup()
{
    bool isShown = false;
    // The receiver answers through a pointer to a local variable, so it has to do so during the
    // emit. If none does, the usual help opens.
    emit DailyWordEvents::instance().OnHelpAsked(this, &isShown);
    if (!isShown)
        ClassicController::ShowInfoPopup();
}

// --- Opening a day ---

Task<> DailyWordController::Open()
{
    const GameManager &game = *GameManager::Instance();
    const int length = game.SelectedDifficulty;
    const int rows = GameManager::AttemptsPerDifficulty(length);
    // The board has to be ready before the level starts; a saved game may then ask for more rows
    // than were prepared here.
    co_await PrepareScreen(rows, length);
    StartDailyWord(length, rows, game.SelectedWordIndex);
}

void DailyWordController::StartDailyWord(int difficulty, int attemptsCount, int wordIndex)
{
    const GameManager &game = *GameManager::Instance();
    _loadedWordIndex = wordIndex;
    // An index of -1 means today's word. Any other index counts days from InitialDate(), so 0 is
    // that date itself.
    _calendarEntryPoint = wordIndex != -1;
    GameDifficulty = difficulty;
    SelectedDate = _calendarEntryPoint ? GameManager::InitialDate().addDays(wordIndex) : today();
    showDay();

    const QString word =
        dailyWordAt(game.DailyWords.value(difficulty), _calendarEntryPoint ? wordIndex : GameManager::ElapsedDays());
    if (word.isEmpty())
        return GiveUp(
            QStringLiteral("There are no daily words of %1 letters in %2").arg(GameDifficulty).arg(language()));

    int rows = attemptsCount;
    QStringList attempts;
    bool didWin = false;
    if (const auto day = saved<DailyDataHandler>().GetSaveData(language(), difficulty, SelectedDate)) {
        // Rows added in an earlier session are part of the saved maximum, so it takes precedence.
        // A value of 0 means that none was saved; the usual number is then written back below.
        if (day->maxAttempts > 0)
            rows = day->maxAttempts;
        attempts = day->attempts;
        didWin = day->didWin;
        saved<DailyDataHandler>().SetDailyMaxAttempts(SelectedDate, language(), difficulty, rows);
    }
    StartLevel(word, attempts, rows);

    // Guesses can fill all rows without a win, so both conditions mean that the day is over.
    if (didWin || attempts.size() >= rows)
        showReplay(didWin);
    else
        emit DailyWordEvents::instance().OnGamePlayable(this);
    GameEventsManager::Instance()->DailyGameStarted(SelectedDate);
    Vantigo::VGAnalytics::NewProgressionEvent(Vantigo::LevelStatus::Start, QStringLiteral("Daily"), LoadedDateString());
}

void DailyWordController::showDay()
{
    // Gives a fixed-width day after a shortened month: in English, the fifth of March starts with
    // "MAR 05".
    constexpr int LettersOfMonth = 3;
    const QString month = text(QStringLiteral("month_%1").arg(SelectedDate.month()));
    m_day = QStringLiteral("%1 %2 %3")
                .arg(month.left(LettersOfMonth).toUpper())
                .arg(SelectedDate.day(), 2, 10, QLatin1Char('0'))
                .arg(SelectedDate.year());
    m_flag = GameManager::Instance()->GetCurrentFlag();
    emit titleChanged();
}

// Shows the result without going through CountGame(), so reopening a finished day doesn't count it
// again.
void DailyWordController::showReplay(bool didWin)
{
    DebugUtils::Log(QStringLiteral("Opening a previously completed level..."));
    DidPlayerWin = didWin;
    SetGameViewActive(false);
    screen->results->setActive(true);
    screen->results->Setup(didWin, false, !didWin, false, true);
}

QString DailyWordController::LoadedDateString() const
{
    return Utils::GetFormattedDateFromDateTime(SelectedDate, false);
}

// --- Guesses ---

void DailyWordController::HandleValidWord(const CheckWordResult &result)
{
    ClassicController::HandleValidWord(result);
    // Comes after the base class has handled the guess, because DailyFTUE reads the controller's
    // guesses and current row when it gets this signal.
    emit OnGuessHandled(result);
}

void DailyWordController::SaveAttempt(bool didWin, bool lastAttempt)
{
    ++TotalWordsPlayed;
    // Lives until the end of the function, so it spans the guess and the streak that belongs to
    // it.
    const SaveAsOne together;
    saved<DailyDataHandler>().SaveAttemptData(SelectedDate, language(), GameDifficulty, CorrectWord, UserInputWord,
                                              lastAttempt, didWin);
    if (didWin) {
        saved<DailyDataHandler>().IncrementStreak(language(), GameDifficulty);
        saved<DailyDataHandler>().CountMonth(language(), GameDifficulty, SelectedDate);
    } else if (lastAttempt) { // while more rows are on offer, nothing is lost yet
        saved<DailyDataHandler>().ResetCurrentStreak(language(), GameDifficulty);
    }
}

int DailyWordController::GetCurrentStreak()
{
    return saved<DailyDataHandler>().GetCurrentStreak(language(), GameDifficulty);
}

int DailyWordController::GetEndGamePurchasesCount()
{
    return saved<DailyDataHandler>().GetEndGamePurchasesCount(language(), GameDifficulty, SelectedDate);
}

void DailyWordController::AddAdditionalRows(int amount)
{
    // The purchase is counted further down, so the number of this one is the saved count plus 1.
    // Counting first would report it one too high.
    AnalyticsManager::Instance()->EndGamePurchaseEvent(language(), LoadedDateString(), GameDifficulty, CurrentAttempt(),
                                                       GetEndGamePurchasesCount() + 1, QStringLiteral("Daily"));
    MaxAttempts = saneRows(MaxAttempts + amount);
    // Saved so that StartDailyWord() finds the added rows when the day is opened again.
    saved<DailyDataHandler>().SetDailyMaxAttempts(SelectedDate, language(), GameDifficulty, MaxAttempts);
    saved<DailyDataHandler>().IncrementDailyEndGamePurchase(language(), GameDifficulty, SelectedDate);
    keepDayOpen(SelectedDate, GameDifficulty, language());
    startTask(this, AddRows(amount));
}

// --- Hints ---

void DailyWordController::RevealedRandomLetterCallback(int indexToReveal)
{
    // Hints are stored under the date as text. GetRevealedIndexes() has to use the same form to
    // find them again.
    saved<DailyDataHandler>().SaveRevealedLetterIndex(language(), GameDifficulty, LoadedDateString(), indexToReveal,
                                                      CorrectWord);
}

void DailyWordController::SaveRevealedKeys(const QStringList &labels)
{
    saved<DailyDataHandler>().SaveRevealedKeyboardLabels(language(), GameDifficulty, LoadedDateString(), labels,
                                                         CorrectWord);
}

QList<int> DailyWordController::GetRevealedIndexes()
{
    return saved<DailyDataHandler>().GetRevealedIndexes(language(), GameDifficulty, LoadedDateString());
}

QStringList DailyWordController::GetRevealedKeyboardLabels()
{
    return saved<DailyDataHandler>().GetRevealedKeyboardLetters(language(), GameDifficulty, SelectedDate);
}

// --- After the last guess ---

void DailyWordController::CountGame(GameResult result)
{
    const bool didWin = result.didWin;
    DebugUtils::Log(QStringLiteral("Daily game ended with a %1!").arg(didWin ? "victory" : "loss"));
    emit OnGameOver();
    if (!didWin) // SaveAttempt() doesn't reset the streak while more rows are on offer
        saved<DailyDataHandler>().ResetCurrentStreak(language(), GameDifficulty);
    // Comes after the reset above, since the callback reads the current streak and has to report
    // the one left after a loss.
    ReportToAnalytics(didWin, saved<DailyDataHandler>().GamesWonToday(language()), [&] {
        AnalyticsManager::Instance()->EndGameEvent(
            didWin, result.attempts, language(), GameDifficulty, LoadedDateString(),
            saved<DailyDataHandler>().GetCurrentStreak(language(), GameDifficulty),
            saved<DailyDataHandler>().GetMaxStreak(language(), GameDifficulty));
    });
    GameEventsManager::Instance()->DailyGameFinished(SelectedDate, TotalWordsPlayed);
    // Has to be set before the base class gets the result, which carries the missions along.
    if (didWin)
        result.missions = missionsOfDailyWin(GameDifficulty);
    ClassicController::CountGame(result);
    if (didWin) {
        const int points = DailyPointsReward(DailySettings::DailyRewardPoints()).GetPoints(result.attempts);
        DebugUtils::Log(QStringLiteral("%1 points").arg(points));
        emit DailyWordEvents::instance().OnDailyWin(SelectedDate, points);
    }
}

Task<> DailyWordController::BeforeResults(bool didWin)
{
    // Waits for the ad to end, so that the vibration comes with the results and not before the ad.
    co_await showInterstitialAfter(didWin);
    FeedbackManager::PlayHapticPattern(didWin ? HapticPreset::Success : HapticPreset::Failure);
    GameManager::DailyCompleted = didWin;
    HighlightBackButton(); // once the results are shown
}

// No ads while the player is still learning the game.
bool DailyWordController::CountsForAds() const
{
    // The comparison is strict: with a setting of 3, ads need at least 4 finished games.
    return saved<PlayerDataHandler>().GetFtueDailyStatus() == DailyStatus::Finished &&
           saved<DailyDataHandler>().TotalFinishedGames() > DailySettings::DailyNoAdsGames();
}

Task<> DailyWordController::showInterstitialAfter(bool didWin)
{
    // The attempt number is capped at the number of rows: with 6 rows, a current attempt of 7 is
    // reported as 6.
    if (saved<PlayerDataHandler>().GetFtueDailyStatus() != DailyStatus::Finished)
        AnalyticsManager::Instance()->OnFTUEGameFinishedEvent(didWin, std::min(CurrentAttempt(), MaxAttempts),
                                                              language(), GameDifficulty, LoadedDateString());
    if (CountsForAds())
        co_await ShowInterstitial(didWin);
}

// --- Afterwards ---

void DailyWordController::ShareResult()
{
    ShareManager::Instance()->ShareDailyMessage(SelectedDate, CorrectWord, Attempts, MaxAttempts, DidPlayerWin);
}

void DailyWordController::ShowStatistics()
{
    startTask(this, openStatistics());
}

Task<> DailyWordController::openStatistics()
{
    // Checks again in each frame, so that the statistics don't cover a level that is still rising.
    while (RemoteConfigManager::PlayerStatsEnabled() && PlayerStatsManager::Instance()->IsLevelRising())
        co_await nextFrame();
    co_await seconds(1);
    // The view is created on first use and then reused; the language and length are passed anew
    // each time.
    if (!m_statistics)
        m_statistics = createView<DailyWordStatisticsController>(QStringLiteral("Daily/DailyWordStatistics"), this);
    m_statistics->HideAction = [this] { emit DailyWordEvents::instance().OnStatisticsClosed(this); };
    moveToFront(m_statistics);
    m_statistics->ShowStatistics(language(), GameDifficulty);
}

// --- Leaving ---

void DailyWordController::HighlightBackButton()
{
    // There is no guide in games without the tutorial, so the pointer may be null.
    if (dailyFTUE)
        dailyFTUE->HighlightBackButton();
}

QString DailyWordController::ExitDetails() const
{
    return QStringLiteral("selected_date=%1").arg(Utils::GetFormattedDateFromDateTime(SelectedDate, true));
}

void DailyWordController::Leave()
{
    // The closing is reported while this game's date and word count are at hand, before the game
    // is left.
    GameEventsManager::Instance()->DailyGameClosed(SelectedDate, TotalWordsPlayed);
    GameManager::Instance()->ExitDailyWord(_calendarEntryPoint, SelectedDate);
}

} // namespace Pelmora
