#include "LiveEvents/PelEvent.h"

namespace Pelmora {

const PelEvent *activeEvent(const std::vector<PelEvent> &events, const DateTime &now)
{
    const PelEvent *next = nullptr;
    const PelEvent *fallback = nullptr;
    for (const PelEvent &event : events) {
        if (event.config.id == 0) {
            fallback = &event;
            continue;
        }
        const DateTime end = event.schedule.GetEndDateTime();
        if (event.schedule.GetPreviewDateTime() <= now && now < end && (!next || end < next->schedule.GetEndDateTime()))
            next = &event;
    }
    return next ? next : fallback;
}

} // namespace Pelmora
