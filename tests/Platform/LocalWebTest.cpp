/*
 * Checks which page of the local web answers a request, with which status and after how long. A
 * test fills the global web with pages, then ask sends a request as a task and moves the frame
 * loop on. The task writes the answer and its duration into the caller's Result.
 */
#include "Platform/Local/LocalWeb.h"
#include "Platform/LocalServicesFixture.h"

using namespace Pelmora::Platform;

namespace {

class LocalWebTest : public LocalServicesFixture
{
protected:
    struct Result
    {
        HttpAnswer answer;
        double seconds = 0;
    };
    static Engine::Task<> ask(HttpRequest request, Result *result)
    {
        const double began = Engine::FrameLoop::instance().realTime();
        result->answer = co_await services().http->send(std::move(request));
        result->seconds = Engine::FrameLoop::instance().realTime() - began;
    }
    Result ask(const QString &path)
    {
        Result result;
        Engine::startTask(this, ask({.url = "https://any.test" + path, .longestWait = 5}, &result));
        // Sixty seconds cover both the 5-second limit and the 40-second delay of the hung page, so
        // the measured time shows which of them ended the request.
        Engine::FrameLoop::instance().advance(60);
        return result;
    }
};

TEST_F(LocalWebTest, AnswersAsTheWebDoes)
{
    Local::web() = {};
    Local::web().pages["/page/slow"] = {.body = "late", .delay = 3};
    Local::web().pages["/page/hung"] = {.delay = 40};
    // Also answers for /page/other, which has no entry of its own, while /page/slow keeps its own
    // answer.
    Local::web().pages["/page"] = {.body = "sorry", .status = 503};

    EXPECT_EQ(ask("/page/slow?x=1").answer.body, "late");
    EXPECT_EQ(ask("/page/other").answer.status, 503);
    EXPECT_EQ(ask("/page/other").answer.body, "sorry");
    // An answer with status 503 counts as false even though it has a body.
    EXPECT_FALSE(ask("/page/other").answer);

    const Result hung = ask("/page/hung");
    EXPECT_FALSE(hung.answer);
    EXPECT_EQ(hung.answer.status, 0);
    EXPECT_NEAR(hung.seconds, 5, 0.1);

    Local::network().offline = true;
    EXPECT_EQ(ask("/page/slow").answer.status, 0);
    Local::web() = {};
}

} // namespace
