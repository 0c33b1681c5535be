#pragma once

#include "Core/WordList.h"

#include <QList>
#include <QString>

namespace Pelmora {

// What a guess says about one letter. Screens index their colours by it.
enum class LetterCheck { RightPlace, WrongPlace, DoesNotExist, Default };

struct CheckWordResult
{
    bool IsValid = false;
    bool IsCorrect = false;
    QList<LetterCheck> LetterChecks; // one for each letter; empty for an invalid guess
};

namespace WordValidator {

// Valid when the lengths match and the list holds the guess, in whatever case both are written.
CheckWordResult CheckWord(const QString &guess, const QString &answer, const WordList &validWords);

// The states alone, for words of one length in upper case. Letters in place count first; then misplaced ones from the
// left, while the answer has unmatched copies of them.
QList<LetterCheck> checkLetters(QStringView guess, QStringView answer);

} // namespace WordValidator
} // namespace Pelmora
