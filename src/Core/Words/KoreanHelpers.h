#pragma once

#include "Core/Core.h"

#include <QString>

// Splits Korean syllables into letters (jamo) and combines them. A syllable has two or three: initial consonant, vowel
// and optional final consonant. ㅘ or ㄳ counts as one letter, although it takes two keys.
namespace Pelmora::KoreanHelpers {

// Returns a single jamo unchanged, and an empty text for other characters.
QString DecomposeHangulCharacter(QChar character);
QChar CombineJamos(const QString &jamos); // null if they don't form a syllable
bool IsValidConsonant(QChar jamo);        // whether it can start a syllable
bool IsValidVowel(QChar jamo);
bool IsValidFinalConsonant(QChar jamo);

// Two keys can form one jamo, such as ㅗ and ㅏ.
QChar joinKeys(QChar first, QChar second); // null if they form none
QString keysOf(QChar jamo);                // one key or two

} // namespace Pelmora::KoreanHelpers
