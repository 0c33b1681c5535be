/*
 * Turns key presses into the word on the board, takes them back and compares a guess with the
 * answer key by key. The public functions branch on isKorean(). In Korean the last syllable stays
 * open: it is split into its jamos, changed by one key and combined again, so a key can alter the
 * last letter without making the word longer. Elsewhere a key adds one letter, and a language's
 * cycle key replaces the last one. No word is kept between calls; the caller passes it in and gets
 * the new one back.
 */
#include "Core/Words/Writing.h"

#include "Core/Words/KoreanHelpers.h"

#include <algorithm>

namespace Pelmora {

using namespace KoreanHelpers;

namespace {

// --- Korean: the next key may still change the last syllable ---

QString withLast(const QString &word, QChar last)
{
    return word.chopped(1) + last;
}

// The number of jamos in the last syllable decides: the vowel completes a lone consonant, joins a
// vowel already there (ㅗ and ㅏ give ㅘ) or takes over the final consonant. An empty word stays
// empty, because a syllable can't start with a vowel.
QString typeVowel(const QString &word, QChar vowel, int length)
{
    QString jamos = word.isEmpty() ? QString() : DecomposeHangulCharacter(word.back());
    if (jamos.size() == 1)
        return withLast(word, CombineJamos(jamos + vowel));
    if (jamos.size() == 2) {
        const QChar joined = joinKeys(jamos[1], vowel);
        return joined.isNull() ? word : withLast(word, CombineJamos(jamos.left(1) + joined));
    }
    // The one case here that adds a letter, so it needs room on the board.
    if (jamos.size() == 3 && word.size() < length) {
        // The final consonant turns out to be the start of the next syllable.
        const QString final = keysOf(jamos[2]);
        // A double final gives up just its second key: 닭 and ㅏ become 달가. A single final leaves
        // nothing behind: 각 and ㅏ become 가가.
        return withLast(word, CombineJamos(jamos.left(2) + final.chopped(1))) +
               CombineJamos(QString(final.back()) + vowel);
    }
    return word;
}

QString typeConsonant(const QString &word, QChar consonant, int length)
{
    const QString jamos = word.isEmpty() ? QString() : DecomposeHangulCharacter(word.back());
    if (jamos.size() == 1)
        return word;
    // No length check: the final goes into the existing syllable, so it still fits when the board
    // row is full.
    if (jamos.size() == 2 && IsValidFinalConsonant(consonant))
        return withLast(word, CombineJamos(jamos + consonant));
    const QChar joined = jamos.size() == 3 ? joinKeys(jamos[2], consonant) : QChar();
    if (!joined.isNull())
        return withLast(word, CombineJamos(jamos.left(2) + joined));
    // A consonant that fits neither as a final nor into a double final starts a new syllable.
    return word.size() < length && IsValidConsonant(consonant) ? word + consonant : word;
}

QString typeKorean(const QString &word, const QString &key, int length, const LanguageInfo &)
{
    if (key.size() != 1)
        return word;
    return IsValidVowel(key[0]) ? typeVowel(word, key[0], length) : typeConsonant(word, key[0], length);
}

// Takes back one key, not one letter: 닭 becomes 달, 가 becomes ㄱ, and a lone ㄱ disappears. The word
// must not be empty; eraseKey() checks that.
QString eraseKorean(const QString &word)
{
    QString jamos = DecomposeHangulCharacter(word.back());
    if (jamos.size() < 2)
        return word.chopped(1);
    const QString keys = keysOf(jamos.back());
    jamos = jamos.chopped(1) + keys.chopped(1);
    return withLast(word, jamos.size() == 1 ? jamos[0] : CombineJamos(jamos));
}

// A key and its position in the syllable. Two keys of one vowel have two positions.
struct KoreanKey
{
    QString key;
    int letter;
    int place;
};

QList<KoreanKey> koreanKeys(const QString &word)
{
    QList<KoreanKey> result;
    for (int letter = 0; letter < word.size(); ++letter) {
        const QString jamos = DecomposeHangulCharacter(word[letter]);
        for (int part = 0; part < jamos.size(); ++part) {
            const QString keys = keysOf(jamos[part]);
            // Doubling the part leaves room for two keys per jamo: 닭 gives ㄷ at 0, ㅏ at 2, ㄹ at 4
            // and ㄱ at 5.
            for (int i = 0; i < keys.size(); ++i)
                result.append({keys.mid(i, 1), letter, part * 2 + i});
        }
    }
    return result;
}

// Exact matches are taken first, so that a misplaced key can't use up an answer key that a later
// one matches exactly. Each answer key counts once: for 각 against 가, the first ㄱ is right and the
// second doesn't exist.
QList<KeyCheck> checkKoreanKeys(const QString &guess, const QString &answer)
{
    const QList<KoreanKey> typed = koreanKeys(guess);
    QList<KoreanKey> free = koreanKeys(answer); // keys not matched yet
    const auto take = [&free](auto matches) {
        const auto found = std::find_if(free.begin(), free.end(), matches);
        if (found == free.end())
            return false;
        free.erase(found);
        return true;
    };
    QList<KeyCheck> result;
    for (const KoreanKey &key : typed) {
        const bool right = take([&](const KoreanKey &other) {
            return other.key == key.key && other.letter == key.letter && other.place == key.place;
        });
        result.append({key.key, key.letter, right ? LetterCheck::RightPlace : LetterCheck::DoesNotExist});
    }
    for (KeyCheck &key : result) {
        if (key.check != LetterCheck::RightPlace && take([&](const KoreanKey &other) { return other.key == key.key; }))
            key.check = LetterCheck::WrongPlace;
    }
    return result;
}

// A Korean keyboard sends Latin letters; only an input method would turn them into these.
QString koreanKey(const QString &typed)
{
    static const QString latin = QStringLiteral("QWERTOPqwertyuiopasdfghjklzxcvbnm");
    static const QString korean = QStringLiteral("ㅃㅉㄸㄲㅆㅒㅖㅂㅈㄷㄱㅅㅛㅕㅑㅐㅔㅁㄴㅇㄹㅎㅗㅓㅏㅣㅋㅌㅊㅍㅠㅜㅡ");
    if (typed.size() != 1)
        return typed;
    // Shift matters just for the seven capitals in the table: Q gives ㅃ and q gives ㅂ, but A isn't
    // listed and is looked up as a.
    const qsizetype at = latin.contains(typed) ? latin.indexOf(typed) : latin.indexOf(typed.toLower());
    return at < 0 ? typed : korean.mid(at, 1);
}

// --- Other languages: each key types a letter; Japanese also has a key that changes the last letter ---

QString typePlain(const QString &word, const QString &key, int length, const LanguageInfo &language)
{
    // An empty key must not pass for the cycle key of a language that has none.
    if (key.isEmpty() || key != language.cycleKey)
        return word.size() < length ? word + key : word;
    if (word.isEmpty())
        return word;
    for (const QString &cycle : language.cycles) {
        // The remainder leads from the last letter of a cycle back to its first. The word keeps
        // its length, so this works in a full row, too.
        if (const qsizetype at = cycle.indexOf(word.back()); at >= 0)
            return withLast(word, cycle[(at + 1) % cycle.size()]);
    }
    return word;
}

bool isKorean(const LanguageInfo &language)
{
    return language.writing == u"Korean";
}

} // namespace

QString typeKey(const QString &word, const QString &key, int length, const LanguageInfo &language)
{
    return (isKorean(language) ? typeKorean : typePlain)(word, key, length, language);
}

QString eraseKey(const QString &word, const LanguageInfo &language)
{
    if (word.isEmpty())
        return word;
    return isKorean(language) ? eraseKorean(word) : word.chopped(1);
}

bool isComplete(const QString &word, int length, const LanguageInfo &language)
{
    // Looking at the last syllable is enough, since typeConsonant() adds nothing after a lone
    // consonant. The test for a positive length comes first because back() needs a letter.
    return word.size() == length && length > 0 &&
           (!isKorean(language) || DecomposeHangulCharacter(word.back()).size() > 1);
}

QString foldLetter(const QString &typed, const LanguageInfo &language)
{
    if (isKorean(language))
        return koreanKey(typed);
    const QString upper = typed.toUpper();
    // The left side of a folding is compared with the upper-case letter, so it has to be in upper
    // case itself.
    for (const QStringList &folding : language.foldings) {
        if (folding.size() == 2 && folding[0] == upper)
            return folding[1];
    }
    return upper;
}

QList<KeyCheck> checkKeys(const QString &guess, const QString &answer, const LanguageInfo &language)
{
    if (isKorean(language))
        return checkKoreanKeys(guess, answer);
    QList<KeyCheck> result;
    const QList<LetterCheck> checks = WordValidator::checkLetters(guess, answer);
    for (int i = 0; i < guess.size(); ++i)
        result.append({guess.mid(i, 1), i, checks[i]});
    return result;
}

QList<QList<KeyCheck>> checkParts(const QString &guess, const QString &answer, const LanguageInfo &language)
{
    QList<QList<KeyCheck>> parts(guess.size());
    if (isKorean(language)) {
        for (const KeyCheck &key : checkKoreanKeys(guess, answer))
            parts[key.letter].append(key);
    }
    return parts;
}

QStringList lettersOfKey(const QString &label, const LanguageInfo &language)
{
    for (const QString &cycle : language.cycles) {
        if (cycle.startsWith(label))
            return cycle.split(QString(), Qt::SkipEmptyParts);
    }
    return {label};
}

bool isKeyInWord(const QString &label, const QString &word, const LanguageInfo &language)
{
    const QStringList letters = lettersOfKey(label, language);
    // Comparing the word with itself is just a way to split it into keys; the results of the
    // checks aren't used.
    const QList<KeyCheck> keys = checkKeys(word, word, language);
    return std::any_of(keys.begin(), keys.end(), [&](const KeyCheck &key) { return letters.contains(key.key); });
}

} // namespace Pelmora
