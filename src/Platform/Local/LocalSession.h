#pragma once

#include "Platform/Local/LocalNetwork.h"

namespace Pelmora::Platform::Local {

// The signed-in player, as the cloud services see it. Requests work on a copy, because each belongs to the player who
// was signed in when it was sent.
struct Session
{
    QString folder;   // for all accounts
    QString playerId; // empty if nobody is signed in

    bool isSignedIn() const { return !playerId.isEmpty(); }
    QString playerFile(const QString &name) const { return folder + u'/' + playerId + u'/' + name; }

    // Fails if nobody is signed in.
    Task<Answer<>> request(QString name) const;
    Task<Answer<>> request(QString name, Manners manners, Network::Way way = Network::Way::ThereAndBack) const;
};
using SharedSession = std::shared_ptr<Session>;

inline Failure notSignedIn()
{
    return {Failure::Kind::Service, QStringLiteral("No player is signed in")};
}

} // namespace Pelmora::Platform::Local
