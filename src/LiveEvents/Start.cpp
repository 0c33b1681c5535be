/*
 * Creates the services of live events, the manager before the drawer.
 */
#include "Engine/Services.h"
#include "LiveEvents/EventsDrawer.h"

namespace Pelmora {

void startLiveEvents(Services &services)
{
    services.make<EventsManager>();
    services.make<EventsDrawer>();
}

} // namespace Pelmora
