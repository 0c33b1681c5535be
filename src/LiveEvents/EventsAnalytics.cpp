/*
 * Reports to both analytics services what players do with event buttons and announcements. The
 * public functions choose the event name and extra fields, and send() adds the feature and the id.
 * Without an AnalyticsManager, nothing is reported.
 */
#include "LiveEvents/EventsAnalytics.h"

#include "Shell/AnalyticsManager.h"

namespace Pelmora::EventsAnalytics {

// The two analytics services expect different types for the id.
static void send(const QString &name, const QString &featureId, int eventId, QVariantMap fields = {})
{
    AnalyticsManager *analytics = AnalyticsManager::Instance();
    if (!analytics)
        return;
    fields[QStringLiteral("event_type")] = featureId;
    fields[QStringLiteral("event_id")] = eventId;
    analytics->LogCloudAnalyticsEvent(name, fields);
    // Replaces the number in the same map, so this must come after the first service's call: id 7
    // goes out as 7 there and as the text "7" here.
    fields[QStringLiteral("event_id")] = QString::number(eventId);
    analytics->LogVantigoAnalyticsEvent(name, fields);
}

void OnShortcutOpen(const QString &featureId, int eventId)
{
    send(QStringLiteral("event_shortcut_open"), featureId, eventId);
}

void OnAnnouncementInteraction(const QString &featureId, int eventId, InteractionType interaction)
{
    const QString name =
        interaction == InteractionType::CTA_Clicked ? QStringLiteral("CTA_Clicked") : QStringLiteral("Dismiss_Clicked");
    send(QStringLiteral("event_announcement_interaction"), featureId, eventId, {{"interaction_type", name}});
}

} // namespace Pelmora::EventsAnalytics
