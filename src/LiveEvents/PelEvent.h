#pragma once

#include "LiveEvents/Schedule.h"
#include "Shell/Notices/AnnouncementManager.h"

#include <optional>
#include <vector>

namespace Pelmora {

// One event as remote settings describe it.
struct PelEventConfig
{
    int id = 0;         // within its feature; 0 is what runs when no other event does
    int drawerSlot = 0; // -1: its button comes only when it has begun
    QString shortcutId; // the feature's look for its shortcut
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

// An item of a feature's list. What else it holds is the feature's own business.
struct PelConfig
{
    std::optional<PelEventConfig> eventConfig;
    FIELDS(eventConfig)
};

// What the items of such a list say of their events.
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

// One that has just begun and is announced by a list: for a screen that is opened by itself.
PelEventConfig testEvent(const QString &titleKey, const QList<ListValue> &list);

// The event that a feature plays at a time: of those that have been announced and have not ended the one that ends
// first, else the last one with id 0, else none.
const PelEvent *activeEvent(const std::vector<PelEvent> &events, const DateTime &now);

} // namespace Pelmora
