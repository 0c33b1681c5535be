/*
 * Follows a guess from key to verdict: keys are composed into letters by the rules of the
 * language's writing, the word is looked up in a list, and its letters or keys are marked against
 * the answer. Korean syllables are built from jamos and taken apart again; kana are changed by a
 * cycle key. The last test sends the loaded word files through the same functions to find words
 * that nobody could type or that would be refused.
 */
#include "Core/Words/KoreanHelpers.h"
#include "Core/Words/Languages.h"
#include "Core/Words/WordValidator.h"
#include "Core/Words/Writing.h"

#include <gtest/gtest.h>

using namespace Pelmora;

namespace {

// The string is indexed by the enum's value, so its signs must keep the order of LetterCheck: + in
// place, o elsewhere in the answer, - absent.
QString marks(const QList<LetterCheck> &checks)
{
    QString text;
    for (LetterCheck check : checks)
        text += u"+o-."[int(check)];
    return text;
}

QString typed(const QString &keys, int length, const LanguageInfo &language)
{
    QString word;
    for (const QChar key : keys)
        word = key == u'<' ? eraseKey(word, language) : typeKey(word, key, length, language);
    return word;
}

LanguageInfo korean()
{
    LanguageInfo language;
    language.writing = "Korean";
    return language;
}

LanguageInfo japanese()
{
    LanguageInfo language;
    language.writing = "Japanese";
    language.cycleKey = "*";
    language.cycles = QStringList{"はばぱ", "かが", "つづっ"};
    return language;
}

} // namespace

TEST(WordValidator, MarksEachLetterOnce)
{
    // A letter of the answer is used up by one letter of the guess, and those in place go first:
    // the last E of ERASE takes the only E of CRANE, so the first E gets a minus.
    const struct
    {
        const char *guess, *answer, *marks;
    } cases[] = {
        {"ERASE", "CRANE", "-++-+"}, {"CRANE", "CRANE", "+++++"}, {"ALLEY", "LOYAL", "ooo-o"},
        {"EERIE", "THERE", "o-o-+"}, {"CARER", "CRANE", "+ooo-"}, {"ÄPFEL", "NAGEL", "---++"},
    };
    for (const auto &c : cases)
        EXPECT_EQ(marks(WordValidator::checkLetters(QString(c.guess), QString(c.answer))), c.marks) << c.guess;
}

TEST(WordValidator, TakesOnlyListedWordsOfTheAnswersLength)
{
    const WordList words(QStringList{"crane", "erase", "ÄRGER", "rat", "zebra", "able"});
    EXPECT_TRUE(WordValidator::CheckWord("crane", "CRANE", words).IsCorrect);
    EXPECT_TRUE(WordValidator::CheckWord("ärger", "crane", words).IsValid);
    EXPECT_FALSE(WordValidator::CheckWord("ERASE", "CRANE", words).IsCorrect);
    for (const char *word : {"", "rat", "able", "cran", "craned", "crane erase", "e rat", "zebrb"}) {
        const CheckWordResult result = WordValidator::CheckWord(word, "CRANE", words);
        EXPECT_FALSE(result.IsValid) << word;
        EXPECT_TRUE(result.LetterChecks.isEmpty());
    }
}

TEST(KoreanHelpers, TakesEverySyllableApartAndTogether)
{
    for (ushort code = 0xAC00; code <= 0xD7A3; ++code) {
        const QString jamos = KoreanHelpers::DecomposeHangulCharacter(QChar(code));
        ASSERT_EQ(KoreanHelpers::CombineJamos(jamos), QChar(code));
    }
    EXPECT_EQ(KoreanHelpers::DecomposeHangulCharacter(QChar(u'값')), "ㄱㅏㅄ");
    // A syllable can't begin with a vowel or end in ㄸ; such input gives a null character.
    EXPECT_TRUE(KoreanHelpers::CombineJamos("ㅏㄱ").isNull());
    EXPECT_TRUE(KoreanHelpers::CombineJamos("ㄱㅏㄸ").isNull());
}

TEST(Writing, ComposesKorean)
{
    // A vowel takes the last consonant with it: after 값 the key ㅣ pulls ㅅ over and gives 갑시. With
    // a length of 1 there is no room for another syllable, so the key is dropped and 값 stays.
    // Erasing takes back one key: 나무 becomes 나ㅁ, not 남.
    const struct
    {
        const char *keys;
        int length;
        const char *word;
    } cases[] = {
        {"ㄱ", 2, "ㄱ"},
        {"ㅏ", 2, ""},
        {"ㄱㄴ", 2, "ㄱ"},
        {"ㄱㅗㅏ", 2, "과"},
        {"ㄱㅏㅂㅅ", 2, "값"},
        {"ㄱㅏㅂㅅㅣ", 2, "갑시"},
        {"ㄱㅏㅂㅅㅣ", 1, "값"},
        {"ㅇㅏㄲㅏ", 2, "아까"},
        {"ㄱㅏㄸㅏ", 2, "가따"},
        {"ㄴㅏㅁㅜ<", 2, "나ㅁ"},
        {"ㄴㅏㅁㅜ<<", 2, "나"},
        {"ㄱㅏㅂㅅ<<<<", 2, ""},
        {"ㄱㅗㅏ<", 2, "고"},
        {"ㄴㅏㅁㅜㄱ", 2, "나묵"},
        {"ㄴㅏㅁㅜㄱㅏ", 2, "나묵"},
        {"ㄱㅏㄸㅏㄸ", 2, "가따"},
    };
    for (const auto &c : cases)
        EXPECT_EQ(typed(c.keys, c.length, korean()), c.word) << c.keys;
    // This has two characters, but ㅁ still lacks its vowel.
    EXPECT_FALSE(isComplete("나ㅁ", 2, korean()));
    EXPECT_TRUE(isComplete("나무", 2, korean()));
}

TEST(Writing, ComparesThePartsOfKoreanLetters)
{
    const auto marksOf = [](const QString &guess, const QString &answer) {
        QString text;
        for (const KeyCheck &key : checkKeys(guess, answer, korean()))
            text += key.key + u"+o-."[int(key.check)];
        return text;
    };
    EXPECT_EQ(marksOf("나라", "나무"), "ㄴ+ㅏ+ㄹ-ㅏ-");
    // 과 falls into the three keys ㄱ, ㅗ and ㅏ. The answer has them, but in its other syllable,
    // hence the o.
    EXPECT_EQ(marksOf("무과", "과일"), "ㅁ-ㅜ-ㄱoㅗoㅏo");
    EXPECT_EQ(marksOf("고", "과"), "ㄱ+ㅗ+");
}

TEST(Writing, ChangesTheLastKana)
{
    EXPECT_EQ(typed("は*", 3, japanese()), "ば");
    EXPECT_EQ(typed("かつは***", 3, japanese()), "かつは");
    // Two presses lead from つ over づ to っ. The cycle key replaces the last letter and adds none,
    // so a full word does not stop it.
    EXPECT_EQ(typed("かつ**", 2, japanese()), "かっ") << "also on the last tile";
    EXPECT_EQ(typed("*", 2, japanese()), "");
    // ぱ is reached from the key は by cycling, so that key counts as being in the word.
    EXPECT_TRUE(isKeyInWord("は", "ぱか", japanese()));
    EXPECT_FALSE(isKeyInWord("つ", "ぱか", japanese()));
}

// Every word in the word files must be playable.
TEST(Languages, EveryAnswerCanBeTypedAndIsAccepted)
{
    ASSERT_FALSE(loadLanguages().isEmpty());
    EXPECT_EQ(findLanguage(defaultLanguageName()).languageId, "EN");
    for (const LanguageInfo &language : loadLanguages()) {
        const LanguageWords words = loadLanguageWords(language.languageName);
        QStringList answers = words.endless + words.tutorial;
        for (int length : language.difficulties) {
            EXPECT_GE(words.daily[length].size(), 365) << language.languageName.toStdString() << length;
            answers += words.daily[length];
        }
        EXPECT_FALSE(words.endless.isEmpty());
        EXPECT_FALSE(words.tutorial.isEmpty());

        QStringList keys;
        for (const QStringList &row : language.keyboardTemplate)
            keys += row;
        QStringList letters;
        for (const QString &key : keys)
            letters += lettersOfKey(key, language);
        // Collected rather than asserted one by one, so that a failure names up to 20 words at
        // once.
        QStringList broken;
        for (const QString &answer : answers) {
            // An answer must be among the guesses of its own length. Comparing it with itself
            // merely splits it into keys, each of which the keyboard must be able to give.
            bool good = words.guesses[answer.size()].contains(answer);
            for (const KeyCheck &key : checkKeys(answer, answer, language))
                good = good && letters.contains(key.key);
            if (!good)
                broken.append(answer);
        }
        EXPECT_TRUE(broken.isEmpty()) << language.languageName.toStdString() << ": "
                                      << broken.mid(0, 20).join(' ').toStdString();
    }
}
