#pragma once

#include "LiveEvents/Schedule.h"
#include "Shell/Notices/AnnouncementManager.h"

#include <optional>
#include <vector>

namespace Pelmora {

// The remote settings of one event.
struct PelEventConfig
{
    int id = 0;         // unique within its feature; 0 is the event that runs when there is no other
    int drawerSlot = 0; // -1: the button only appears once the event has begun
    QString shortcutId; // selects the look of the feature's shortcut
    std::optional<AnnouncementConfig> announcementConfig;
    qint64 previewTimestamp = 0;
    qint64 startTimestamp = 0;
    qint64 endTimestamp = 0;
    FIELDS(id, drawerSlot, shortcutId, announcementConfig, previewTimestamp, startTimestamp, endTimestamp)

    Schedule schedule() const { return {previewTimestamp, startTimestamp, endTimestamp}; }
    void setSchedule(const Schedule &times)
    {
        previewTimestamp = times.previewTimestamp;
        startTimestamp = times.startTimestamp;
        endTimestamp = times.endTimestamp;
    }
};

// An element of a feature's list. The feature reads the other fields itself.
struct PelConfig
{
    std::optional<PelEventConfig> eventConfig;
    FIELDS(eventConfig)
};

// The event settings of a feature's list.
template<typename Config>
QList<PelEventConfig> eventsOf(const QList<Config> &configs)
{
    QList<PelEventConfig> events;
    for (const Config &each : configs) {
        if (const std::optional<PelEventConfig> event = each.eventConfig)
            events.append(*event);
    }
    return events;
}

struct PelEvent
{
    PelEventConfig config;
    Schedule schedule;
};

// An event that has just begun and whose announcement shows `list`. For screens opened without the game.
PelEventConfig testEvent(const QString &titleKey, const QList<ListValue> &list);

// The event that a feature runs at a given time: of those that have been announced and haven't ended, the one that ends
// first. Otherwise the last one with id 0, or null.
const PelEvent *activeEvent(const std::vector<PelEvent> &events, const DateTime &now);

} // namespace Pelmora
