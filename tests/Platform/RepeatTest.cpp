/*
 * Checks how failed requests are sent again, by making the local network lose or refuse answers
 * and counting what was sent. lose or failNext prepares the failures, outcomeOf runs one request
 * for a given time, and requests tells how many were sent in that run. The tests pass ask as a
 * function rather than a finished task, so that a new request can be made for each attempt.
 */
#include "LocalServicesFixture.h"
#include "Platform/CloudSuite.h"
#include "Platform/Repeat.h"

using namespace Pelmora;
using namespace Pelmora::Platform;
using Local::Manners;
using Kind = Failure::Kind;

namespace {

Task<Answer<>> ask()
{
    return services().cloud->initialize();
}

class RepeatTest : public LocalServicesFixture
{
protected:
    // Returns the kind of failure, or nothing if there is no answer yet.
    std::optional<Kind> outcomeOf(Task<Answer<>> request, double seconds)
    {
        // Makes requests() count this run alone; failures prepared but not yet used stay for the
        // next run.
        Local::network().requests.clear();
        std::optional<Answer<>> answer;
        startTask(this, keep(std::move(request), &answer));
        FrameLoop::instance().advance(seconds);
        stopTasks(this);
        // Kind::None means success, whereas nullopt means that the time ran out first.
        return answer ? std::optional(answer->failure.kind) : std::nullopt;
    }
    qsizetype requests() const { return Local::network().requests.size(); }
    void lose(int answers, Manners manners = Manners::Unheard)
    {
        for (int i = 0; i < answers; ++i)
            Local::network().beRude("CloudSuite.initialize", manners);
    }
};

} // namespace

TEST_F(RepeatTest, LostAnswersAreAskedForAgainButNoRefusals)
{
    lose(2);
    EXPECT_EQ(outcomeOf(repeated(ask), 10), Kind::None);
    // Two lost answers and the one that arrived.
    EXPECT_EQ(requests(), 3);

    lose(1, Manners::Silent);
    EXPECT_EQ(outcomeOf(repeated(ask), 80), Kind::None) << "the service never answers the first request";

    for (const Kind refusal : {Kind::Validation, Kind::RateLimit, Kind::Service, Kind::Unexpected}) {
        Local::network().failNext("CloudSuite.initialize", {refusal, "no"});
        EXPECT_EQ(outcomeOf(untilAnswered(ask), 60), refusal);
        EXPECT_EQ(requests(), 1);
    }
}

TEST_F(RepeatTest, OnlySomeRequestsAreRepeatedForAsLongAsTheGameIsOpen)
{
    // repeated gives up after three requests and so uses up three of the seven losses. The other
    // four meet untilAnswered, whose fifth request succeeds.
    lose(7);
    EXPECT_EQ(outcomeOf(repeated(ask), 600), Kind::Network);
    EXPECT_EQ(requests(), 3);
    EXPECT_EQ(outcomeOf(untilAnswered(ask), 60), Kind::None);
    EXPECT_EQ(requests(), 5);

    Local::network().offline = true;
    EXPECT_EQ(outcomeOf(untilAnswered(ask), 3600), std::nullopt);
    EXPECT_EQ(requests(), 3) << "offline, nothing is sent again";
}

TEST_F(RepeatTest, AfterSomeMinutesWithoutAnAnswerOneRequestAMinuteIsEnough)
{
    constexpr double Minute = 60, Hour = 3600;
    Local::network().mood = [](const QString &) { return Manners::Unheard; };
    EXPECT_EQ(outcomeOf(untilAnswered(ask), 5 * Minute), std::nullopt);
    EXPECT_GE(requests(), 60) << "the player may be waiting";
    EXPECT_EQ(outcomeOf(untilAnswered(ask), Hour), std::nullopt);
    // If the first five minutes again take at least 60 requests, at most 60 remain for the other
    // 55 minutes.
    EXPECT_LE(requests(), 120);
}
