#pragma once

#include "Core/Text/DateChecker.h"
#include "SaveData/Base/Statistics.h"
#include "SaveData/LevelLadderDataHandler.h"

namespace Pelmora {

// Progress in the endless mode, for each language.
class EndlessDataHandler : public LevelLadderDataHandler
{
public:
    explicit EndlessDataHandler(const DataSource &source);

    bool HasFinishedGames() const override { return TotalFinishedGames() > 0; }
    static QString GetEndlessDataKey(const QString &language);

    void SetCurrentLevel(const QString &language, int level) override; // also saves the time
    // Levels finished in that period.
    int GetCurrentLevelByDate(const QString &language, DataDuration dataDuration) const;
    WordTotals GetTotals(const QString &language, DataDuration dataDuration) const;
    int GetCompletedWordCountByAttempt(int maxAttempts) const; // in all languages

protected:
    std::shared_ptr<LevelLadder> findLadder(const QString &language) const override;
    std::shared_ptr<LevelLadder> ensureLadder(const QString &language) override;
    QString wordOfLevel(int level) const override;
    void reportLevelComplete(const QString &language, int level, int attempts) const override;
};

} // namespace Pelmora
