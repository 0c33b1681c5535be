#include "Platform/Local/LocalNetwork.h"

namespace Pelmora::Platform::Local {

double usualLatency()
{
    static const QByteArray chosen = qgetenv("SERVICE_LATENCY");
    return chosen.isEmpty() ? 0.05 : chosen.toDouble();
}

Network &network()
{
    static Network network;
    return network;
}

Task<Answer<>> Network::request(QString name)
{
    constexpr qsizetype kept = 1000;
    requests.append(name);
    if (requests.size() > kept)
        requests.removeFirst();

    Failure failure;
    if (const auto failing = m_failing.find(name); failing != m_failing.end()) {
        failure = failing->takeFirst();
        if (failing->isEmpty())
            m_failing.erase(failing);
    }

    if (latency > 0)
        co_await realSeconds(latency);
    else
        co_await nextFrame();

    if (offline)
        co_return Failure{Failure::Kind::Network, QStringLiteral("No connection to the service")};
    co_return failure;
}

} // namespace Pelmora::Platform::Local
