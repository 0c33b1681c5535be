/*
 * Holds the events of each feature and decides which one is active. Registration filters the
 * configs by server time and stores the rest. After that, a task looks at the features once a
 * second, switches events where the handler agrees, tells others about beginnings and ends, and
 * signals the drawer. Visits to the main menu restart that task and offer to announce an event.
 * Active entries point into their feature's event list and hold the feature as well, so the list
 * must not be changed once it is stored.
 */
#include "LiveEvents/EventsManager.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Json.h"
#include "LiveEvents/EventsAnalytics.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "Shell/ChronoManager.h"
#include "Shell/Notices/MainMenuEvents.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/WorldWatch.h"

#include <QMetaEnum>

namespace Pelmora {

namespace {

void log(const QString &message)
{
    DebugUtils::Log(QStringLiteral("[Events] ") + message);
}

void logError(const QString &message)
{
    DebugUtils::LogError(QStringLiteral("[Events] ") + message);
}

// Some features unlock at a certain level. Until then, their button shows a lock.
bool isLockedByLevel(const QString &featureId)
{
    const PlayerStatsManager *stats = PlayerStatsManager::Instance();
    bool isKnown = false;
    int level = 0;
    // Features that aren't in the enum leave isKnown false and count as unlocked, as do all
    // features while player stats are missing or switched off.
    const int type = QMetaEnum::fromType<LockedFeatureType>().keyToValue(featureId.toLatin1().constData(), &isKnown);
    return isKnown && stats && RemoteConfigManager::PlayerStatsEnabled() &&
           stats->IsFeatureLocked(LockedFeatureType(type), level);
}

} // namespace

EventsManager::EventsManager()
{
    connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, this, [this] {
        UpdateSoon();
        if (AnnouncementManager *announcements = AnnouncementManager::Instance())
            announcements->Suggest(Announcement::News, [=, this] {
                // announceEvent returns nothing, so the answer is taken from whether another
                // announcement would still be possible afterwards.
                announceEvent();
                return !announcements->CanAnnounce();
            });
    });
}

// --- Registration ---

void EventsManager::RegisterEvents(const QString &featureId, const QString &configs, IEventHandler *handler,
                                   bool forceToRegister)
{
    // An empty text is read as an empty list, so it ends in the message about missing configs and
    // not in a parse error.
    QList<PelConfig> parsed;
    if (const JsonResult result = readJson(configs.isEmpty() ? "[]" : configs.toUtf8(), parsed, {.ignoreCase = true});
        !result)
        return logError(QStringLiteral("Failed to register events for %1. Error: Config is not acceptable. %2")
                            .arg(featureId, result.error));
    RegisterEvents(featureId, eventsOf(parsed), handler, forceToRegister);
}

void EventsManager::RegisterEvents(const QString &featureId, const Configs &configs, IEventHandler *handler,
                                   bool forceToRegister)
{
    // Only features that were kept count as registered. One whose configs were all rejected, with
    // no event active, may try again.
    if (m_features.contains(featureId))
        return log(QStringLiteral("The same feature's events cannot be registered more than once."));
    takeEvents(featureId, configs, handler, forceToRegister);
}

void EventsManager::RenewEvents(const QString &featureId, const Configs &configs, IEventHandler *handler)
{
    // Replaces the events of a feature that may be known already, without the check for duplicates
    // and without forcing.
    takeEvents(featureId, configs, handler, false);
}

void EventsManager::takeEvents(const QString &featureId, const Configs &configs, IEventHandler *handler, bool force)
{
    // The schedules are compared with server time, so nothing can be judged before that is set.
    const ChronoManager *chrono = ChronoManager::Instance();
    if (!chrono || !chrono->IsStarted())
        return log(QStringLiteral("Registration is not available! Reason: Server time is not set."));
    if (featureId.isEmpty())
        return logError(QStringLiteral("Feature Id is cannot be null or empty."));

    if (configs.isEmpty() && !m_features.contains(featureId))
        return log(
            QStringLiteral("Failed to register events for %1. Error: There are no configs available.").arg(featureId));

    // Made anew and not changed in place: the active entry still points into the old list and
    // keeps it alive through its own shared pointer.
    auto feature = std::make_shared<Feature>();
    feature->handler = handler;
    feature->events = acceptedEvents(featureId, configs, *handler, force);
    // A feature with an active event is kept even if its new list is empty. Otherwise nothing
    // would go on asking the handler to let the old event end.
    if (!feature->events.empty() || m_active.contains(featureId)) {
        m_features.insert(featureId, feature);
        // Events are compared by address, so an active event is replaced here even if its new
        // config has the same id. The handler is asked first and then told the id again. If it
        // refuses, the old config stays active for now.
        updateFeature(featureId, *feature, chrono->ServerTime());
        UpdateSoon();
    } else {
        m_features.remove(featureId);
    }
    log(QStringLiteral("Registration of %1's events finished successfully.").arg(featureId));
}

std::vector<PelEvent> EventsManager::acceptedEvents(const QString &featureId, const Configs &configs,
                                                    const IEventHandler &handler, bool force) const
{
    std::vector<PelEvent> accepted;
    const DateTime now = ChronoManager::Instance()->ServerTime();
    for (const PelEventConfig &config : configs) {
        const Schedule schedule = config.schedule();
        const QString invalid =
            QStringLiteral("Invalid event config found in %1. ConfigId: %2").arg(featureId).arg(config.id);
        // Comes before the dates are worked out, and force doesn't lift it.
        if (!schedule.isWithinCalendar()) {
            logError(invalid);
            continue;
        }
        const DateTime preview = schedule.GetPreviewDateTime();
        const DateTime start = schedule.GetStartDateTime();
        const DateTime end = schedule.GetEndDateTime();
        // An event that is over is nothing wrong, so it is left out without an error.
        if (now >= end && !force)
            continue;
        log(QStringLiteral("%1 %2: preview %3, start %4, end %5")
                .arg(featureId, QString::number(config.id), preview.toIso(), start.toIso(), end.toIso()));
        // The order must be preview, start, end. The preview may fall on the start, but an event
        // that starts and ends at the same moment is refused.
        if ((preview > start || start >= end) && !force) {
            logError(invalid);
            continue;
        }
        // The handler can turn down a config even when registration is forced.
        if (handler.IsConfigValid(config.id))
            accepted.push_back({config, schedule});
    }
    return accepted;
}

// Picks nothing at random: it returns the last event whose config id is 0, or null if the feature
// is unknown or has none. The pointer is good only as long as that list is held.
const PelEvent *EventsManager::GetRandomfeatureEvent(const QString &featureId) const
{
    const PelEvent *last = nullptr;
    if (const auto feature = m_features.value(featureId)) {
        for (const PelEvent &event : feature->events)
            last = event.config.id == 0 ? &event : last;
    }
    return last;
}

// --- The active events ---

void EventsManager::ActivateEvent(const QString &featureId, const PelEvent *event)
{
    // The feature must be in m_features, as the result is used without a check. takeEvents
    // therefore inserts it before it updates it.
    const auto feature = m_features.value(featureId);
    IEventHandler *handler = feature->handler;
    tellChange(Change::Events);
    // Null ends the current event, and the handler learns this as id -1. The feature itself stays
    // registered, so a later event can still start.
    if (!event) {
        m_active.remove(featureId);
        handler->ChangeActiveConfig(-1);
        return log(QStringLiteral("%1's current event has been deactivated.").arg(featureId));
    }
    const bool isFirst = !m_active.contains(featureId);
    // Stored before the handler is told, so that it finds the new event if it asks for the active
    // ones. The entry's hold on the feature keeps the event pointer valid.
    m_active.insert(featureId, {event, handler, feature});
    handler->ChangeActiveConfig(event->config.id);
    log((isFirst ? QStringLiteral("New event has been activated for %1. Config id: %2")
                 : QStringLiteral("%1's active event has been changed. Config id: %2"))
            .arg(featureId)
            .arg(event->config.id));
}

void EventsManager::UpdateSoon()
{
    // Stopping the old task first leaves one clock running. As the new one waits a frame, several
    // registrations in the same frame end in a single update.
    m_clock.stop();
    if (!m_features.isEmpty())
        m_clock = startTask(this, followTheClock());
}

Task<> EventsManager::followTheClock()
{
    // Lets the caller finish first, so that handlers aren't called back in the middle of a
    // registration.
    co_await nextFrame();
    while (true) {
        UpdateEvents();
        co_await realSeconds(1);
    }
}

void EventsManager::UpdateEvents()
{
    const DateTime now = ChronoManager::Instance()->ServerTime();
    const auto features = m_features; // a copy, because a handler may register another feature
    for (const auto &[featureId, feature] : features)
        updateFeature(featureId, *feature, now);
    // Comes after the switches, so an event activated in this pass is checked at once, and before
    // the signal, so that listeners find the states up to date.
    tellBeginningsAndEnds(now);
    emit OnEventsUpdated();
}

// Events are active from their preview until the player knows that they have ended, so being active doesn't mean
// running.
void EventsManager::tellBeginningsAndEnds(const DateTime &now)
{
    for (auto &[featureId, active] : m_active) {
        const Schedule &schedule = active.event->schedule;
        // The start belongs to the event and the end doesn't: from 100 to 200, it runs at 100 and
        // at 199 but not at 200.
        const bool isRunning = schedule.GetStartDateTime() <= now && now < schedule.GetEndDateTime();
        // Stores the new state and compares it with the old one, so the change is told when it
        // happens and not every second.
        if (std::exchange(active.isRunning, isRunning) != isRunning)
            tellChange(Change::Events);
    }
}

void EventsManager::updateFeature(const QString &featureId, const Feature &feature, const DateTime &now)
{
    const PelEvent *next = activeEvent(feature.events, now);
    const PelEvent *current = m_active.value(featureId).event;
    if (next == current)
        return;
    if (current) {
        log((next ? QStringLiteral("Attempting to change %1's active config.")
                  : QStringLiteral("Attempting terminate %1's active config."))
                .arg(featureId));
        // A refusal changes nothing, so the next pass, a second later, asks again. An event can
        // therefore stay active past its end. Without a current event there is nothing to
        // interrupt, and the handler isn't asked.
        if (!feature.handler->CanChangeConfig())
            return log(QStringLiteral("%1's active config cannot be changed at the moment.").arg(featureId));
    }
    ActivateEvent(featureId, next);
}

// --- Menu ---

bool EventsManager::ActiveEvent::HasButton(const DateTime &now) const
{
    const Schedule &schedule = event->schedule;
    // Such an event has its button only while it runs. If the handler offers no event button, the
    // general rule below applies, which includes the preview and the moment of the end.
    if (event->config.drawerSlot == -1 && handler->IsEventButtonAvailable()) // has no preview
        return schedule.GetStartDateTime() <= now && now < schedule.GetEndDateTime();
    return handler->IsShortcutAvailable() && schedule.GetPreviewDateTime() <= now && now <= schedule.GetEndDateTime();
}

// Tries to announce one event per visit, even if its popup then can't be shown.
void EventsManager::announceEvent()
{
    AnnouncementManager *announcements = AnnouncementManager::Instance();
    if (!announcements)
        return;
    for (const auto &[featureId, active] : m_active) {
        const PelEventConfig &config = active.event->config;
        const DateTime end = active.event->schedule.GetEndDateTime();
        const DateTime now = ChronoManager::Instance()->ServerTime();
        IEventHandler *handler = active.handler;
        // Skipped events don't use up the visit. The loop goes on to the first one that has an
        // announcement, is unlocked, has the handler's consent, has begun and leaves enough time
        // to be worth telling.
        if (!config.announcementConfig || isLockedByLevel(featureId) || !handler->CanOpenAnnouncement(config.id, end) ||
            now <= active.event->schedule.GetStartDateTime() ||
            (end - now).totalSeconds() < AnnouncementManager::SecondsWorthATell)
            continue;

        using namespace EventsAnalytics;
        // The callbacks run after this loop has ended, so they hold copies of the feature and the
        // id and don't refer to the entry.
        const AnnouncementDetails details{
            .config = *config.announcementConfig,
            .onDismiss =
                [handler, featureId = featureId, id = config.id] {
                    OnAnnouncementInteraction(featureId, id, InteractionType::Dismiss_Clicked);
                    handler->OnAnnouncementDismissClick();
                },
            .onContinue =
                [handler, featureId = featureId, id = config.id] {
                    OnAnnouncementInteraction(featureId, id, InteractionType::CTA_Clicked);
                    handler->OnAnnouncementContinueClick();
                }};
        const Schedule shown = handler->GetSchedule();
        // The end shown is the one from the handler's own schedule, which need not be that of the
        // config. The minimum date stands for an event without an end.
        const AnnouncingFeature feature{.featureId = handler->GetFeatureID(),
                                        .popupTemplate = handler->GetAnnouncementTemplate(),
                                        .end = shown.endTimestamp == 0 ? DateTime::minimum() : shown.GetEndDateTime()};
        // The handler hears of the opening only if the popup could really be shown.
        if (announcements->ShowConfigPopup(details, feature))
            handler->OnAnnouncementOpened(config.id, end);
        return;
    }
}

} // namespace Pelmora
