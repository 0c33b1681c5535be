#pragma once

#include "SaveData/Base/BaseDataHandler.h"
#include "SaveData/LevelLadder.h"

namespace Pelmora {

// Base class for the handlers of the endless mode and the tutorial, which save the same kind of record.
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

    // Hints. Anything revealed twice is listed twice.
    Live<QList<int>> GetRevealedLetterIndexes(const QString &language) const;
    void SetRevealedLetterIndex(const QString &language, int index);
    Live<QStringList> GetRevealedKeyboardLabels(const QString &language) const;
    void SetRevealedKeyboardLabels(const QString &language, const QStringList &labels);

    // Does nothing if there already is a record.
    void PopulateDataAfterConversion(const QString &language, int currentLevel,
                                     std::shared_ptr<LadderLevelData> levelData, const OrderedMap<int, int> &stats,
                                     bool endOfContent);

    // Repairs the level in progress after the word list has changed. Returns an error message, or an empty text.
    QString HandleChangedWords(const QString &language) { return CheckAndHandleChangesInWordList(language); }
    QString CheckAndHandleChangesInWordList(const QString &language);

protected:
    virtual std::shared_ptr<LevelLadder> findLadder(const QString &language) const = 0;
    virtual std::shared_ptr<LevelLadder> ensureLadder(const QString &language) = 0;
    virtual QString wordOfLevel(int level) const = 0; // null if there are no words
    virtual void reportLevelComplete(const QString &language, int level, int attempts) const = 0;

private:
    std::shared_ptr<const LevelLadder> readLadder(const QString &language) const;
    Edit<LevelLadder> editLadder(const QString &language) { return {*this, ensureLadder(language)}; }
};

} // namespace Pelmora
