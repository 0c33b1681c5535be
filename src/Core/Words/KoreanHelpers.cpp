/*
 * Converts between Hangul syllables and their jamo by arithmetic on Unicode values, and between
 * jamo and keys through a table. The syllables form one block without gaps in which the final
 * changes fastest, then the vowel, then the initial. The offset of a syllable in it is (initial *
 * 21 + vowel) * 28 + final, where a final of 0 means none. The initial and the vowel are positions
 * in the letter strings below, so no letter there may be moved, added or removed.
 */
#include "Core/Words/KoreanHelpers.h"

namespace Pelmora::KoreanHelpers {

namespace {

// In Unicode order, which determines the code of a syllable.
const QString Initials = QStringLiteral("ㄱㄲㄴㄷㄸㄹㅁㅂㅃㅅㅆㅇㅈㅉㅊㅋㅌㅍㅎ");
const QString Vowels = QStringLiteral("ㅏㅐㅑㅒㅓㅔㅕㅖㅗㅘㅙㅚㅛㅜㅝㅞㅟㅠㅡㅢㅣ");
const QString Finals = QStringLiteral("ㄱㄲㄳㄴㄵㄶㄷㄹㄺㄻㄼㄽㄾㄿㅀㅁㅂㅄㅅㅆㅇㅈㅊㅋㅌㅍㅎ");
constexpr int FirstSyllable = 0xAC00;
constexpr int LastSyllable = 0xD7A3;

// First key, second key, and the letter they form.
const QStringList Joined = {
    QStringLiteral("ㅗㅏㅘ"), QStringLiteral("ㅗㅐㅙ"), QStringLiteral("ㅗㅣㅚ"), QStringLiteral("ㅜㅓㅝ"),
    QStringLiteral("ㅜㅔㅞ"), QStringLiteral("ㅜㅣㅟ"), QStringLiteral("ㅡㅣㅢ"), QStringLiteral("ㄱㅅㄳ"),
    QStringLiteral("ㄴㅈㄵ"), QStringLiteral("ㄴㅎㄶ"), QStringLiteral("ㄹㄱㄺ"), QStringLiteral("ㄹㅁㄻ"),
    QStringLiteral("ㄹㅂㄼ"), QStringLiteral("ㄹㅅㄽ"), QStringLiteral("ㄹㅌㄾ"), QStringLiteral("ㄹㅍㄿ"),
    QStringLiteral("ㄹㅎㅀ"), QStringLiteral("ㅂㅅㅄ"),
};

} // namespace

QString DecomposeHangulCharacter(QChar character)
{
    if (IsValidConsonant(character) || IsValidVowel(character) || IsValidFinalConsonant(character))
        return character;
    const int code = character.unicode();
    if (code < FirstSyllable || code > LastSyllable)
        return {};
    // For 한 this is 10588. Divided by 21 * 28 it gives initial 18, ㅎ; the rest of 4 gives vowel 0,
    // ㅏ, and final 4, ㄴ.
    const int number = code - FirstSyllable;
    const int finals = int(Finals.size()) + 1;
    QString jamos;
    jamos += Initials[number / (Vowels.size() * finals)];
    jamos += Vowels[number / finals % Vowels.size()];
    // `Finals` has no entry for "no final", so the remainder is one more than the index.
    if (number % finals > 0)
        jamos += Finals[number % finals - 1];
    return jamos;
}

QChar CombineJamos(const QString &jamos)
{
    if (jamos.size() < 2 || jamos.size() > 3)
        return {};
    const qsizetype initial = Initials.indexOf(jamos[0]);
    const qsizetype vowel = Vowels.indexOf(jamos[1]);
    const qsizetype final = jamos.size() == 3 ? Finals.indexOf(jamos[2]) : -1;
    // A final of -1 means either that there is none or that the letter can't be one; only the
    // second is an error.
    if (initial < 0 || vowel < 0 || (jamos.size() == 3 && final < 0))
        return {};
    // Without a final, -1 + 1 gives the 0 for "none". ㅎㅏㄴ gives (18 * 21 + 0) * 28 + 3 + 1 =
    // 10588, which is 한 again.
    return QChar(ushort(FirstSyllable + (initial * Vowels.size() + vowel) * (Finals.size() + 1) + final + 1));
}

bool IsValidConsonant(QChar jamo)
{
    return Initials.contains(jamo);
}

bool IsValidVowel(QChar jamo)
{
    return Vowels.contains(jamo);
}

bool IsValidFinalConsonant(QChar jamo)
{
    return Finals.contains(jamo);
}

QChar joinKeys(QChar first, QChar second)
{
    // The order of the keys counts: ㅗ and ㅏ form ㅘ, but ㅏ and ㅗ form nothing.
    for (const QString &joined : Joined) {
        if (joined[0] == first && joined[1] == second)
            return joined[2];
    }
    return {};
}

QString keysOf(QChar jamo)
{
    // ㅘ gives ㅗㅏ. A double consonant such as ㄲ isn't in the table and stays one key.
    for (const QString &joined : Joined) {
        if (joined[2] == jamo)
            return joined.left(2);
    }
    return jamo;
}

} // namespace Pelmora::KoreanHelpers
