#include "Classic/RunController.h"

#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/RunDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/Notices/NoticePopup.h"

namespace Pelmora {

RunController::RunController(const ModeRecord &record, RunDataHandler &saves, QQuickItem *parent)
    : ClassicController(record, parent), m_saves(saves)
{}

RunController::Progress RunController::TakeProgress()
{
    Progress progress{m_saves.GetCurrentWord(language()), m_saves.GetCurrentAttempts(language()),
                      std::max(m_saves.GetMaxAttempts(language()), Rows)};
    const bool isFull = !RowsHaveNoEnd && progress.attempts.size() >= progress.rows;
    const bool canBeGuessed = ValidWords(progress.word).contains(progress.word);
    if (progress.word.isEmpty() || (canBeGuessed && !(isFull && !screen->offer->IsAvailable())))
        return progress;
    if (!canBeGuessed) { // new lists lack it, which is not the player's fault
        m_saves.DropCurrentWord(language());
        return {.word = {}, .attempts = {}, .rows = progress.rows};
    }
    m_saves.SaveLevelAfterLoss(language());
    return {};
}

void RunController::BeginWord(const Progress &progress)
{
    StartLevel(progress.word, progress.attempts, progress.rows);
    if (RowsHaveNoEnd || progress.attempts.size() < progress.rows)
        return;
    CurrentWordRow = progress.rows - 1; // as when the offer was left open
    screen->offer->ShowPanel();
}

void RunController::Explain(const Notice &mode)
{
    const SaveDataManager &saves = *SaveDataManager::Instance();
    if (saves.EndlessDataHandler->TotalFinishedGames() + saves.DailyDataHandler->TotalFinishedGames() == 0)
        ShowInfoPopup();
    else
        showNotice(mode);
}

void RunController::SaveAttempt(bool, bool)
{
    ++TotalWordsPlayed;
    m_saves.SaveAttempt(language(), UserInputWord);
}

int RunController::GetEndGamePurchasesCount()
{
    return m_saves.GetEndGamePurchasesCount(language());
}

void RunController::AddAdditionalRows(int amount)
{
    AnalyticsManager::Instance()->EndGamePurchaseEvent(language(), LevelName(), Difficulty(), int(Attempts.size()),
                                                       GetEndGamePurchasesCount() + 1, Record.name);
    MaxAttempts += amount;
    m_saves.SaveMaxAttempts(language(), MaxAttempts);
    m_saves.IncrementEndGamePurchaseCount(language());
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

} // namespace Pelmora
