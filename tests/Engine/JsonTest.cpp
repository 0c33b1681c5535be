/*
 * Checks that values survive the way to JSON and back, in the exact text that is written and in
 * the looser forms that are accepted, and that broken texts are refused with a reason. The types
 * below tell their fields to reader and writer through FIELDS or visitFields(), in the order in
 * which they are written. The last test covers OrderedMap, which keeps the members of JSON objects
 * in order.
 */
#include "Engine/Json.h"

#include "Engine/DateTime.h"
#include "Engine/Device.h"

#include <QObject>
#include <QVariantMap>

#include <gtest/gtest.h>

#include <limits>

using namespace Engine;

namespace JsonTestTypes {
// Q_NAMESPACE and Q_ENUM_NS make the names of Hint known at run time, which keys such as
// "RevealLetter" need; the moc file included at the end holds them.
Q_NAMESPACE

enum class Hint { RevealKeyboard, RevealLetter = 5 };
Q_ENUM_NS(Hint)

struct Wallet
{
    QString currency;
    qint64 balance = 7;
    FIELDS(currency, balance)
    bool operator==(const Wallet &) const = default;
};

// Some defaults differ from zero or empty, so that a field that was left alone can be told from
// one that was cleared.
struct Player
{
    int level = 1;
    float volume = 0.8f;
    double ratio = 0;
    quint64 seed = 0;
    bool muted = false;
    QString name;
    Hint hint = Hint::RevealLetter;
    DateTime lastPlay;
    std::vector<QString> words{QStringLiteral("start")};
    OrderedMap<Hint, int> used;
    OrderedMap<int, std::vector<int>> rounds;
    OrderedMap<DateTime, bool> days;
    std::shared_ptr<Wallet> wallet;
    std::optional<int> best;
    RawJson extra;
    FIELDS(level, volume, ratio, seed, muted, name, hint, lastPlay, words, used, rounds, days, wallet, best, extra)
};

// The fields of the base come first. The name of the last one is passed by hand, as class is a
// keyword and can't name a member.
struct Champion : Wallet
{
    int classId = 0;
    template<typename Visitor>
    void visitFields(Visitor &&visit)
    {
        Wallet::visitFields(visit);
        visit("class", classId);
    }
};

// Can be nested to any depth, for the test of overly deep texts.
struct Chain
{
    std::shared_ptr<Chain> next;
    FIELDS(next)
};

} // namespace JsonTestTypes

using namespace JsonTestTypes;

namespace {

std::string errorOf(QByteArrayView text)
{
    Player player;
    return readJson(text, player).error.toStdString();
}

} // namespace

TEST(Json, WritesFieldsInTheirOrderAndForm)
{
    EXPECT_EQ(toJson(Player{}), R"({"level":1,"volume":0.8,"ratio":0.0,"seed":0,"muted":false,"name":null,"hint":5,)"
                                R"("lastPlay":"0001-01-01T00:00:00","words":["start"],"used":{},"rounds":{},"days":{},)"
                                R"("wallet":null,"best":null,"extra":null})");

    Player player;
    // This value, 18446744073709551615, has no exact double, so it must be written and read as an
    // integer.
    player.seed = std::numeric_limits<quint64>::max();
    player.name = QStringLiteral("");
    player.words = {};
    // The larger value comes first, to show that keys are sorted neither by number nor by name.
    player.used = {{Hint::RevealLetter, 2}, {Hint::RevealKeyboard, 1}};
    player.rounds = {{-3, {1, 2}}, {0, {}}};
    player.days = {{DateTime(2026, 1, 2), true}};
    player.wallet = std::make_shared<Wallet>(Wallet{QStringLiteral("GEM"), std::numeric_limits<qint64>::min()});
    player.best = 3;
    player.extra.text = "[1]";
    const QByteArray text = toJson(player);
    EXPECT_EQ(text,
              R"({"level":1,"volume":0.8,"ratio":0.0,"seed":18446744073709551615,"muted":false,"name":"","hint":5,)"
              R"("lastPlay":"0001-01-01T00:00:00","words":[],"used":{"RevealLetter":2,"RevealKeyboard":1},)"
              R"("rounds":{"-3":[1,2],"0":[]},"days":{"2026-01-02T00:00:00":true},)"
              R"("wallet":{"currency":"GEM","balance":-9223372036854775808},"best":3,"extra":[1]})");

    const std::optional<Player> read = parseJson<Player>(text);
    ASSERT_TRUE(read);
    EXPECT_EQ(toJson(*read), text);
    EXPECT_EQ(toJson(Champion{{}, 4}), R"({"currency":null,"balance":7,"class":4})");
}

TEST(Json, KeepsTheDefaultsOfMissingMembers)
{
    Player player;
    player.wallet = std::make_shared<Wallet>(Wallet{QStringLiteral("GEM"), 1});
    // The unknown member has to be skipped despite the brace inside its string. The wallet that
    // exists is filled in place, so its currency stays.
    ASSERT_TRUE(readJson(R"( {"unknown" : [{"a":[]}, "}"], "level" : 4, "wallet":{"balance":2}} )", player));
    EXPECT_EQ(player.level, 4);
    EXPECT_EQ(player.volume, 0.8f);
    EXPECT_EQ(player.words.size(), 1u);
    EXPECT_EQ(*player.wallet, (Wallet{QStringLiteral("GEM"), 2}));

    // A null leaves numbers and enums as they are, but empties lists and pointers.
    ASSERT_TRUE(readJson(R"({"level":null,"words":null,"wallet":null,"hint":null,"lastPlay":null})", player));
    EXPECT_EQ(player.level, 4);
    EXPECT_EQ(player.hint, Hint::RevealLetter);
    EXPECT_TRUE(player.words.empty());
    EXPECT_FALSE(player.wallet);
}

TEST(Json, TakesTheFormsThatServersSend)
{
    // A byte order mark starts the text. Quoted numbers, 5.0 for an integer, 1 for a bool and a
    // number for a text are accepted; the upper-case names match because of ignoreCase.
    const std::optional<Player> player = parseJson<Player>(
        "\xef\xbb\xbf"
        R"({"LEVEL":"12","volume":"0.5","ratio":1e2,"seed":5.0,"Muted":1,"name":17,"hint":"RevealKeyboard","best":""})",
        {.ignoreCase = true});
    ASSERT_TRUE(player);
    EXPECT_EQ(player->level, 12);
    EXPECT_EQ(player->volume, 0.5f);
    EXPECT_EQ(player->ratio, 100);
    EXPECT_EQ(player->seed, 5u);
    EXPECT_TRUE(player->muted);
    EXPECT_EQ(player->name, u"17");
    EXPECT_EQ(player->hint, Hint::RevealKeyboard);
    // Without ignoreCase, LEVEL is an unknown member and level keeps its default.
    EXPECT_EQ(parseJson<Player>(R"({"LEVEL":12})")->level, 1);
}

TEST(Json, CarriesEveryTextUnharmed)
{
    const char16_t *cases[] = {
        u"",
        u"plain",
        u"\"quoted\" \\ and / \b\f\n\r\t \u0001\u001f\u007f",
        u"long enough for eight at once\n",
        u"ÄÖÜ",
        u"한국어 かな العربية",
        u"Emoji \U0001F600 and more",
        u"quote after \U0001F600\"",
    };
    for (const char16_t *text : cases) {
        const QString value = QString::fromUtf16(text);
        const QByteArray json = toJson(value);
        EXPECT_TRUE(json.isValidUtf8());
        EXPECT_EQ(parseJson<QString>(json), value) << json.constData();
        // An empty text must not come back as a null one, which is written differently.
        EXPECT_FALSE(parseJson<QString>(json)->isNull());
        const OrderedMap<QString, int> map{{value, 1}};
        EXPECT_EQ((parseJson<OrderedMap<QString, int>>(toJson(map))), map);
    }
    EXPECT_EQ(parseJson<QString>(R"("\u00e9\ud83d\ude00\/")"), QStringLiteral("é\U0001F600/"));
    EXPECT_EQ(parseJson<QString>(R"("\ud83d!")"), QStringLiteral("\uFFFD!"));
    EXPECT_TRUE(toJson(QString(QChar(0xd83d))).isValidUtf8()); // a name that was cut in the middle of an emoji
}

TEST(Json, CarriesEveryNumberExactly)
{
    // Among these are the smallest positive and the largest float; each must be written with
    // enough digits to come back unchanged.
    for (const float value : {0.1f, 16777216.f, 1e-45f, 3.4028235e38f, -0.0f, 1.f / 3})
        EXPECT_EQ(parseJson<float>(toJson(value)), value) << toJson(value).constData();
    for (const double value : {0.1, 1e300, 5e-324, 1.0 / 3})
        EXPECT_EQ(parseJson<double>(toJson(value)), value) << toJson(value).constData();
    EXPECT_EQ(toJson(std::numeric_limits<float>::infinity()), "null");
    EXPECT_EQ(parseJson<float>("1e-99"), 0);
    EXPECT_EQ(parseJson<qint64>("9223372036854775807"), std::numeric_limits<qint64>::max());

    // A number that is too large is an error, while one too small, as above, becomes 0. The others
    // aren't numbers in JSON, and quotes don't make them any.
    for (const char *text : {"1e999", "-", "01", "1.", ".5", "1e", "+1", "0x10", "nan", "\"inf\"", "\"--\"", "\"-\""})
        EXPECT_FALSE(parseJson<double>(text)) << text;
    for (const char *text : {"2147483648", "1.5", "99999999999999999999", "1e10", "true", "[]"})
        EXPECT_FALSE(parseJson<int>(text)) << text;
    EXPECT_FALSE(parseJson<quint64>("-1"));
    EXPECT_FALSE(parseJson<quint8>("256"));
}

TEST(Json, SaysWhatIsWrongAndWhere)
{
    // Column 24 is the opening quote of "many", counted from 1 after the line break.
    EXPECT_EQ(errorOf("{\n \"wallet\": {\"balance\": \"many\"}}"),
              "expected a number at line 2, column 24 (wallet.balance)");
    EXPECT_EQ(errorOf("{} {}"), "expected nothing more at line 1, column 4");
    EXPECT_EQ(errorOf(""), "expected an object at line 1, column 1");
}

TEST(Json, SurvivesBrokenTexts)
{
    // Unknown members are skipped but still checked: the "x" with half a UTF-8 character must fail
    // as well.
    const char *cases[] = {
        "[]",
        "{",
        "{\"level\"}",
        "{\"level\":}",
        "{\"level\":1,}",
        "{level:1}",
        "{\"name\":\"a\nb\"}",
        "{\"name\":\"\\x\"}",
        "{\"name\":\"\\u12g4\"}",
        "{\"name\":\"\xff\"}",
        "{\"x\":\"\xc3\"}",
        "{\"lastPlay\":\"soon\"}",
        "{\"hint\":\"Fly\"}",
        "{\"used\":{\"Fly\":1}}",
        "{\"rounds\":{\"x\":[]}}",
        "{\"rounds\":{\"99999999999\":[]}}",
        "{\"days\":{\"x\":true}}",
        "{\"words\":[\"a\" \"b\"]}",
        "{\"words\":[\"a\",]}",
        "{\"extra\":tru}",
        "nulll",
    };
    for (const char *text : cases)
        EXPECT_FALSE(errorOf(text).empty()) << text;

    const QByteArray whole =
        R"({"name":"\u00e9\n","used":{"RevealLetter":-1.0e0},"extra":[true,null,{"a":"b"}],"best":1})";
    ASSERT_EQ(errorOf(whole), "");
    // Each shorter piece lacks at least the closing brace, so none may be accepted, wherever the
    // cut falls.
    for (qsizetype length = 0; length < whole.size(); ++length) {
        // An exact copy, so that the sanitizer notices reads beyond its end.
        const std::unique_ptr<char[]> exact(new char[size_t(length)]);
        std::copy_n(whole.begin(), length, exact.get());
        EXPECT_FALSE(errorOf(QByteArrayView(exact.get(), length)).empty()) << length;
    }

    // Must be refused without overflowing the stack, which a reader that calls itself for each of
    // 100,000 levels could do.
    const QByteArray deep = QByteArray("{\"next\":").repeated(100'000);
    EXPECT_FALSE(parseJson<Chain>(deep));
    EXPECT_FALSE(parseJson<RawJson>(QByteArray(100'000, '[')));
}

TEST(Json, WritesLooseValues)
{
    // QVariantMap sorts by key, hence the order below; the invalid QVariant becomes null.
    const QVariantMap values{{QStringLiteral("count"), 3},
                             {QStringLiteral("list"), QVariantList{1.5, QStringLiteral("a"), QVariant()}},
                             {QStringLiteral("on"), true}};
    EXPECT_EQ(toJson(values), R"({"count":3,"list":[1.5,"a",null],"on":true})");
}

TEST(OrderedMap, KeepsTheOrderThroughChanges)
{
    OrderedMap<int, int> map;
    for (int key = 40; key > 0; --key) // more keys than are searched without an index
        map.insert(key, key);
    // Replaces the value without moving the key, whereas 40, removed and set again, goes to the
    // end.
    map.insert(30, -1);
    EXPECT_TRUE(map.remove(40));
    EXPECT_FALSE(map.remove(40));
    map[40] = 5;
    EXPECT_EQ(map.size(), 40);
    EXPECT_EQ(map.begin()->first, 39);
    EXPECT_EQ(map.value(30), -1);
    EXPECT_EQ(map.keys().back(), 40);
    EXPECT_EQ(map.value(41, 9), 9);
}

#include "JsonTest.moc"
