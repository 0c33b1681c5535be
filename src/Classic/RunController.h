#pragma once

#include "Classic/ClassicController.h"

namespace Pelmora {

class RunDataHandler;
struct Notice;

// A mode whose words stand in levels, one after the other, and can be lost. The word in progress is in the save with
// its guesses, so that it goes on where it was left. A mode that says nothing more gives words of all lengths.
class RunController : public ClassicController
{
    Q_OBJECT

public:
    RunController(const QString &mode, QQuickItem *parent); // its saves stand with those of other modes
    RunController(const QString &mode, RunDataHandler &saves, QQuickItem *parent);

    int CurrentAbsoluteLevel = 1; // the level just played, also on the results

    Task<> Open() override;
    QString ResultTitle() const override; // "Level 3"
    void ShareResult() override;
    int GetEndGamePurchasesCount() override;
    int GetCurrentStreak() override { return CurrentAbsoluteLevel; }
    void AddAdditionalRows(int amount) override;
    void SaveAttempt(bool didWin, bool lastAttempt) override;
    void RevealedRandomLetterCallback(int index) override;
    QList<int> GetRevealedIndexes() override;
    QStringList GetRevealedKeyboardLabels() override;

protected:
    int Rows = 6;       // for each word, before more are bought
    int WordLength = 0; // of all words; 0: any

    // --- Opening a level ---
    virtual void FindPlace();         // as the save has it; also when a lost word may have changed it
    virtual QString ChooseWord();     // for a new level; empty when there is none
    virtual Task<> WordBegan();       // the board is ready, and still covered
    void Explain(const Notice &mode); // before its first word; who never played anything sees the rules

    // --- After the level ---
    void CountGame(GameResult result) override;
    virtual void SaveWin(int attempts);            // the next level begins
    virtual void ReportGame(const GameResult &) {} // in the mode's own words
    bool IncludesButtonsToWidgets() const override;

    QString LevelName() const override { return QString::number(CurrentAbsoluteLevel); }
    void SaveRevealedKeys(const QStringList &labels) override;

    RunDataHandler &m_saves;

private:
    // The word in progress as it was left; none when it was lost, or isn't in the lists any more.
    struct Progress
    {
        QString word;
        QStringList attempts;
        int rows;
    };
    Progress takeProgress();
    void beginWord(const Progress &progress); // the offer of more rows opens when all were used
};

QString levelOfRun(const RunDataHandler &saves); // "Level 3", for the mode's button

// For ModeRecord::played, of a mode without a handler of its own.
ModeRecord::Played playedRuns(const QString &mode);

} // namespace Pelmora
