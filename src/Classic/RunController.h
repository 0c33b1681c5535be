#pragma once

#include "Classic/ClassicController.h"

namespace Pelmora {

class RunDataHandler;
struct Notice;

// A mode whose words stand in levels, one after the other, and can be lost: what the levels and the word run share. The
// word in progress is in the save with its guesses, so that it goes on where it was left.
class RunController : public ClassicController
{
    Q_OBJECT

public:
    RunController(const ModeRecord &record, RunDataHandler &saves, QQuickItem *parent);

    int CurrentAbsoluteLevel = 1; // the level just played, also on the results

    int GetEndGamePurchasesCount() override;
    int GetCurrentStreak() override { return CurrentAbsoluteLevel; }
    void AddAdditionalRows(int amount) override;
    void SaveAttempt(bool didWin, bool lastAttempt) override;
    void RevealedRandomLetterCallback(int index) override;
    QList<int> GetRevealedIndexes() override;
    QStringList GetRevealedKeyboardLabels() override;

protected:
    static constexpr int Rows = 6;

    // The word in progress as it was left; none when it was lost, or isn't in the lists any more.
    struct Progress
    {
        QString word;
        QStringList attempts;
        int rows = Rows;
    };
    Progress TakeProgress();
    void BeginWord(const Progress &progress); // the offer of more rows opens when all were used
    void Explain(const Notice &mode);         // before its first word; who never played anything sees the rules
    QString LevelName() const override { return QString::number(CurrentAbsoluteLevel); }
    void SaveRevealedKeys(const QStringList &labels) override;

    RunDataHandler &m_saves;
};

} // namespace Pelmora
