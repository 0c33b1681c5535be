#pragma once

#include "Core/Core.h"

#include <QString>

// Syllables and the letters (jamo) in them. A syllable has two or three: initial consonant, vowel, final consonant;
// ㅘ or ㄳ is one of them, though it takes two keys.
namespace Pelmora::KoreanHelpers {

QString DecomposeHangulCharacter(QChar character); // a lone jamo gives itself, anything else nothing
QChar CombineJamos(const QString &jamos);          // null when they form no syllable
bool IsValidConsonant(QChar jamo);                 // can begin a syllable
bool IsValidVowel(QChar jamo);
bool IsValidFinalConsonant(QChar jamo);

// Two keys that make one jamo, such as ㅗ and ㅏ.
QChar joinKeys(QChar first, QChar second); // null when they don't
QString keysOf(QChar jamo);                // one key or two

} // namespace Pelmora::KoreanHelpers
