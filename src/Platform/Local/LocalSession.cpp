/*
 * Sends requests of the cloud services through the local network and fails them when no player is
 * signed in.
 */
#include "Platform/Local/LocalSession.h"

namespace Pelmora::Platform::Local {

Task<Answer<>> Session::request(QString name) const
{
    const Manners manners = network().takeManners(name);
    const Answer<> trip = co_await request(name, manners);
    co_return Network::heard(trip, manners);
}

Task<Answer<>> Session::request(QString name, Manners manners, Network::Way way) const
{
    const Answer<> trip = co_await network().request(name, manners, way);
    // A failed trip keeps its own error; the sign-in only matters once the request got through.
    if (trip && !isSignedIn())
        co_return notSignedIn();
    co_return trip;
}

} // namespace Pelmora::Platform::Local
