#include "LiveEvents/Start.h"

#include "LiveEvents/EventsManager.h"

namespace Pelmora {

void startLiveEvents(Services &services)
{
    services.make<EventsManager>();
}

} // namespace Pelmora
