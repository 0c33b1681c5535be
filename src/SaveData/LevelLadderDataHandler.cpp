/*
 * Keeps a player's progress through a fixed sequence of levels, with one LevelLadder per language.
 * The derived handler supplies the storage, the words and the report of a finished level through
 * the virtual methods. Getters go through readLadder(), which creates no record, while setters go
 * through editLadder(), which creates a missing one. The repair after a change of the word list
 * uses the same setters to finish a level.
 */
#include "SaveData/LevelLadderDataHandler.h"

#include "Core/Random/Shuffle.h"
#include "SaveData/Base/Statistics.h"
#include "Shell/GameManager.h"

namespace Pelmora {

// With 100 words, level 250 gives seed 2 and index 50 of the list shuffled with that seed. Levels
// 0 to 99 have seed 0 and use the list as it is.
QString EndlessWordOfLevel(const QStringList &words, int level)
{
    const int count = int(words.size());
    const int seed = level / count;
    return (seed > 0 ? ListUtils::ShuffleListWithSeed(words, seed) : words).value(level % count);
}

// For a language without a record this returns a default one that isn't stored, so callers needn't
// check for null, but changes to its level data would be lost.
std::shared_ptr<const LevelLadder> LevelLadderDataHandler::readLadder(const QString &language) const
{
    const auto ladder = findLadder(language);
    return ladder ? ladder : std::make_shared<LevelLadder>();
}

void LevelLadderDataHandler::SetCurrentLevel(const QString &language, int level)
{
    const auto ladder = editLadder(language);
    ladder->currentLevel = level;
    // Setting the same level again keeps its guesses and hints. For another level a new object
    // replaces the old one, so a pointer from GetLevelData() still shows the previous level.
    if (ladder->levelData->level != level) {
        ladder->levelData = std::make_shared<LadderLevelData>();
        ladder->levelData->level = level;
    }
}

int LevelLadderDataHandler::TotalFinishedGames() const
{
    return sum(languageNames(), [this](const QString &language) { return GetCurrentLevel(language); });
}

std::shared_ptr<LadderLevelData> LevelLadderDataHandler::GetLevelData(const QString &language) const
{
    return readLadder(language)->levelData;
}

Live<QStringList> LevelLadderDataHandler::GetCurrentAttempts(const QString &language) const
{
    return liveMember(GetLevelData(language), &LadderLevelData::attempts);
}

// Marks the level data with the level but leaves currentLevel alone. SetCurrentLevel() later
// compares against this mark.
void LevelLadderDataHandler::SaveAttempt(const QString &language, int level, const QString &word)
{
    const auto ladder = editLadder(language);
    ladder->levelData->level = level;
    ladder->levelData->attempts.append(word);
}

void LevelLadderDataHandler::SaveStats(const QString &language, int level, int attempts)
{
    editLadder(language)->stats[level] = attempts;
}

Live<QList<int>> LevelLadderDataHandler::GetRevealedLetterIndexes(const QString &language) const
{
    return liveMember(GetLevelData(language), &LadderLevelData::revealedLetters);
}

void LevelLadderDataHandler::SetRevealedLetterIndex(const QString &language, int index)
{
    editLadder(language)->levelData->revealedLetters.append(index);
}

Live<QStringList> LevelLadderDataHandler::GetRevealedKeyboardLabels(const QString &language) const
{
    return liveMember(GetLevelData(language), &LadderLevelData::revealedKeyboardLabels);
}

void LevelLadderDataHandler::SetRevealedKeyboardLabels(const QString &language, const QStringList &labels)
{
    editLadder(language)->levelData->revealedKeyboardLabels += labels;
}

void LevelLadderDataHandler::PopulateDataAfterConversion(const QString &language, int currentLevel,
                                                         std::shared_ptr<LadderLevelData> levelData,
                                                         const OrderedMap<int, int> &stats, bool endOfContent)
{
    if (!findLadder(language)) {
        const auto ladder = ensureLadder(language);
        ladder->currentLevel = currentLevel;
        // The other methods use levelData without a check, so it must not be null.
        ladder->levelData = levelData ? std::move(levelData) : std::make_shared<LadderLevelData>();
        ladder->stats = stats;
        ladder->endOfContent = endOfContent;
    }
    SaveData();
}

// Works in place on the current level: guesses of the right length are filtered, those of another
// length are discarded along with the hints. Both error returns come before any change.
QString LevelLadderDataHandler::CheckAndHandleChangesInWordList(const QString &language)
{
    const auto ladder = findLadder(language);
    if (!ladder)
        return {};
    const int level = ladder->currentLevel;
    const QString word = wordOfLevel(level);
    if (word.isEmpty())
        return QStringLiteral("there are no words");

    // This pointer keeps the attempts alive when SetCurrentLevel() puts a new object into the
    // ladder.
    const auto data = ladder->levelData;
    QStringList &attempts = data->attempts;
    if (attempts.isEmpty())
        return {}; // keep hints that were bought before the first guess
    // The first guess stands for all of them, as the guesses of a level have the same length.
    if (attempts.first().size() == word.size()) {
        // An empty dictionary would make the filter below remove every guess.
        const WordList validGuesses = GameManager::Instance()->Dictionary.value(int(word.size()));
        if (validGuesses.isEmpty())
            return QStringLiteral("there is no dictionary of %1 letters").arg(word.size());
        attempts.removeIf([&](const QString &guess) { return !validGuesses.contains(guess); });
        // The new word may be among the guesses already made, which finishes the level. Only the
        // remaining guesses count: of four with one removed, three are recorded as used.
        if (attempts.contains(word)) {
            const int used = int(attempts.size());
            SaveStats(language, level, used);
            SetCurrentLevel(language, level + 1);
            reportLevelComplete(language, level, used);
        }
    } else {
        attempts.clear();
        data->revealedLetters.clear();
        data->revealedKeyboardLabels.clear();
    }
    SaveData();
    return {};
}

} // namespace Pelmora
