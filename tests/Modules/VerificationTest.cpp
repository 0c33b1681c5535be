/*
 * Sends events to the publisher through the local web and checks the request, the callback, the
 * analytics event and the log against each other. The fixture collects callback results in
 * outcomes and analytics events in events, and both grow over a whole test, so expected values
 * include earlier sends. The web needs the signing key before the first send.
 */
#include "Engine/Device.h"
#include "Engine/Json.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/Core/VGMainSettings.h"
#include "Modules/MMP/VGAdjust.h"
#include "Modules/MMP/VGOVAdjustVerification.h"
#include "Modules/ModulesFixture.h"
#include "Modules/Tools/VGLTVMeasurement.h"
#include "Platform/Local/LocalAnalytics.h"

using namespace Vantigo;
using Pelmora::Platform::Local::attributionFacts;
using Pelmora::Platform::Local::network;
using Pelmora::Platform::Local::web;

namespace {

class VerificationTest : public ModulesFixture
{
protected:
    void SetUp() override
    {
        ModulesFixture::SetUp();
        Engine::device().uniqueId = "this-phone";
        web().signingKey = VGMainSettings::settings()->SigningKey.toUtf8(); // unsigned requests are refused
        VGAnalytics::Callbacks().OnSendDesignEventSimple.add(
            this, [this](const QString &event, float) { events.append(event); });
    }
    // The attribution facts are global and outlive the fixture. Without this reset, answersIds =
    // false from one test would leave the following tests without ids.
    ~VerificationTest() override { attributionFacts() = {}; }

    // Waits a second after sending, so that the callback has filled outcomes before the test
    // compares it.
    void send(const QString &token)
    {
        VGOVAdjustVerification::SendEvent(token, [this](bool success) { outcomes.push_back(success); });
        wait(1);
    }

    QStringList events;
    std::vector<bool> outcomes;
};

TEST_F(VerificationTest, ThePublisherGetsTheEventAndThePlayersIds)
{
    VGLTVMeasurement::AddRevenue(0.25);
    wait(12);
    send("level_10");
    EXPECT_EQ(outcomes, std::vector{true});
    EXPECT_EQ(events, QStringList{"cpe_post_request:success"});
    const auto sent = Engine::parseJson<VGOVAdjustVerification::Post>(web().requests.last().body);
    ASSERT_TRUE(sent);
    EXPECT_EQ(sent->eventToken, "level_10");
    EXPECT_EQ(sent->ltv, "0.25");
    EXPECT_EQ(sent->adid, "local-id-0");
    EXPECT_EQ(sent->idfa, "this-phone");
    // The clock can pass into the next second between sending and checking, so a difference of 1
    // is accepted.
    EXPECT_LE(std::abs(sent->eventTime.toLongLong() - Engine::utcNow().toUnixSeconds()), 1);

    // The address and the token are each logged once, but the app token, the player's ids and the
    // signature header must appear in no line.
    EXPECT_EQ(linesWith("POST Request sent : curl -v \"https://publisher.test/v1/adjust-events/cpe\""), 1);
    EXPECT_EQ(linesWith("level_10"), 1);
    for (const QString &secret :
         {VGAdjustSettings::settings()->AppToken, QString("local-id-0"), QString("this-phone"), QString("HMAC")})
        EXPECT_EQ(linesWith(secret), 0) << secret.toStdString();

    VGOVAdjustVerification::SendEvent({}); // without a callback
    wait(1);
    EXPECT_TRUE(web().requests.last().body.contains(R"("eventToken":"")"));
    EXPECT_EQ(events.size(), 2);
}

TEST_F(VerificationTest, AFailureIsReportedOnceAndToAnalytics)
{
    // The status and the body of this page come back in the event as "HTTP 400:unknown token".
    web().pages["/v1/adjust-events/cpe"] = {.body = "unknown token", .status = 400};
    send("a");
    network().offline = true;
    send("b");
    EXPECT_EQ(outcomes, (std::vector{false, false}));
    ASSERT_EQ(events.size(), 2);
    EXPECT_EQ(events[0], "cpe_post_request:failure:HTTP 400:unknown token");
    EXPECT_TRUE(events[1].startsWith("cpe_post_request:failure:"));

    network().offline = false;
    attributionFacts().answersIds = false;
    // The requests of the earlier sends must go first, or the check for an empty list would fail
    // because of them.
    web().requests.clear();
    send("c");
    EXPECT_TRUE(web().requests.isEmpty()) << "the publisher could not tell whose event it is";
}

} // namespace
