/*
 * Checks how texts are chosen, filled and prepared for display: the fallback to English, the word
 * form that goes with a number, the invisible characters that steer line breaks, and the lookup of
 * assets. withGoodBreaks() and inOneLine() add such characters, and plainText() takes them out
 * again. fill() uses the language of the shared Texts instance, so the test that changes it sets
 * it back to EN at its end.
 */
#include "Engine/Texts.h"

#include "Engine/Json.h"
#include "Engine/LineBreaks.h"

#include <gtest/gtest.h>

#include <QTextLayout>

using namespace Engine;

TEST(Texts, FallBackToEnglish)
{
    // The three entries are a text in French, a null that falls back to English, and one with
    // neither language, which yields an empty string.
    const char *table = R"({"play":{"EN":"Play","FR":"Jouer"},"new":{"FR":null,"EN":"New"},"odd":{"DE":"Seltsam"}})";
    QHash<QString, QString> texts;
    ASSERT_TRUE(readTextTable(table, QStringLiteral("FR"), texts));
    EXPECT_EQ(texts.value(QStringLiteral("play")), u"Jouer");
    EXPECT_EQ(texts.value(QStringLiteral("new")), u"New");
    EXPECT_EQ(texts.value(QStringLiteral("odd")), QString());
    // An entry must be an object with languages as its keys, so a bare string makes the whole
    // table fail.
    EXPECT_FALSE(readTextTable(R"({"play":"Play"})", QStringLiteral("FR"), texts));
}

TEST(Texts, WordsGoWithTheirNumbers)
{
    struct Case
    {
        const char *language;
        const char *text;
        QList<int> numbers;
        QStringList expected;
    };
    // The forms between the bars are chosen by the number. French uses the first for 0 as well as
    // 1. Russian goes by the last digits, so 21 takes the form of 1 but 11 does not, and 1002
    // takes that of 2. In Arabic, a is for 1, b for 2, c for numbers ending in 03 to 10, and d for
    // the rest, such as 0, 11 and 100. A placeholder without its closing percent sign stays as it
    // is.
    for (const Case &each : std::initializer_list<Case>{
             {"EN", "%n% %n|point|points% more", {0, 1, 2}, {"0 points more", "1 point more", "2 points more"}},
             {"FR", "%n% %n|mot|mots%", {0, 1, 2}, {"0 mot", "1 mot", "2 mots"}},
             {"RU",
              "%n% %n|очко|очка|очков%",
              {0, 1, 3, 5, 11, 12, 21, 24, 111, 1002},
              {"0 очков", "1 очко", "3 очка", "5 очков", "11 очков", "12 очков", "21 очко", "24 очка", "111 очков",
               "1\u00A0002 очка"}},
             {"AR", "%n|a|b|c|d%", {0, 1, 2, 3, 10, 11, 100, 103}, {"d", "a", "b", "c", "c", "d", "d", "c"}},
             {"KO", "%n%점", {1, 5}, {"1점", "5점"}},
             {"EN", "%other% %n|unfinished", {1}, {"%other% %n|unfinished"}},
         }) {
        Texts::instance().setLanguage(QString::fromLatin1(each.language));
        QStringList filled;
        for (const int number : each.numbers)
            filled.append(fill(QString::fromUtf8(each.text), "n", number));
        EXPECT_EQ(filled, each.expected) << each.language;
    }
    Texts::instance().setLanguage(QStringLiteral("EN"));
}

TEST(Texts, BreakBetweenPhrases)
{
    struct Case
    {
        const char *language;
        const char *phrases;
    };
    // A bar marks a place where a line may break. The bars are removed before the text goes in, so
    // the function has to find these places itself.
    for (const Case &each : std::initializer_list<Case>{
             {"JA", "回数を|増やして、|ことばを|見つけよう。"},
             {"JA", "その|場所に|入れ替えます。"},
             {"JA", "%count%個の|お願いを|受け取る"},
             {"JA", "今日の|ことば・|レベルを|%X%回終える"},
             {"JA", "すべて|開きますか"}, // "か" is never alone on a line
             {"KO", "%X%개 |찾아보세요."},
             {"EN", "Find the word"},
         }) {
        const QString phrases = QString::fromUtf8(each.phrases);
        QString glued = withGoodBreaks(QString(phrases).remove(u'|'), QString::fromLatin1(each.language));
        EXPECT_EQ(plainText(glued), QString(phrases).remove(u'|'));
        QString expected;
        for (const QString &phrase : phrases.split(u'|')) {
            // The first letter of a phrase gets no joiner before it, so a line can start there. A
            // placeholder counts as one letter: for "%count%個の" this is 7, and joiners go before 個
            // and の.
            const qsizetype word = phrase.startsWith(u'%') ? phrase.indexOf(u'%', 1) + 1 : 1;
            expected += phrase.left(word);
            for (const QChar letter : phrase.mid(word))
                expected += each.language == QByteArray("EN") || letter == u' ' ? QString(letter)
                                                                                : QChar(0x2060) + QString(letter);
        }
        EXPECT_EQ(glued, expected) << each.phrases;
    }
}

TEST(Texts, EndInMoreThanAShortWord)
{
    EXPECT_EQ(withGoodBreaks(QStringLiteral("Get more guesses, and find out what the word is."), QStringLiteral("EN")),
              QStringLiteral("Get more guesses, and find out what the\u00A0word\u00A0is."));
    EXPECT_EQ(withGoodBreaks(QStringLiteral("What is it?"), QStringLiteral("EN")), u"What is it?");
}

TEST(Texts, KeepTimesInOneLine)
{
    for (const QString &time : {QStringLiteral("3h 59m"), QStringLiteral("3時間 59分")}) {
        QTextLayout lines(inOneLine(time), QFont());
        lines.beginLayout();
        // A width of 1 makes the line break at the first place where it may. If the line still
        // holds the whole text, there is no such place.
        lines.createLine().setLineWidth(1);
        lines.endLayout();
        EXPECT_EQ(lines.lineAt(0).textLength(), lines.text().size()) << time.toStdString();
        EXPECT_EQ(plainText(lines.text()), time);
    }
}

TEST(Assets, AreFoundWithoutTheirFileType)
{
    EXPECT_EQ(assetUrl(QStringLiteral("Icons/UI/home")), u"qrc:/assets/Icons/UI/home.svg");
    EXPECT_EQ(assetUrl(QStringLiteral("Icons/UI/no such icon")), QString());
    EXPECT_TRUE(readAsset(QStringLiteral("Icons/UI/home.svg")).contains("<svg"));
}
