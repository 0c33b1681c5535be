#pragma once

#include "SaveData/Base/BaseDataHandler.h"
#include "SaveData/LevelLadder.h"

namespace Pelmora {

// What the handlers of the endless mode and of the tutorial have in common: the same questions about two records.
class LevelLadderDataHandler : public BaseDataHandler
{
public:
    int GetCurrentLevel(const QString &language) const { return readLadder(language)->currentLevel; }
    virtual void SetCurrentLevel(const QString &language, int level);
    int TotalFinishedGames() const; // in all languages

    Live<QStringList> GetCurrentAttempts(const QString &language) const;
    void SaveAttempt(const QString &language, int level, const QString &word);
    void SaveStats(const QString &language, int level, int attempts);
    std::shared_ptr<LadderLevelData> GetLevelData(const QString &language) const;

    bool GetPlayerReachedEndOfContent(const QString &language) const { return readLadder(language)->endOfContent; }
    void SetPlayerReachedEndOfContent(const QString &language, bool reached)
    {
        editLadder(language)->endOfContent = reached;
    }

    // Hints. What is revealed twice is kept twice.
    Live<QList<int>> GetRevealedLetterIndexes(const QString &language) const;
    void SetRevealedLetterIndex(const QString &language, int index);
    Live<QStringList> GetRevealedKeyboardLabels(const QString &language) const;
    void SetRevealedKeyboardLabels(const QString &language, const QStringList &labels);

    // Leaves a record alone that is there already.
    void PopulateDataAfterConversion(const QString &language, int currentLevel,
                                     std::shared_ptr<LadderLevelData> levelData, const OrderedMap<int, int> &stats,
                                     bool endOfContent);

    // Mends the level in progress after the word list changed. Answers what went wrong; empty when all is well.
    QString HandleChangedWords(const QString &language) { return CheckAndHandleChangesInWordList(language); }
    QString CheckAndHandleChangesInWordList(const QString &language);

protected:
    virtual std::shared_ptr<LevelLadder> findLadder(const QString &language) const = 0;
    virtual std::shared_ptr<LevelLadder> ensureLadder(const QString &language) = 0;
    virtual QString wordOfLevel(int level) const = 0; // null while there are no words
    virtual void reportLevelComplete(const QString &language, int level, int attempts) const = 0;

private:
    std::shared_ptr<const LevelLadder> readLadder(const QString &language) const;
    Edit<LevelLadder> editLadder(const QString &language) { return {*this, ensureLadder(language)}; }
};

} // namespace Pelmora
