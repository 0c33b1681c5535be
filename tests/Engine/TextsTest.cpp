#include "Engine/Texts.h"

#include "Engine/Json.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Texts, FallBackToEnglish)
{
    const char *table = R"({"play":{"EN":"Play","FR":"Jouer"},"new":{"FR":null,"EN":"New"},"odd":{"DE":"Seltsam"}})";
    QHash<QString, QString> texts;
    ASSERT_TRUE(readTextTable(table, QStringLiteral("FR"), texts));
    EXPECT_EQ(texts.value(QStringLiteral("play")), u"Jouer");
    EXPECT_EQ(texts.value(QStringLiteral("new")), u"New");
    EXPECT_EQ(texts.value(QStringLiteral("odd")), QString());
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
    for (const Case &each : std::initializer_list<Case>{
             {"EN", "%n% %n|point|points% more", {0, 1, 2}, {"0 points more", "1 point more", "2 points more"}},
             {"FR", "%n% %n|mot|mots%", {0, 1, 2}, {"0 mot", "1 mot", "2 mots"}},
             {"RU",
              "%n% %n|очко|очка|очков%",
              {0, 1, 3, 5, 11, 12, 21, 24, 111, 1002},
              {"0 очков", "1 очко", "3 очка", "5 очков", "11 очков", "12 очков", "21 очко", "24 очка", "111 очков",
               "1002 очка"}},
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

TEST(Assets, AreFoundWithoutTheirFileType)
{
    EXPECT_EQ(assetUrl(QStringLiteral("Icons/UI/home")), u"qrc:/assets/Icons/UI/home.svg");
    EXPECT_EQ(assetUrl(QStringLiteral("Icons/UI/no such icon")), QString());
    EXPECT_TRUE(readAsset(QStringLiteral("Icons/UI/home.svg")).contains("<svg"));
}
