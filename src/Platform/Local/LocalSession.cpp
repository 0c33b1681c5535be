#include "Platform/Local/LocalSession.h"

#include "Platform/Local/LocalNetwork.h"

namespace Pelmora::Platform::Local {

Task<Answer<>> Session::request(QString name)
{
    const Answer<> trip = co_await network().request(name);
    if (trip && !isSignedIn())
        co_return notSignedIn();
    co_return trip;
}

} // namespace Pelmora::Platform::Local
