#pragma once

#include "Platform/Answer.h"

#include <QHash>
#include <QStringList>

// The line between the game and the local services: a test cuts it, slows it down or lets single requests fail.
//
//     Local::network().offline = true;
//     Local::network().latency = 5;
//     Local::network().failNext("CloudSave.forceSave", {Failure::Kind::RateLimit, "slow down"});
//     ...
//     Local::network() = {};
namespace Pelmora::Platform::Local {

// SERVICE_LATENCY in the environment sets another one than usual for the whole run, in seconds.
double usualLatency();

class Network
{
public:
    bool offline = false;
    double latency = usualLatency(); // real seconds until an answer; it comes in the next frame at the earliest
    QStringList requests;            // the latest ones in order, as "CloudSave.forceSave"

    void failNext(const QString &request, const Failure &failure) { m_failing[request].append(failure); }

    // To the service and back. Always ends.
    Task<Answer<>> request(QString name);

private:
    QHash<QString, QList<Failure>> m_failing; // by request, in the order of the calls
};

Network &network();

} // namespace Pelmora::Platform::Local
