#pragma once

#include "Classic/ClassicController.h"

namespace Pelmora {

// An endless series of levels, one word each. None can be lost: every wrong guess adds a row.
class EndlessController : public ClassicController
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit EndlessController(QQuickItem *parent = nullptr);

    int CurrentLevel = 0; // counted from 0

    Task<> Open() override;
    using ClassicController::ContinueToNextLevel;

    int GetEndGamePurchasesCount() override { return 0; }
    int GetCurrentStreak() override { return CurrentLevel; }
    void AddAdditionalRows(int) override {}
    void SaveAttempt(bool didWin, bool lastAttempt) override;
    void RevealedRandomLetterCallback(int index) override;
    QList<int> GetRevealedIndexes() override;
    QStringList GetRevealedKeyboardLabels() override;

    QString ResultTitle() const override;
    void ShareResult() override;

protected:
    QString LevelName() const override { return QString::number(CurrentLevel); }
    void SaveRevealedKeys(const QStringList &labels) override;
    bool CountsForAds() const override;
    bool BringsAd() const override;
    void CountGame(GameResult result) override;
    void Leave() override;
};

// Whether an ad is shown before this level: never before the first ones, then before every `interval`-th.
bool endlessLevelBringsAd(int level, int levelsWithoutAds, int interval);

} // namespace Pelmora
