/*
 * Reports to analytics when players open an event's button or answer its announcement, identified
 * by feature and event id.
 */
#pragma once

#include "Core/Core.h"

#include <QString>

namespace Pelmora::EventsAnalytics {

enum class InteractionType { CTA_Clicked, Dismiss_Clicked };

void OnShortcutOpen(const QString &featureId, int eventId);
void OnAnnouncementInteraction(const QString &featureId, int eventId, InteractionType interaction);

} // namespace Pelmora::EventsAnalytics
