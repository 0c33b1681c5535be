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

TEST(Assets, AreFoundWithoutTheirFileType)
{
    EXPECT_EQ(assetUrl(QStringLiteral("Icons/UI/home")), u"qrc:/assets/Icons/UI/home.svg");
    EXPECT_EQ(assetUrl(QStringLiteral("Icons/UI/no such icon")), QString());
    EXPECT_TRUE(readAsset(QStringLiteral("Icons/UI/home.svg")).contains("<svg"));
}
