#pragma once

#include "Platform/Local/LocalNetwork.h"

namespace Pelmora::Platform::Local {

// Who is signed in, as the cloud services see it. A request belongs to whoever was signed in when it was sent, so each
// works on a copy.
struct Session
{
    QString folder;   // of all accounts
    QString playerId; // empty: nobody

    bool isSignedIn() const { return !playerId.isEmpty(); }
    QString playerFile(const QString &name) const { return folder + u'/' + playerId + u'/' + name; }

    // To a service that answers signed-in players only.
    Task<Answer<>> request(QString name) const;
    Task<Answer<>> request(QString name, Manners manners, Network::Way way = Network::Way::ThereAndBack) const;
};
using SharedSession = std::shared_ptr<Session>;

inline Failure notSignedIn()
{
    return {Failure::Kind::Service, QStringLiteral("No player is signed in")};
}

} // namespace Pelmora::Platform::Local
