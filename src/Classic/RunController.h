#pragma once

#include "Classic/ClassicController.h"

namespace Pelmora {

class RunDataHandler;
struct Notice;

// A mode whose words are played in levels, one after another, and can be lost. The word in progress is saved with its
// guesses, so that the player can continue later. By default words of all lengths are played.
class RunController : public ClassicController
{
    Q_OBJECT

public:
    RunController(const QString &mode, QQuickItem *parent); // for modes without their own save handler
    RunController(const QString &mode, RunDataHandler &saves, QQuickItem *parent);

    int CurrentAbsoluteLevel = 1; // the level just played, also on the results

    Task<> Open() override;
    QString ResultTitle() const override; // "Level 3"
    struct ShareInfo
    {
        int absoluteLevel;
        int maxAttempts;
        bool didWin;
    };
    ShareInfo GetShareInfo() const;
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
    virtual void FindPlace();         // from the save; also called when a lost word may have changed it
    virtual QString ChooseWord();     // for a new level; empty when there is none
    virtual Task<> WordBegan();       // the board is ready, but still covered
    bool NeedsExplanation() const;    // until the player has read it, or won a word without having seen the rules
    void Explain(const Notice &mode); // players new to the game see the rules first, and this at their next visit

    // --- After the level ---
    void CountGame(GameResult result) override;
    virtual void SaveWin(int attempts);            // starts the next level
    virtual void ReportGame(const GameResult &) {} // sends the mode's own events
    bool IncludesButtonsToWidgets() const override;

    QString LevelName() const override { return QString::number(CurrentAbsoluteLevel); }
    void SaveRevealedKeys(const QStringList &labels) override;

    RunDataHandler &m_saves;

private:
    // The word in progress as the player left it. Empty when it was lost or is no longer in the lists.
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

// For ModeRecord::played, in modes without their own save handler.
ModeRecord::Played playedRuns(const QString &mode);

} // namespace Pelmora
