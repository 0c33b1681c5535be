/*
 * Plays words as numbered levels and keeps the level, the word and its guesses in a
 * RunDataHandler, separately for each language. Open() takes what is left of the last word, or
 * chooses and saves a new one, prepares the screen and begins the word. Guesses, hints and bought
 * rows are saved as they are reported, and CountGame() settles the level as won or lost, which
 * decides where the next Open() starts.
 */
#include "Classic/RunController.h"

#include "Classic/RunWords.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "Engine/Texts.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/ModesDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/Notices/NoticePopup.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/ShareManager.h"

namespace Pelmora {

RunController::RunController(const QString &mode, QQuickItem *parent)
    : RunController(mode, saved<ModesDataHandler>().of(mode), parent)
{}

// Only a reference is kept, so the handler has to outlive the controller.
RunController::RunController(const QString &mode, RunDataHandler &saves, QQuickItem *parent)
    : ClassicController(mode, parent), m_saves(saves)
{}

QString levelOfRun(const RunDataHandler &saves)
{
    return levelTitle(saves.GetCurrentAbsoluteLevel(GameManager::Instance()->SelectedLanguageName()));
}

ModeRecord::Played playedRuns(const QString &mode)
{
    // Captures a copy of the mode, because the returned functions are called after this one has
    // ended. Each call looks the handler up again.
    const auto saves = [mode]() -> RunDataHandler & { return saved<ModesDataHandler>().of(mode); };
    return {.games = [saves] { return saves().GetTotalWordsCompleted(); },
            .wordsWithin = [saves](int guesses) { return saves().GetCompletedWordCountByAttempt(guesses); }};
}

// --- Opening a level ---

Task<> RunController::Open()
{
    FindPlace();
    Progress progress = takeProgress();
    if (progress.word.isEmpty()) {
        const SaveAsOne together;
        FindPlace(); // the lost word may have moved it
        progress.word = ChooseWord();
        m_saves.SaveCurrentWord(language(), progress.word);
    }
    if (progress.word.isEmpty()) {
        GiveUp(QStringLiteral("There is no word for level %1 of %2 in %3")
                   .arg(CurrentAbsoluteLevel)
                   .arg(Record.name, language()));
        co_return;
    }
    // One row more than there are guesses: 7 guesses open with 8 rows, and a new word starts with
    // a single one.
    if (RowsHaveNoEnd)
        progress.rows = int(progress.attempts.size()) + 1;
    co_await PrepareScreen(progress.rows, int(progress.word.size()));
    beginWord(progress);
    co_await WordBegan();
    Vantigo::VGAnalytics::NewProgressionEvent(Vantigo::LevelStatus::Start, Record.name, LevelName());
}

void RunController::FindPlace()
{
    CurrentAbsoluteLevel = m_saves.GetCurrentAbsoluteLevel(language());
    emit titleChanged();
}

QString RunController::ChooseWord()
{
    constexpr int Remembered = 30;
    return newWord(m_saves, language(), newLength(m_saves, language(), WordLength), Remembered);
}

Task<> RunController::WordBegan()
{
    co_return;
}

// Sorts the saved word into three cases: it can go on, it has left the word lists, or it was lost.
// The last two change the save and return an empty word, which makes Open() choose another.
RunController::Progress RunController::takeProgress()
{
    // Rows is the lower limit: with Rows at 6, a saved 8 keeps the bought rows, and a saved 4
    // becomes 6.
    Progress progress{m_saves.GetCurrentWord(language()), m_saves.GetCurrentAttempts(language()),
                      std::max(m_saves.GetMaxAttempts(language()), Rows)};
    const bool isFull = !RowsHaveNoEnd && progress.attempts.size() >= progress.rows;
    const bool canBeGuessed = ValidWords(progress.word).contains(progress.word);
    // A full board is still in progress as long as more rows can be offered; beginWord() then
    // opens the offer again.
    if (progress.word.isEmpty() || (canBeGuessed && !(isFull && !screen->offer->IsAvailable())))
        return progress;
    if (!canBeGuessed) { // the word was removed from the lists, which isn't the player's fault
        m_saves.DropCurrentWord(language());
        // The row count is kept, so rows bought for the removed word carry over to the one that
        // replaces it. After a loss the count goes back to Rows.
        return {.word = {}, .attempts = {}, .rows = progress.rows};
    }
    m_saves.SaveLevelAfterLoss(language());
    return {.word = {}, .attempts = {}, .rows = Rows};
}

void RunController::beginWord(const Progress &progress)
{
    StartLevel(progress.word, progress.attempts, progress.rows);
    // Past this line the board is full, which takeProgress() lets through only when the offer is
    // available. With 6 rows and 6 guesses, the current row becomes 5, the last one.
    if (RowsHaveNoEnd || progress.attempts.size() < progress.rows)
        return;
    CurrentWordRow = progress.rows - 1; // the same state as when the offer was left open
    screen->offer->ShowPanel();
}

// 1: the player has read how the mode works; 0: only the rules of the game, at the first visit.
static QString explainedKey(const QString &mode)
{
    return QStringLiteral("Explained") + mode;
}

bool RunController::NeedsExplanation() const
{
    const bool hasWon = m_saves.GetTotalWordsCompleted() > 0;
    // A win counts only while nothing is stored under the key. A stored 0 asks for the explanation
    // again, however many words have been won since.
    return Preferences::instance().getInt(explainedKey(Record.name), hasWon) == 0;
}

void RunController::Explain(const Notice &mode)
{
    const QString key = explainedKey(Record.name);
    // Has to be worked out before the key is written, since has(key) is true from then on. A new
    // player gets the rules and a stored 0; the next visit finds the key, stores 1 and shows the
    // notice of the mode.
    const bool needsRules =
        !Preferences::instance().has(key) &&
        saved<EndlessDataHandler>().TotalFinishedGames() + saved<DailyDataHandler>().TotalFinishedGames() == 0;
    Preferences::instance().setInt(key, !needsRules);
    if (needsRules)
        ShowInfoPopup();
    else
        showNotice(mode);
}

// --- Guesses and hints ---

void RunController::SaveAttempt(bool, bool)
{
    // Neither argument is needed here: a win or a loss is saved in CountGame().
    ++TotalWordsPlayed;
    m_saves.SaveAttempt(language(), UserInputWord);
}

int RunController::GetEndGamePurchasesCount()
{
    return m_saves.GetEndGamePurchasesCount(language());
}

void RunController::AddAdditionalRows(int amount)
{
    // Sent before the count is incremented, hence the + 1: the first purchase is reported as 1.
    AnalyticsManager::Instance()->EndGamePurchaseEvent(language(), LevelName(), Difficulty(), int(Attempts.size()),
                                                       GetEndGamePurchasesCount() + 1, Record.name);
    MaxAttempts += amount;
    m_saves.SaveMaxAttempts(language(), MaxAttempts);
    m_saves.IncrementEndGamePurchaseCount(language());
    // Comes last, so the new row count is already saved if the player leaves while the rows are
    // being added.
    startTask(this, AddRows(amount));
}

void RunController::RevealedRandomLetterCallback(int index)
{
    m_saves.SaveRevealedLetterIndex(language(), index);
}

void RunController::SaveRevealedKeys(const QStringList &labels)
{
    m_saves.SaveRevealedKeyboardLabels(language(), labels);
}

QList<int> RunController::GetRevealedIndexes()
{
    return m_saves.GetRevealedIndexes(language());
}

QStringList RunController::GetRevealedKeyboardLabels()
{
    return m_saves.GetRevealedKeyboardLetters(language());
}

// --- After the level ---

void RunController::CountGame(GameResult result)
{
    // Winning level 3 saves 3 as the best level and 4 as the next one. CurrentAbsoluteLevel itself
    // stays 3, because the results and the shared title still refer to the level just played;
    // FindPlace() moves it on at the next Open().
    if (result.didWin) {
        m_saves.SaveBestLevelReached(language(), CurrentAbsoluteLevel);
        SaveWin(result.attempts);
    } else {
        m_saves.SaveLevelAfterLoss(language());
    }
    m_saves.SaveStats(language(), result.attempts);
    // Called after the saves above, so an override of ReportGame() reads the state after this
    // game.
    ReportGame(result);
    AnalyticsManager::Instance()->CheckDayZeroRetentionGameplayEvents(m_saves.GetTotalWordsCompleted());
    ClassicController::CountGame(result);
}

void RunController::SaveWin(int)
{
    m_saves.SaveLevelAfterWin(language(), CurrentAbsoluteLevel + 1, 1, CurrentAbsoluteLevel + 1);
}

bool RunController::IncludesButtonsToWidgets() const
{
    return RemoteConfigManager::PlayerStatsEnabled();
}

QString RunController::ResultTitle() const
{
    return levelTitle(CurrentAbsoluteLevel);
}

RunController::ShareInfo RunController::GetShareInfo() const
{
    // Without a last row there is no limit to report, so the number of guesses takes its place: 9
    // guesses give 9.
    return {CurrentAbsoluteLevel, RowsHaveNoEnd ? int(Attempts.size()) : MaxAttempts, DidPlayerWin};
}

void RunController::ShareResult()
{
    const QString title = QStringLiteral("%1 · %2").arg(text(Record.button.text), ResultTitle());
    ShareManager::Instance()->ShareGame(title, CorrectWord, Attempts);
}

} // namespace Pelmora
