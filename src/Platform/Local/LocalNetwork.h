#pragma once

#include "Platform/Answer.h"

#include <QHash>
#include <QStringList>

// The line between the game and the local services: a test cuts it, slows it down or lets single requests fail.
//
//     Local::network().offline = true;
//     Local::network().latency = 5;
//     Local::network().fail("CloudSave.forceSave", {Failure::Kind::RateLimit, "slow down"});
//     ...
//     Local::network() = {};
namespace Pelmora::Platform::Local {

struct Network
{
    bool offline = false;
    double latency = 0.05; // real seconds until an answer; at least the next frame
    QStringList requests;  // the latest ones in order, as "CloudSave.forceSave"

    // The next requests of this name fail so, one after the other for each call.
    void fail(const QString &request, Failure failure) { m_failures[request].append(std::move(failure)); }
    void failAlways(const QString &request, Failure failure) { m_alwaysFailing.insert(request, std::move(failure)); }

    // Travels to the service and back. Whatever happens to the line, it ends.
    Task<Failure> request(QString name);

private:
    QHash<QString, QList<Failure>> m_failures;
    QHash<QString, Failure> m_alwaysFailing;
};

Network &network();

} // namespace Pelmora::Platform::Local
