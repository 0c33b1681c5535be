/*
 * Picks a feature's current event from its list in a single pass, and builds a sample event that
 * lasts 15 hours from now.
 */
#include "LiveEvents/PelEvent.h"

#include "Engine/Device.h"

namespace Pelmora {

PelEventConfig testEvent(const QString &titleKey, const QList<ListValue> &list)
{
    constexpr int Length = 15 * 3600;
    const qint64 now = utcNow().toUnixSeconds();
    PelEventConfig event{.id = 1, .drawerSlot = 4, .shortcutId = QStringLiteral("default")};
    // The preview is set to now as well, so activeEvent accepts the event at once.
    event.setSchedule({now, now, now + Length});
    event.announcementConfig =
        AnnouncementConfig{.templateId = QStringLiteral("template_2"),
                           .titleKey = titleKey,
                           .list = list,
                           .ctaLabelKey = QStringLiteral("seltrane_announcement_popup_button_text")};
    return event;
}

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
        // If two previewed events end at 50 and 80, the first one runs at 40, and the second from
        // 50 on. If both end together, the earlier in the list stays.
        if (event.schedule.GetPreviewDateTime() <= now && now < end && (!next || end < next->schedule.GetEndDateTime()))
            next = &event;
    }
    return next ? next : fallback;
}

} // namespace Pelmora
