/*
 * Supplies the level ladder with the tutorial's records, words and analytics event.
 */
#pragma once

#include "SaveData/LevelLadderDataHandler.h"

namespace Pelmora {

// Progress in the tutorial mode, for each language.
class FtueTutorialDataHandler : public LevelLadderDataHandler
{
public:
    explicit FtueTutorialDataHandler(const DataSource &source);

    static QString GetTutorialDataKey(const QString &language);
    // Looks with findLadder() and not ensureLadder(), so that asking doesn't create the very
    // record whose existence is the answer.
    bool HasBegun(const QString &language) const { return findLadder(language) != nullptr; }

protected:
    std::shared_ptr<LevelLadder> findLadder(const QString &language) const override;
    std::shared_ptr<LevelLadder> ensureLadder(const QString &language) override;
    QString wordOfLevel(int level) const override;
    void reportLevelComplete(const QString &language, int level, int attempts) const override;
};

} // namespace Pelmora
