/*
 * Runs a daily word from opening to leaving. StartDailyWord() turns a day into a date and a word,
 * restores the saved guesses and rows, and then either announces a playable game or shows the
 * results. From there each valid guess passes through HandleValidWord(), which saves it and goes
 * on to the next row, the victory, the offer of more rows or the loss; AddAdditionalRows() resumes
 * play from that offer. Guesses, hints, bought rows and streaks all live in DailyDataHandler,
 * looked up by language and word length and, except for the streak, by day.
 */
#include "GameModes/Daily/DailyWordController.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Text/DebugUtils.h"
#include "Core/Text/Utils.h"
#include "Core/Tutorial/HighlightManager.h"
#include "Core/Widgets/Clicks.h"
#include "DailyMissions/DailyMissionsManager.h"
#include "Economy/Category.h"
#include "Engine/Device.h"
#include "Engine/Texts.h"
#include "GameModes/Daily/DailyWordEvents.h"
#include "GameModes/ModeExit.h"
#include "MainMenu/DailyWordStatisticsController.h"
#include "Platform/Analytics.h"
#include "Platform/Services.h"
#include "PlayerStats/PlayerLevelController.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/ShareManager.h"

#include <QMetaEnum>

namespace Pelmora {

namespace {

DailyDataHandler &saved()
{
    return *SaveDataManager::Instance()->DailyDataHandler;
}

QString language()
{
    return GameManager::Instance()->SelectedLanguageName();
}

QStringList labelsOf(const QList<KeyboardButton *> &keys)
{
    QStringList labels;
    for (const KeyboardButton *key : keys)
        labels.append(key->KeyLabel);
    return labels;
}

} // namespace

QString dailyWordAt(const QStringList &words, int index)
{
    // The remainder of a negative index is negative in C++, so count is added before the second
    // remainder. With 5 words, index 7 gives word 2, and index -1 gives -1 + 5 = 4, the last word.
    // The check for an empty list also prevents a division by zero.
    const int count = int(words.size());
    return count == 0 ? QString() : words[(index % count + count) % count]; // days before the first have words too
}

void DailyWordController::created()
{
    // Both buttons are taken from the top bar before the base class's created() runs, so that it
    // already finds them set.
    exitButton = topBar->backButton;
    helpButton = topBar->helpButton;
    BaseGameController::created();
    CurrentGameMode = GameMode::Daily;
    AddClickListener(helpButton, this, [this] { ShowInfoPopup(); });
    setUpHints();
    emit DailyWordEvents::instance().OnSceneStarted(this);
}

void DailyWordController::setUpHints()
{
    hintBar->CurrentCategory = int(Category::DailyHints);
    // The callback reads language, date and attempt when a hint is used, not when it is set up, so
    // it stays right for whichever day is opened later. GetInventoryBalance() returns its results
    // through the two pointers; only the balance is reported.
    hintBar->SendUsed = [this](const HintsController &hints) {
        QString currencyId;
        int balance = 0;
        HintsController::GetInventoryBalance(hints.CurrentHintType, &currencyId, &balance);
        const char *payment = QMetaEnum::fromType<HintPaymentType>().valueToKey(hints.CurrentPaymentType);
        AnalyticsManager::Instance()->HintUsedEvent(language(), QStringLiteral("Daily"), GameDifficulty,
                                                    LoadedDateString(), hints.CurrentHintType, QLatin1String(payment),
                                                    CurrentAttempt(), balance);
    };
}

void DailyWordController::ShowInfoPopup()
{
    // A listener that shows help of its own reports it through the pointer, and the usual popup
    // then stays closed. Such a listener must be connected directly: a queued one would run after
    // isShown has gone.
    bool isShown = false;
    emit DailyWordEvents::instance().OnHelpAsked(this, &isShown);
    if (!isShown)
        instructionPopup->EnableInstructionPopup();
}

// --- Opening a day ---

void DailyWordController::StartDailyWord(int difficulty, int attemptsCount, int wordIndex)
{
    const GameManager &game = *GameManager::Instance();
    CurrentGameMode = GameMode::Daily;
    _loadedWordIndex = wordIndex;
    // Index -1 means today, with the word taken by the days elapsed. Any other index gives both
    // the date and the word: index 10 is the tenth day after InitialDate() and word 10 of the
    // list, which wraps at its end.
    _calendarEntryPoint = wordIndex != -1;
    GameDifficulty = difficulty;
    SelectedDate = _calendarEntryPoint ? GameManager::InitialDate().addDays(wordIndex) : today();
    showDay();

    const QString word =
        dailyWordAt(game.DailyWords.value(difficulty), _calendarEntryPoint ? wordIndex : GameManager::ElapsedDays());
    // Stops before StartNewGame() and the start events, so no game is ever begun with an empty
    // word.
    if (word.isEmpty())
        return sayThatThereIsNoWord();

    int rows = attemptsCount;
    QStringList attempts;
    bool didWin = false;
    // A saved row count takes precedence over the usual one, which keeps bought rows: if a day
    // began with 6 rows and 2 were added, it is opened with 6 but gets 8. A saved count of 0 is
    // replaced by the usual one and written back, since describeDailyGame() does not treat a day
    // with 0 rows as finished.
    if (const auto day = saved().GetSaveData(language(), difficulty, SelectedDate)) {
        if (day->maxAttempts > 0)
            rows = day->maxAttempts;
        attempts = day->attempts;
        didWin = day->didWin;
        saved().SetDailyMaxAttempts(SelectedDate, language(), difficulty, rows);
    }
    StartNewGame(word, attempts, rows, language(), game.Dictionary.value(difficulty));
    hintBar->HintsController::PrepareHintButtons(); // they are there: what they can reveal has changed

    // A day is over when it was won or its rows are used up. The second case also covers a game
    // that was closed while more rows were on offer: its guesses fill the rows, so it is shown as
    // lost. The start events below are sent for such replays too.
    if (didWin || attempts.size() >= rows)
        showReplay(didWin);
    else
        emit DailyWordEvents::instance().OnGamePlayable(this);
    GameEventsManager::Instance()->DailyGameStarted(SelectedDate);
    Platform::services().publisherAnalytics->recordProgression(Platform::ProgressionStatus::Start,
                                                               {QStringLiteral("Daily"), LoadedDateString()});
}

void DailyWordController::showDay()
{
    constexpr int LettersOfMonth = 3;
    // The month's text is cut to three capitals and the day padded to two digits, so "March" and
    // day 7 give "MAR 07" followed by the year.
    const QString month = text(QStringLiteral("month_%1").arg(SelectedDate.month()));
    infoLabel = QStringLiteral("%1 %2 %3")
                    .arg(month.left(LettersOfMonth).toUpper())
                    .arg(SelectedDate.day(), 2, 10, QLatin1Char('0'))
                    .arg(SelectedDate.year());
    flagImage = GameManager::Instance()->GetCurrentFlag();
    decorations = RemoteConfigManager::DecorationsEnable();
    // Sent once after all three values are set, as assigning the members in C++ does not notify
    // the bindings by itself.
    emit dayChanged();
}

void DailyWordController::sayThatThereIsNoWord()
{
    DebugUtils::LogError(
        QStringLiteral("There are no daily words of %1 letters in %2").arg(GameDifficulty).arg(language()));
    // Leaves without the checks in Exit() and without DailyGameClosed, as DailyGameStarted was not
    // sent for this day either.
    GameManager::Instance()->ExitDailyWord(false, SelectedDate);
    emit GameManager::Instance()->ShowErrorPopup();
}

void DailyWordController::showReplay(bool didWin)
{
    DebugUtils::Log(QStringLiteral("Opening a previously completed level..."));
    // No guess is judged in a replay, so the result comes from the save; ShareResult() reads it
    // from DidPlayerWin.
    DidPlayerWin = didWin;
    SetGameViewActive(false);
    endGameScreen->setActive(true);
    endGameScreen->Setup(didWin, false, !didWin, false, true);
}

QString DailyWordController::LoadedDateString() const
{
    return Utils::GetFormattedDateFromDateTime(SelectedDate, false);
}

// --- Guesses ---

void DailyWordController::HandleValidWord(const CheckWordResult &result)
{
    BaseGameController::HandleValidWord(result);
    // CurrentWordRow counts from 0. With 6 rows, a wrong guess in row 4 gives 5 < 6 and play goes
    // on; in row 5 it gives 6 < 6, which is false, so the game is offered more rows or lost.
    if (result.IsCorrect) {
        SaveAttempt(true, true);
        HandleVictory();
    } else if (CurrentWordRow + 1 < MaxAttempts) {
        SaveAttempt(false, false);
        GoToNextRow();
    } else if (endGamePurchaseController->ShowPanel()) {
        // More rows can still follow, so this guess is not saved as the last one. CurrentWordRow
        // stays on the full row, and addRows() moves on from there if rows are bought.
        SaveAttempt(false, false);
        stakeStreak();
    } else {
        // Steps past the last row, so with 6 rows CurrentAttempt() now says 7; GameOver() brings
        // the number back to 6.
        ++CurrentWordRow;
        SaveAttempt(false, true);
        HandleLoss();
    }
    emit OnGuessHandled(result);
}

void DailyWordController::SaveAttempt(bool didWin, bool lastAttempt)
{
    // Counts guesses, right or wrong; the number goes along with the DailyGameFinished and
    // DailyGameClosed events.
    ++TotalWordsPlayed;
    saved().SaveAttemptData(SelectedDate, language(), GameManager::Instance()->SelectedDifficulty, CorrectWord,
                            UserInputWord, lastAttempt, didWin);
}

// A game that is closed while more rows are on offer is lost, and nothing of it runs any more. So its streak ends in
// the save when the offer opens, and comes back with the rows.
void DailyWordController::stakeStreak()
{
    // The streak must be read before the reset, as m_stakedStreak then holds the only copy of it.
    m_stakedStreak = saved().GetCurrentStreak(language(), GameDifficulty);
    saved().ResetCurrentStreak(language(), GameDifficulty);
}

void DailyWordController::keepStreak()
{
    // The exchange empties m_stakedStreak, so a second call changes nothing, and without a stake
    // the saved streak is left alone.
    if (const auto streak = std::exchange(m_stakedStreak, {}))
        saved().SetCurrentStreak(language(), GameDifficulty, *streak);
}

int DailyWordController::GetCurrentStreak()
{
    // While the offer is open the save already says 0. A player with a streak of 5 still sees 5
    // here, the number that is at stake.
    return m_stakedStreak.value_or(saved().GetCurrentStreak(language(), GameDifficulty));
}

int DailyWordController::GetEndGamePurchasesCount()
{
    return saved().GetEndGamePurchasesCount(language(), GameDifficulty, SelectedDate);
}

void DailyWordController::AddAdditionalRows(int amount)
{
    // The saved counter goes up only further down, hence the + 1: the first purchase is reported
    // as 1. CurrentAttempt() still names the row of the last guess.
    AnalyticsManager::Instance()->EndGamePurchaseEvent(language(), LoadedDateString(), GameDifficulty, CurrentAttempt(),
                                                       GetEndGamePurchasesCount() + 1, QStringLiteral("Daily"));
    // Puts the streak back before play goes on, so that a later win adds to it: 5 becomes 6, not 0
    // becomes 1.
    keepStreak();
    MaxAttempts += amount;
    // The new total and the purchase are saved before the rows appear, so closing the game during
    // their animation does not lose them.
    saved().SetDailyMaxAttempts(SelectedDate, language(), Difficulty(), MaxAttempts);
    saved().IncrementDailyEndGamePurchase(language(), Difficulty(), SelectedDate);
    wordPanel->EnableScroll(true);
    startTask(this, addRows(amount));
}

// Adds the rows one after another, about 0.6 seconds each, scrolling to a row before it is
// animated. Only when all are there does GoToNextRow() leave the last full row, as before that
// there may be no row to go to.
Task<> DailyWordController::addRows(int amount)
{
    for (int i = 0; i < amount; ++i) {
        wordPanel->AddWordRow();
        wordPanel->AutomaticScrollToBottom(true, 0);
        co_await seconds(0.1);
        wordPanel->AnimateSpawnedRow(int(wordPanel->rows.size()) - 1);
        co_await seconds(0.5);
    }
    GoToNextRow();
}

// --- Hints ---

void DailyWordController::RevealedRandomLetterCallback(int indexToReveal)
{
    // Saved at once, so that GetRevealedIndexes() can return the letter when the same day is
    // opened again.
    saved().SaveRevealedLetterIndex(language(), GameDifficulty, LoadedDateString(), indexToReveal, CorrectWord);
}

void DailyWordController::RevealedKeyboardLettersCallback(const QList<KeyboardButton *> &pickedButtons)
{
    saved().SaveRevealedKeyboardLabels(language(), GameDifficulty, LoadedDateString(), labelsOf(pickedButtons),
                                       CorrectWord);
}

void DailyWordController::RevealedKeyboardLettersCorrectCallback(const QList<KeyboardButton *> &pickedButtons)
{
    // Letters revealed as correct are saved just like the others; the save gets no mark that tells
    // the two kinds apart.
    RevealedKeyboardLettersCallback(pickedButtons);
}

QList<int> DailyWordController::GetRevealedIndexes()
{
    return saved().GetRevealedIndexes(language(), GameDifficulty, LoadedDateString());
}

QStringList DailyWordController::GetRevealedKeyboardLabels()
{
    return saved().GetRevealedKeyboardLetters(language(), GameDifficulty, SelectedDate);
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
    // The manager and its level controller may each be missing, which counts as no new level.
    const auto isLevelRising = [] {
        const PlayerStatsManager *stats = PlayerStatsManager::Instance();
        return stats && stats->ActiveLevelController && stats->ActiveLevelController->IsPlayerLeveledUp;
    };
    // Checks once per frame until the new level has been dealt with. With player statistics turned
    // off there is no wait beyond the second below.
    while (RemoteConfigManager::PlayerStatsEnabled() && isLevelRising())
        co_await nextFrame();
    co_await seconds(1);
    // The view is kept for later calls, and the QPointer turns null if it is destroyed, so it is
    // then made anew. Connecting only here keeps one closing from starting the tutorial several
    // times.
    if (!m_statistics) {
        m_statistics = createView<DailyWordStatisticsController>(QStringLiteral("MainMenu/DailyWordStatistics"), this);
        if (DailyMissionsManager *missions = DailyMissionsManager::Instance())
            connect(m_statistics, &DailyWordStatisticsController::OnClosedCallback, missions,
                    &DailyMissionsManager::StartDailyMissionsTutorial);
    }
    moveToFront(m_statistics);
    m_statistics->ShowStatistics(language(), GameManager::Instance()->SelectedDifficulty);
}

// --- Leaving ---

void DailyWordController::Exit()
{
    // The state is read once, so the log and the check below judge the same moment. Logging comes
    // first so that a refused exit also leaves its reasons in the log.
    const ExitState state = exitState(*this, endGameScreen);
    const QString date = Utils::GetFormattedDateFromDateTime(SelectedDate, true);
    DebugUtils::Log(QStringLiteral("[Back_Button] Daily Exit() called | is_on_end_game=%1 is_on_level_complete=%2 "
                                   "has_active_level_controller=%3 is_player_leveled_up=%4 exit_button_active=%5 "
                                   "exit_button_interactable=%6 base_popup_visible=%7 popup_layer_visible=%8 "
                                   "selected_date=%9")
                        .arg(state.isOnEndGame)
                        .arg(state.isOnLevelComplete)
                        .arg(state.hasLevelController)
                        .arg(state.isPlayerLeveledUp)
                        .arg(state.isExitButtonActive)
                        .arg(state.isExitButtonInteractable)
                        .arg(state.isBasePopupVisible)
                        .arg(state.isPopupLayerVisible)
                        .arg(date));
    if (!state.allowsExit(QStringLiteral("Daily")))
        return;
    // Comes after the check, because a refused exit must leave a running highlight in place.
    HighlightManager::ForceDisableHighlight();
    DebugUtils::Log(QStringLiteral("[Back_Button] Daily highlight force-disabled."));
    DebugUtils::Log(QStringLiteral("[Back_Button] Daily Exit passed guards."));
    DebugUtils::Log(QStringLiteral("[Back_Button] Daily Exit proceeding -> GameManager.Instance.ExitDailyWord("
                                   "calendar_entry=%1, selected_date=%2)")
                        .arg(_calendarEntryPoint)
                        .arg(date));
    // Reports the closing while the game is still open; ExitDailyWord() then gets the entry point
    // to know whether the player came from the calendar.
    GameEventsManager::Instance()->DailyGameClosed(SelectedDate, TotalWordsPlayed);
    GameManager::Instance()->ExitDailyWord(_calendarEntryPoint, SelectedDate);
}

} // namespace Pelmora
