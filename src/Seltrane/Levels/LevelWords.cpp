/*
 * Divides the words a solver found into those that finish a level and a bonus. The result depends
 * on the order of PossibleWords, as earlier words claim tiles and use up the limits first.
 */
#include "Seltrane/Levels/LevelWords.h"

namespace Pelmora::Seltrane {

LevelWords splitWords(const BoardSolver &solver, const QStringList &commonWords, const Difficulty &difficulty)
{
    const QSet<QString> common(commonWords.begin(), commonWords.end());
    LevelWords words;
    QHash<int, int> counts; // number of scorable words by length
    QList<TilePosition> covered;
    for (const QString &word : solver.PossibleWords) {
        if (!common.contains(word)) {
            words.bonus.append(word);
            continue;
        }
        const int length = int(word.size());
        // The first word of each length doesn't mark its tiles as covered.
        if (counts.contains(length)) {
            bool reachesNewTile = false;
            for (const TilePosition tile : solver.TileComboPerWord.value(word)) {
                if (!covered.contains(tile)) {
                    covered.append(tile);
                    reachesNewTile = true;
                }
            }
            // With a limit of 4 for five letters, a fifth such word goes to the bonus if its tiles
            // are all covered. With one new tile it stays scorable and raises the count to 5.
            if (!reachesNewTile && counts[length] >= difficulty.maxWords.value(length)) {
                words.bonus.append(word);
                continue;
            }
        }
        ++counts[length];
        words.scorable.append(word);
    }
    return words;
}

// Works on its own copy, so the caller's list is unchanged and the order is kept.
QStringList without(QStringList words, const QStringList &found)
{
    words.removeIf([&](const QString &word) { return found.contains(word); });
    return words;
}

} // namespace Pelmora::Seltrane
