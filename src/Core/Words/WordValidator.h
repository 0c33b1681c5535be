#pragma once

#include "Core/WordList.h"

#include <QList>
#include <QString>

namespace Pelmora {

// The result for one letter of a guess. QML uses the values as indexes of its colour lists.
enum class LetterCheck { RightPlace, WrongPlace, DoesNotExist, Default };

struct CheckWordResult
{
    bool IsValid = false;
    bool IsCorrect = false;
    QList<LetterCheck> LetterChecks; // one per letter; empty for an invalid guess
};

namespace WordValidator {

// A guess is valid if it has the right length and is in the list. Ignores case.
CheckWordResult CheckWord(const QString &guess, const QString &answer, const WordList &validWords);

// Returns only the letter results, for upper-case words of the same length. Letters in the right place are matched
// first; then misplaced letters from the left, as long as the answer has unmatched copies of them.
QList<LetterCheck> checkLetters(QStringView guess, QStringView answer);

} // namespace WordValidator
} // namespace Pelmora
