/*
 * Runs the game's remote config against a local web server and checks what an answer does to the
 * value of "x", to the joined A/B tests and to what is reported. A test puts an answer on the
 * server, starts the game with open(), and then looks at outcomes, x() and tests(). A second
 * open() in the same test is a new run on the same phone, so its result depends on the new answer,
 * the cached file and the saved preferences together. begin() starts a run without waiting, for
 * tests that must add a listener before the answer arrives.
 */
#include "Engine/Files.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/Core/VGCore.h"
#include "Modules/MMP/VGMMP.h"
#include "Modules/ModulesFixture.h"
#include "Modules/RemoteConfig/VGOVRemoteConfig.h"
#include "Modules/RemoteConfig/VGOVRemoteConfigNetworkAttribution.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"
#include "Platform/Local/LocalAnalytics.h"
#include "Modules/WebServer.h"

using namespace Vantigo;
using Pelmora::Platform::Local::recordedEvents;
using Pelmora::Platform::Local::WebServer;

namespace {

constexpr double Day = 24 * 3600;

// Starts the game with the publisher's server. The game has one remote key, "x", whose default is "none".
class PublisherConfigTest : public ModulesFixture
{
protected:
    void SetUp() override
    {
        ModulesFixture::SetUp();
        // The cached file outlives a restart, so values from an earlier test would otherwise count
        // in this one.
        QFile::remove(Cache::Path());
        // Must equal the SigningKey that begin() gives to the game.
        web.signingKey = "key";
    }

    // Starts the game and waits until it has fetched the values.
    void open(const QByteArray &answer = {})
    {
        // Null and empty differ here: open() leaves the page as the test set it, while open("[]")
        // replaces the body but keeps its status and delay.
        if (!answer.isNull())
            web.pages["/v1/abtests"].body = answer;
        // Cleared before the start, so that the wait below ends with an outcome of this run and
        // not of the previous one.
        outcomes.clear();
        begin();
        EXPECT_TRUE(waitFor([this] { return !outcomes.empty(); }));
    }
    void begin()
    {
        // Comes first because it deletes the modules; the listener below has to be added to those
        // of the new run. No game time passes in begin(), so a test can still add its own
        // listeners afterwards.
        restart();
        VGMainSettings::settings()->SigningKey = QStringLiteral("key");
        VGMainSettings::settings()->ApiAddress = web.address();
        VGRemoteConfigSettings::settings()->CustomDefaultValues = {{"x", "none"}};
        VGOVRemoteConfig::Instance();
        VGRemoteConfig::Callbacks().OnInitialized.add(this, [this](bool success) { outcomes.push_back(success); });
    }

    static QString x() { return VGRemoteConfig::GetStringValue("x"); }
    static QStringList tests()
    {
        QStringList ids;
        for (const VGABTest &test : VGRemoteConfig::CurrentABTests())
            ids.append(test.Id);
        return ids;
    }

    WebServer web;
    std::vector<bool> outcomes; // reported by VGRemoteConfig
};

// A settings node. It also carries "unknown", which the game has no default for, to show that such
// keys are dropped.
QByteArray config(const char *value)
{
    return R"({"type":"CONFIG","name":"c","params":{"x":")" + QByteArray(value) + R"(","unknown":1}})";
}

// An A/B test node that sets "x". `more` goes in before the closing brace, so it must begin with a
// comma: test("1", "red", R"(,"status":"CANCELED")") ends in
// "param_value":"red","status":"CANCELED"}.
QByteArray test(const char *id, const char *value, const char *more = "")
{
    return R"({"type":"ABTEST","name":"t)" + QByteArray(id) + R"(","id":")" + id +
           R"(","param_name":"x","param_value":")" + value + "\"" + more + "}";
}

QByteArray list(const QList<QByteArray> &nodes)
{
    return "[" + nodes.join(',') + "]";
}

TEST_F(PublisherConfigTest, NewValuesApplyAtOnceAndInTheNextRun)
{
    Preferences::instance().setText("dateFirstCo", "03/10/2026 00:30:00"); // in Berlin, so the day before in UTC
    open(list({config("all"), R"({"type":"OTHER","name":"o"})"}));
    EXPECT_EQ(outcomes, std::vector{true});
    EXPECT_EQ(x(), "all");
    EXPECT_FALSE(VGRemoteConfig::FindValue("unknown"));
    // The saved date has the month first: 00:30 on March 10 at UTC+1 is 23:30 on March 9 in UTC.
    EXPECT_EQ(web.requests.last().target, "/v1/abtests/com.pelmora.tessaly?first_opened=2026-03-09");
    // The file maps a node's name to its unchanged text; the node of type OTHER is not stored.
    EXPECT_EQ(QString::fromUtf8(*readFile(Cache::Path())), "{\"c\":" + QString::fromUtf8(config("all")) + "}");

    // When fetching fails, the run reports false but still has the value from the cached file.
    web.pages["/v1/abtests"].status = 500;
    open();
    EXPECT_EQ(outcomes, std::vector{false});
    EXPECT_EQ(x(), "all");

    web.pages["/v1/abtests"].status = 200;
    open("[]"); // the current values stay until the next run
    EXPECT_EQ(x(), "all");
    // The previous answer had already emptied the stored values, so this run starts without node
    // "c" and falls back to the default.
    open("[]");
    EXPECT_EQ(x(), "none");
}

TEST_F(PublisherConfigTest, ATestIsJoinedKeptAndEnded)
{
    open(list({test("1", "blue"), config("all")}));
    EXPECT_EQ(x(), "blue") << "a test counts for more than the settings";
    EXPECT_EQ(tests(), QStringList{"1"});

    wait(6 * Day);
    open(list({test("1", "green")}));
    EXPECT_EQ(x(), "blue") << "it keeps what it was joined with";
    open("[]");
    EXPECT_EQ(tests(), QStringList{"1"}) << "even when the server lists it no more";

    // 6 + 1.1 days is past the end of the test, while 6 days were not.
    wait(1.1 * Day);
    open(list({test("1", "green")}));
    // Open to existing players too, so the session number is no obstacle here; what keeps the
    // player out is having been in the test before.
    open(list({test("1", "green", R"(,"is_new_user_test":false)")}));
    EXPECT_EQ(x(), "none") << "it is over, and nobody joins twice";
}

TEST_F(PublisherConfigTest, TheRulesForJoiningATest)
{
    struct Case
    {
        const char *more;
        bool isFirstSession;
        bool joins;
    };
    // Without is_new_user_test a test takes players in their first session only. A value of false
    // opens it to the others, and so do the text "False" and a text that is neither true nor
    // false. A cancelled test is not joined even in the first session.
    const std::vector<Case> cases{
        {"", true, true},
        {"", false, false},
        {R"(,"is_new_user_test":false)", false, true},
        {R"(,"is_new_user_test":"False")", false, true},
        {R"(,"is_new_user_test":"perhaps")", false, true},
        {R"(,"status":"CANCELED")", true, false},
    };
    int id = 0;
    for (const Case &each : cases) {
        SCOPED_TRACE(each.more);
        QFile::remove(Cache::Path());
        Preferences::instance().setInt("CurrentSessionNumber", each.isFirstSession ? 0 : 4);
        // A fresh id for each case, because the preferences stay and a test that was joined once
        // cannot be joined again.
        open(list({test(QByteArray::number(++id), "blue", each.more)}));
        // `joins` is compared as a number: true means one test, false none.
        EXPECT_EQ(tests().size(), each.joins);
    }
}

TEST_F(PublisherConfigTest, ACancelledTestEndsAtOnce)
{
    // A maturationTime that is not a number does not prevent joining.
    open(list({test("1", "blue", R"(,"maturationTime":"soon")")}));
    // This is no longer the first session, so the second test must admit existing players. Test 1
    // stays although this answer does not list it.
    open(list({test("2", "red", R"(,"is_new_user_test":false)")}));
    EXPECT_EQ(tests(), (QStringList{"1", "2"}));
    open(list({test("1", "blue", R"(,"status":"CANCELED")")}));
    // One more run with an empty list: it neither brings back test 1 nor ends test 2, which was
    // not cancelled.
    open("[]");
    EXPECT_EQ(tests(), QStringList{"2"});
}

TEST_F(PublisherConfigTest, ANodeWithoutAValueDoesNotAffectOthers)
{
    // Node "a" names a parameter but has no value for it. It is skipped, the test after it is
    // still joined, and the fetch counts as a success.
    open(list({R"({"type":"CONFIG","name":"a","param_name":"x"})", test("1", "blue")}));
    EXPECT_EQ(outcomes, std::vector{true});
    EXPECT_EQ(x(), "blue");
}

TEST_F(PublisherConfigTest, ADamagedFileIsReplaced)
{
    // An empty file, JSON that is cut off, an array instead of an object, and null.
    for (const char *damage : {"", "{\"c\":{\"type\"", "[1]", "null"}) {
        SCOPED_TRACE(damage);
        open(list({config("all")}));
        // An assertion, since without the damage the rest of the round would prove nothing.
        ASSERT_TRUE(writeFile(Cache::Path(), damage));
        open(list({config("new")}));
        EXPECT_EQ(outcomes, std::vector{true});
        EXPECT_EQ(x(), "new");
    }
}

TEST_F(PublisherConfigTest, ALateAnswerStillCounts)
{
    // The delay is longer than the game waits, so the run first reports false. When the answer
    // does arrive, true is reported as a second outcome and the value applies in the same run.
    web.pages["/v1/abtests"] = {.body = list({config("late")}), .delay = 8};
    open();
    EXPECT_EQ(outcomes, std::vector{false});
    EXPECT_TRUE(waitFor([this] { return outcomes.size() == 2; }));
    EXPECT_TRUE(outcomes.back());
    EXPECT_EQ(x(), "late");

    // An answer that cannot be parsed counts as a failure and leaves the stored value alone.
    web.pages["/v1/abtests"] = {.body = "{\"broken\"", .delay = 0};
    open();
    EXPECT_EQ(outcomes, std::vector{false});
    EXPECT_EQ(x(), "late");
}

TEST_F(PublisherConfigTest, NothingIsFetchedWhenItIsSwitchedOff)
{
    // The answer switches off the fetching itself. It is stored like other values, so the next run
    // reads the 0 from the file, sends no request and reports success with the stored "x".
    open(list({R"({"type":"CONFIG","name":"c","params":{"x":"kept","VGOrvaneRemoteConfig":0}})"}));
    web.requests.clear();
    open();
    EXPECT_EQ(outcomes, std::vector{true});
    EXPECT_EQ(x(), "kept");
    EXPECT_TRUE(web.requests.isEmpty());
}

TEST_F(PublisherConfigTest, TheAttributionBringsItsOwnTests)
{
    std::vector<bool> fetched;
    web.pages["/v1/abtests"].body = list({test("1", "blue")});
    // Not open(), because the listener below has to be in place before anything is fetched.
    begin();
    VGOVRemoteConfigNetworkAttribution::OnDataFetched().add(this, [&](bool success) { fetched.push_back(success); });
    ASSERT_TRUE(waitFor([this] { return !outcomes.empty(); }));
    recordedEvents().clear();

    web.pages["/v1/abtests"].body = list({test("1", "blue"), test("2", "red")});
    // A new attribution causes another request with the network and campaign added, encoded as a
    // form: "&" becomes %26 and a space becomes "+".
    VGMMP::Callbacks().OnAttributionChanged.raise({.network = "Ads & more", .campaign = "a b"});
    ASSERT_TRUE(waitFor([&] { return fetched.size() == 1; }));
    EXPECT_TRUE(web.requests.last().target.endsWith("&network=Ads+%26+more&campaign=a+b"));
    // Test 1 was joined already, so only test 2 is new, and it goes to the separate list of
    // attributed tests.
    EXPECT_EQ(tests(), QStringList{"1"});
    ASSERT_EQ(VGRemoteConfig::NetworkAttributedABTests().size(), 1);
    EXPECT_EQ(recordedEvents().last().name, "abtest");
    EXPECT_EQ(recordedEvents().last().parameters.value("ua_cohort"), "2");

    web.pages["/v1/abtests"].status = 500;
    VGMMP::Callbacks().OnAttributionChanged.raise({.network = "Organic"});
    ASSERT_TRUE(waitFor([&] { return fetched.size() == 2; }));
    EXPECT_FALSE(fetched.back());
    // The empty campaign is left out of the address.
    EXPECT_TRUE(web.requests.last().target.endsWith("&network=Organic"));
    // The address is built anew for each request; parameters of the earlier one do not pile up.
    EXPECT_EQ(web.requests.last().target.count("first_opened"), 1);

    web.pages["/v1/abtests"].status = 200;
    // No further attribution is raised here, so the third fetch is the module's own retry.
    ASSERT_TRUE(waitFor([&] { return fetched.size() == 3; })) << "what was lost is fetched later";
    EXPECT_TRUE(fetched.back());
}

TEST_F(PublisherConfigTest, TheTestsAreReportedToAnalytics)
{
    CustomFields cohorts;
    web.pages["/v1/abtests"].body = list({test("1", "blue"), test("2", "red")});
    begin();
    VGAnalytics::Callbacks().OnSendDesignEventDictio.add(this,
                                                         [&](const QString &id, const CustomFields &fields, float) {
                                                             if (id == u"RemoteConfigCohort")
                                                                 cohorts = fields;
                                                         });
    ASSERT_TRUE(waitFor([this] { return !outcomes.empty(); }));
    // The fields are numbered from 0 in the order in which the tests were joined.
    EXPECT_EQ(cohorts, (CustomFields{{"cohort_0", "1"}, {"cohort_1", "2"}}));
}

} // namespace
