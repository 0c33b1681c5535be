/*
 * Simulates the trip to a service: a request is noted, waits for its latency, and then succeeds or
 * fails as the tests have arranged. The short request() picks the Manners, leaves the trip to the
 * long one and passes the answer through heard(). All callers share one Network, so a queued
 * failure waits there until a request with its name comes.
 */
#include "Platform/Local/LocalNetwork.h"

#include "Engine/FrameLoop.h"

namespace Pelmora::Platform::Local {

double usualLatency()
{
    // Read at the first call and then kept. Text that isn't a number counts as 0.
    static const QByteArray chosen = qgetenv("SERVICE_LATENCY");
    return chosen.isEmpty() ? 0.05 : chosen.toDouble();
}

Network &network()
{
    static Network network;
    return network;
}

Manners Network::takeManners(const QString &request)
{
    // A queued entry goes before `mood`. Emptied lists are removed, so takeFirst() always finds an
    // entry.
    const auto rude = m_rude.find(request);
    if (rude == m_rude.end())
        return mood ? mood(request) : Manners::Polite;
    const Manners manners = rude->takeFirst();
    if (rude->isEmpty())
        m_rude.erase(rude);
    return manners;
}

Task<Answer<>> Network::request(QString name)
{
    const Manners manners = takeManners(name);
    const Answer<> answer = co_await request(name, manners);
    co_return heard(answer, manners);
}

Task<Answer<>> Network::request(QString name, Manners manners, Way way)
{
    constexpr double Late = 60, LongestSleep = 60; // after a longer sleep, the connection is lost
    constexpr qsizetype kept = 1000;
    requests.append(name);
    if (requests.size() > kept)
        requests.removeFirst();

    Failure failure;
    // Used up right away, even if the connection turns out to be lost after the wait and that
    // failure is returned instead.
    if (const auto failing = m_failing.find(name); failing != m_failing.end()) {
        failure = failing->takeFirst();
        if (failing->isEmpty())
            m_failing.erase(failing);
    }

    const double sent = FrameLoop::instance().steadyTime();
    const double wait = (way == Way::There ? latency / 2 : latency) + (manners == Manners::Late ? Late : 0);
    if (manners == Manners::Silent)
        co_await Reply<bool>(); // never resumes; the caller has to give up
    else if (wait > 0)
        co_await realSeconds(wait);
    else
        co_await nextFrame();

    const bool hasSlept = FrameLoop::instance().steadyTime() - sent > wait + LongestSleep;
    if (offline || (way == Way::There && hasSlept))
        co_return Failure{Failure::Kind::Network, QStringLiteral("No connection to the service")};
    // This request has passed the check above and still gets its answer; the next one fails.
    if (manners == Manners::Cut)
        offline = true;
    co_return failure;
}

} // namespace Pelmora::Platform::Local
