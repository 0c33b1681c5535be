/*
 * Checks that the consent questions end once per start, in the right order, and that the right
 * answer is kept. liveIn() decides where the player seems to be, open() restarts the game with
 * remote values and lets time pass, and then answers() and completions show the result.
 * Preferences survive open(), so consecutive calls act as one player coming back, and tests that
 * need a new player empty the preferences first.
 */
#include "Modules/ModuleTree.h"
#include "Modules/ModulesFixture.h"
#include "Modules/UserConsent/VGGDPRManager.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Local/LocalScreen.h"

using namespace Vantigo;
using Pelmora::Platform::Failure;
using Pelmora::Platform::Local::network;
using Pelmora::Platform::Local::web;

namespace {

class ConsentTest : public ModulesFixture
{
protected:
    void SetUp() override
    {
        ModulesFixture::SetUp();
        web().pages["/v1/abtests"].body = "[]";
        liveIn("US");
    }

    // Makes the reply of the location service, for instance {"countryCode":"US","region":"NY"}.
    // The whole page is replaced, so a delay set on it before is gone as well.
    static void liveIn(const QByteArray &country, const QByteArray &region = "NY")
    {
        web().pages["/json"] = {.body = R"({"countryCode":")" + country + R"(","region":")" + region + "\"}"};
    }

    // Starts the game without a popup for the questions.
    void open(const QHash<QString, int> &remoteValues = {}, double seconds = 12)
    {
        restart();
        completions = 0;
        createModules();
        // The listener and the remote values are set before any time passes, so no completion can
        // be missed and no module starts with other values.
        VGUserConsent::OnComplete().add(this, [this] { ++completions; });
        for (auto value = remoteValues.begin(); value != remoteValues.end(); ++value)
            VGRemoteConfig::OverrideDefaultValue(value.key(), value.value());
        wait(seconds);
    }

    // In the order advertising, statistics, age, which the lists below share.
    static QList<bool> answers()
    {
        const VGGDPRStatus &status = VGUserConsent::GdprStatus();
        return {status.TargetedAdvertisingAccepted, status.AnalyticsAccepted, status.IsAboveAgeLimit};
    }

    // Since the last open(). Anything but 1 after a finished start is an error: 0 leaves the game
    // waiting, and 2 would start what follows twice.
    int completions = 0;
};

// What a player gets who needn't be asked.
const QList<bool> Accepted{true, true, true};
// What a player gets who should have been asked but couldn't be. Statistics stay allowed, which
// sets this apart from a refusal of everything.
const QList<bool> Refused{false, true, false};

TEST_F(ConsentTest, EveryStartReportsThatTheQuestionsAreOver)
{
    using Values = QHash<QString, int>;
    const Values everything{{"VGRemoteConfig", 0}, {"VGUserConsent", 0}, {"VGGDPR", 0},      {"VGCustomGDPR", 0},
                            {"VGGoogleUMP", 0},    {"VGATT", 0},         {"VGNativeATT", 0}, {"VGATTPrePopup", 0}};
    // Each set switches off or reorders another link in the chain of questions, and the last one
    // switches off many at once. A missing link must pass the turn on and not end the chain.
    for (const Values &values :
         {Values{}, Values{{"GdprBeforeAtt", 0}}, Values{{"GdprType", 1}}, Values{{"VGCore", 0}},
          Values{{"VGRemoteConfig", 0}}, Values{{"VGUserConsent", 0}}, Values{{"VGGDPR", 0}},
          Values{{"VGGDPR", 0}, {"GdprBeforeAtt", 0}}, Values{{"VGCustomGDPR", 0}}, Values{{"VGATT", 0}},
          Values{{"VGATTPrePopup", 0}}, Values{{"VGNativeATT", 0}}, everything}) {
        open(values);
        EXPECT_EQ(completions, 1) << qPrintable(values.keys().join(", "));
    }

    // Far longer than open() waits, so for this test the service is silent.
    web().pages["/json"].delay = 1'000;
    open();
    EXPECT_EQ(completions, 1) << "nobody tells where the player is";
    web().pages["/v1/abtests"].delay = 1'000;
    // Two silent services are waited for, which takes longer than the usual 12 seconds.
    open({}, 20);
    EXPECT_EQ(completions, 1) << "no service answers";
    network().offline = true;
    open();
    EXPECT_EQ(completions, 1);
}

TEST_F(ConsentTest, QuestionsComeInTheirOrder)
{
    const auto order = [this] {
        QStringList steps;
        for (const QString &line : log.filter("Initialization started")) {
            // The closing bracket matters: without it "[VG ATT" would also match the lines of "[VG
            // ATTPrePopup]".
            for (const char *step : {"[VG GDPR]", "[VG ATTPrePopup]", "[VG ATT]"}) {
                if (line.contains(step))
                    steps.append(step);
            }
        }
        return steps;
    };
    open();
    EXPECT_EQ(order(), QStringList({"[VG GDPR]", "[VG ATTPrePopup]", "[VG ATT]"}));
    open({{"GdprBeforeAtt", 0}});
    EXPECT_EQ(order(), QStringList({"[VG ATTPrePopup]", "[VG ATT]", "[VG GDPR]"}));
}

TEST_F(ConsentTest, AnAnswerHoldsUntilThePlayerChangesIt)
{
    network().offline = true;
    open();
    EXPECT_EQ(answers(), Accepted);
    network().offline = false;

    VGGDPRManager::Instance().UpdateConsent({false, false, true});
    // Left alone, the US would give Accepted and Norway Refused, both with statistics allowed.
    // Three times false therefore shows that the stored answer wins over the place.
    for (const char *country : {"US", "NO", ""}) {
        liveIn(country);
        open();
        EXPECT_EQ(answers(), QList<bool>({false, false, false})) << country;
    }
    network().offline = true;
    open();
    EXPECT_EQ(answers(), QList<bool>({false, false, false})) << "offline";
    EXPECT_FALSE(VGUserConsent::HasFullConsent());
}

TEST_F(ConsentTest, OnlyThePlayerCanWithdrawARefusalOfStatistics)
{
    for (const auto &[country, type] : {std::pair("US", 0), std::pair("", 0), std::pair("DE", 0), std::pair("US", 2)}) {
        Engine::Preferences::instance().removeAll();
        restart();
        // Set before open(), whose restart means that the refusal has to come back from the
        // preferences.
        VGGDPRManager::Instance().SetAnalyticsAccepted(false);
        liveIn(country);
        network().failNext("Consent.update", {Failure::Kind::Service, "broken"});
        open({{"GdprType", type}});
        EXPECT_FALSE(VGUserConsent::GdprStatus().AnalyticsAccepted) << country << type;
    }
}

// There is no popup to ask the player in this test.
TEST_F(ConsentTest, APlayerWhoCannotBeAskedHasNotAgreed)
{
    // The region matters within the US, where California must be asked and New York needn't be.
    // Switzerland isn't asked either, and "fr" in small letters isn't taken for a country where
    // one must ask.
    for (const auto &[country, region, mustBeAsked] :
         {std::tuple("DE", "BE", true), std::tuple("GB", "", true), std::tuple("US", "CA", true),
          std::tuple("US", "NY", false), std::tuple("CH", "", false), std::tuple("fr", "", false)}) {
        Engine::Preferences::instance().removeAll();
        liveIn(country, region);
        open();
        EXPECT_EQ(answers(), mustBeAsked ? Refused : Accepted) << country << region;
        EXPECT_EQ(VGUserConsent::Location().countryCode, country);
        EXPECT_EQ(completions, 1);
    }
    // Being in the EEA by this function and having to be asked are different things: Switzerland
    // and California give opposite results in the two checks.
    EXPECT_TRUE(LocalisationUtils::isEEA({"CH", ""}));
    EXPECT_FALSE(LocalisationUtils::isEEA({"US", "CA"}));
}

// The platform remembers that the player has allowed everything, and doesn't ask again.
TEST_F(ConsentTest, OnlyARefusalThatNobodyChoseGivesWayToAnOlderConsent)
{
    connect(&Pelmora::Platform::Local::Screen::instance(), &Pelmora::Platform::Local::Screen::consentAsked, this,
            [](const std::function<void(bool)> &reply) { reply(true); });
    open({{"GdprType", 2}});
    EXPECT_EQ(answers(), Accepted);

    Preferences::instance().removeAll();
    // The first start gets no answer from the platform and falls back to a refusal that the player
    // didn't choose. On the next start the platform answers, and its consent replaces that
    // refusal.
    network().failNext("Consent.update", {Failure::Kind::Service, "broken"});
    open({{"GdprType", 2}});
    EXPECT_EQ(answers(), Refused);
    open({{"GdprType", 2}});
    EXPECT_EQ(answers(), Accepted);

    // With no record of who refused, the refusal counts as the player's own and holds against the
    // consent of the platform.
    Preferences::instance().removeAll();
    Preferences::instance().setInt("isGdrpAnswered", 1); // as saved by earlier versions, which didn't tell who refused
    Preferences::instance().setInt("hasGdprConsent", 0);
    open({{"GdprType", 2}});
    EXPECT_EQ(answers(), Refused);
}

TEST_F(ConsentTest, TheConsentPlatformAsksInPlaceOfThePopup)
{
    // Keeps the reply of the open form, so the test decides when the player answers.
    std::function<void(bool)> answer;
    int asked = 0;
    connect(&Pelmora::Platform::Local::Screen::instance(), &Pelmora::Platform::Local::Screen::consentAsked, this,
            [&](const std::function<void(bool)> &reply) {
                answer = reply;
                ++asked;
            });
    network().failNext("Consent.update", {Failure::Kind::Service, "broken"});
    open({{"GdprType", 2}});
    EXPECT_EQ(answers(), Refused);
    EXPECT_EQ(completions, 1);

    // 60 seconds is well beyond the time a silent service gets, so this shows that an open form
    // has no such limit.
    open({{"GdprType", 2}}, 60);
    ASSERT_EQ(asked, 1);
    EXPECT_EQ(completions, 0) << "a player may take all the time there is";
    answer(true);
    wait(1);
    EXPECT_EQ(completions, 1);
    EXPECT_EQ(answers(), Accepted) << "consent after a refusal counts";
    EXPECT_EQ(VGUserConsent::ConsentString(), "all");

    // The form shown now is already loaded, so the failure hits the one fetched after the answer.
    network().failNext("Consent.loadForm", {Failure::Kind::Service, "broken"});
    VGUserConsent::ShowGDPR();
    wait(1);
    ASSERT_EQ(asked, 2);
    answer(true); // after this answer, the next form can't be loaded
    wait(1);
    int excuses = 0;
    VGUserConsent::OnUnavailable().add(this, [&] { ++excuses; });
    // With no form in stock and no network to fetch one, the request must end in OnUnavailable.
    network().offline = true;
    VGUserConsent::ShowGDPR();
    wait(1);
    EXPECT_EQ(excuses, 1) << "the player is not left without an answer";
    EXPECT_EQ(answers(), Accepted) << "a look that fails takes no consent away";
    network().offline = false;
    VGUserConsent::ShowGDPR();
    wait(1);
    ASSERT_EQ(asked, 3) << "the button works again";
    EXPECT_EQ(excuses, 1);
    answer(false);
    wait(1);
    // A refusal on the form takes back the advertising alone. The last value stays true, unlike in
    // Refused.
    EXPECT_EQ(answers(), QList<bool>({false, true, true}));

    // Here the platform itself gives no answer, so the start must go on after a while and not
    // claim full consent.
    network().latency = 1'000;
    open({{"GdprType", 2}}, 30);
    EXPECT_EQ(completions, 1) << "a platform that hangs";
    EXPECT_FALSE(VGUserConsent::HasFullConsent());
}

} // namespace
