/*
 * Looks up a level's letters by language and supplies two sample difficulties.
 */
#include "Seltrane/Levels/Level.h"

namespace Pelmora::Seltrane {

QString Level::GetBoardByLanguageId(const QString &languageId) const
{
    for (const Board &board : boards) {
        if (board.language == languageId)
            return board.boardSetup;
    }
    // ConvertListToMatrix rejects this null string, so UnlockLevel refuses the level before any
    // payment.
    return {};
}

QList<Difficulty> Difficulty::GetTestDifficulties()
{
    const OrderedMap<int, int> maxWords = {{4, 8}, {5, 4}, {6, 1}, {7, 0}};
    return {{1, maxWords, {}}, {2, maxWords, QStringLiteral("#FFC66C")}};
}

} // namespace Pelmora::Seltrane
