/*
 * Checks a guess against the word list and gives each of its letters a result. CheckWord() turns
 * both words into upper case first, because the list and the comparisons depend on case.
 * checkLetters() then goes over the letters twice and keeps one bit per letter of the answer, so
 * that no letter is matched twice.
 */
#include "Core/Words/WordValidator.h"

namespace Pelmora::WordValidator {

CheckWordResult CheckWord(const QString &guess, const QString &answer, const WordList &validWords)
{
    const QString upperGuess = guess.toUpper();
    const QString upperAnswer = answer.toUpper();
    // The sizes are compared after toUpper(), which can lengthen a word: ß becomes SS.
    if (upperGuess.size() != upperAnswer.size() || !validWords.contains(upperGuess))
        return {};
    return {true, upperGuess == upperAnswer, checkLetters(upperGuess, upperAnswer)};
}

QList<LetterCheck> checkLetters(QStringView guess, QStringView answer)
{
    QList<LetterCheck> checks(guess.size(), LetterCheck::DoesNotExist);
    quint64 matched = 0; // letters of the answer that are already matched, as bits
    // `matched` has 64 bits; letters beyond that keep DoesNotExist.
    const qsizetype length = std::min({guess.size(), answer.size(), qsizetype(64)});
    for (qsizetype i = 0; i < length; ++i) {
        if (guess[i] == answer[i]) {
            checks[i] = LetterCheck::RightPlace;
            matched |= 1ull << i;
        }
    }
    // For the guess LEVEL and the answer HELLO, the first E is already in the right place. Now
    // each L takes one L of the answer and is misplaced, while the second E finds no free copy and
    // stays DoesNotExist.
    for (qsizetype i = 0; i < length; ++i) {
        if (checks[i] == LetterCheck::RightPlace)
            continue;
        for (qsizetype j = 0; j < length; ++j) {
            if (guess[i] == answer[j] && !(matched >> j & 1)) {
                checks[i] = LetterCheck::WrongPlace;
                matched |= 1ull << j;
                break;
            }
        }
    }
    return checks;
}

} // namespace Pelmora::WordValidator
