/*
 * Keeps the endless progress by language in the game data file. The level number, statistics and
 * end flags are read as whole maps, changed and written back. The attempts and reveals of the
 * level in progress live in LoadedEndlessSaveData, where ensureEndlessLevel() picks the object to
 * change and saveEndlessData() stores it. The level number is stored apart from that object, so
 * the two can differ for a while.
 */
#include "SaveData/Legacy/DataManager.h"
#include "Shell/GameManager.h"

// The endless mode in the older save files.
namespace Pelmora::Legacy {

namespace {

const QString LevelKey = QStringLiteral("endless_level_key");
const QString StatsKey = QStringLiteral("endless_stats_key");
const QString EndOfContentKey = QStringLiteral("end_content_key");

using Levels = OrderedMap<QString, int>;
using Stats = OrderedMap<QString, OrderedMap<int, int>>;
using Flags = OrderedMap<QString, bool>;

// Without a GameManager the count is 0. No level is below that, so the getters that compare with
// it return empty lists.
int endlessWordCount()
{
    const GameManager *game = GameManager::Instance();
    return game ? int(game->EndlessWords.size()) : 0;
}

} // namespace

int DataManager::GetCurrentEndlessLevel(const QString &language) const
{
    return gameValue(LevelKey, Levels()).value(language);
}

void DataManager::SetEndlessLevel(const QString &language, int level)
{
    // Starts from the stored map so that the levels of the other languages survive the write.
    Levels levels = gameValue(LevelKey, Levels());
    levels[language] = level;
    SaveToGameData(LevelKey, levels);
}

// Returns the level in progress, or replaces it if it is a different one.
EndlessLevelData &DataManager::ensureEndlessLevel(const QString &language, int level)
{
    // This must be a reference: assigning to it below replaces the entry in the map itself.
    std::shared_ptr<EndlessLevelData> &data = LoadedEndlessSaveData[language];
    // If level 7 is stored and level 8 is asked for, the attempts and reveals of level 7 are
    // dropped and level 8 starts empty.
    if (!data || data->level != level) {
        data = std::make_shared<EndlessLevelData>();
        data->level = level;
    }
    return *data;
}

void DataManager::SaveEndlessAttempt(const QString &language, int level, const QString &word)
{
    ensureEndlessLevel(language, level).attempts.append(word);
    saveEndlessData();
}

void DataManager::SaveEndlessRevealedLetterIndex(const QString &language, int level, int revealedIndex)
{
    ensureEndlessLevel(language, level).revealedLetters.append(revealedIndex);
    saveEndlessData();
}

void DataManager::SaveEndlessRevealedKeyboardLabels(const QString &language, int level,
                                                    const QStringList &keyboardLabels)
{
    ensureEndlessLevel(language, level).revealedKeyboardLabels += keyboardLabels;
    saveEndlessData();
}

std::shared_ptr<EndlessLevelData> DataManager::GetEndlessLevelData(const QString &language, int currentLevel)
{
    const auto stored = LoadedEndlessSaveData.value(language);
    // Nothing is written if the level is already the stored one.
    if (stored && stored->level == currentLevel)
        return stored;
    ensureEndlessLevel(language, currentLevel);
    saveEndlessData();
    // Looks it up again, because the pointer in stored is null or still belongs to the former
    // level.
    return LoadedEndlessSaveData.value(language);
}

QStringList DataManager::GetCurrentEndlessAttempts(const QString &language) const
{
    const auto data = LoadedEndlessSaveData.value(language);
    // With 100 words, level 99 still has attempts to show, but level 100 is past the end and gives
    // an empty list.
    return data && GetCurrentEndlessLevel(language) < endlessWordCount() ? data->attempts : QStringList();
}

QStringList DataManager::GetCurrentEndlessRevealedKeyboardLabels(const QString &language) const
{
    const auto data = LoadedEndlessSaveData.value(language);
    const int level = GetCurrentEndlessLevel(language);
    // SetEndlessLevel() doesn't touch the loaded object, so labels of the former level can still
    // be there. Comparing the levels keeps them from showing up in the next one.
    return data && level < endlessWordCount() && data->level == level ? data->revealedKeyboardLabels : QStringList();
}

bool DataManager::HasPlayerReachedEndOfContent(const QString &language)
{
    // The first question for a language stores false, so this query can write the file.
    if (!gameValue(EndOfContentKey, Flags()).contains(language))
        SetReachedEndOfContent(language, false);
    return gameValue(EndOfContentKey, Flags()).value(language);
}

void DataManager::SetReachedEndOfContent(const QString &language, bool didReachEndOfContent)
{
    Flags flags = gameValue(EndOfContentKey, Flags());
    flags[language] = didReachEndOfContent;
    SaveToGameData(EndOfContentKey, flags);
}

OrderedMap<int, int> DataManager::GetEndlessStats(const QString &language) const
{
    return gameValue(StatsKey, Stats()).value(language);
}

void DataManager::SaveEndlessStats(const QString &language, int level, int attempts)
{
    Stats stats = gameValue(StatsKey, Stats());
    // A second result for the same level replaces the first.
    stats[language][level] = attempts;
    SaveToGameData(StatsKey, stats);
}

} // namespace Pelmora::Legacy
