/*
 * Turns static calls into events on the manager's callbacks, where the analytics services that
 * subscribed pick them up. The reporting functions share one send() helper, which drops the event
 * if there is no manager and logs standard exceptions from listeners instead of passing them to
 * the caller. Consent isn't checked and nothing is stored here; that is left to the listeners.
 */
#include "Modules/Analytics/VGAnalytics.h"

#include "Modules/Analytics/VGAnalyticsManager.h"

namespace Vantigo::inline Analytics {

namespace {

// If a listener throws, the error is only logged, and listeners after it don't get the event.
template<typename... Args, typename... Values>
void send(const char *kind, Event<Args...> VGAnalyticsCallbacks::*event, const Values &...values)
{
    // Callbacks() goes through Instance(), so this check has to come first.
    if (!VGAnalyticsManager::HasInstance())
        return; // no listeners
    try {
        (VGAnalytics::Callbacks().*event).raise(values...);
    } catch (const std::exception &exception) {
        VGAnalyticsManager::Instance().LogCritical(QStringLiteral("An exception was raised while sending %1 Event :%2")
                                                       .arg(QLatin1String(kind), QString::fromUtf8(exception.what())));
    }
}

} // namespace

void VGAnalyticsCallbacks::Clear()
{
    VGModuleCallbacks::Clear();
    OnSendProgressionEvent01.clear();
    OnSendProgressionEvent02.clear();
    OnSendProgressionEvent03.clear();
    OnSendDesignEventSimple.clear();
    OnSendDesignEventDictio.clear();
    OnSendAdEvent.clear();
}

// The events live in the manager, so senders and services share one set.
VGAnalyticsCallbacks &VGAnalytics::Callbacks()
{
    return VGAnalyticsManager::Instance().Callbacks();
}

// The number of prog texts picks the event: one raises Event01, two raise Event02, three raise
// Event03. Without a score, NO_SCORE (-1) is passed on, and listeners have to tell it from a real
// score.
void VGAnalytics::NewProgressionEvent(LevelStatus status, const QString &prog01, int score)
{
    send("Progression", &VGAnalyticsCallbacks::OnSendProgressionEvent01, status, prog01, score);
}

void VGAnalytics::NewProgressionEvent(LevelStatus status, const QString &prog01, const QString &prog02, int score)
{
    send("Progression", &VGAnalyticsCallbacks::OnSendProgressionEvent02, status, prog01, prog02, score);
}

void VGAnalytics::NewProgressionEvent(LevelStatus status, const QString &prog01, const QString &prog02,
                                      const QString &prog03, int score)
{
    send("Progression", &VGAnalyticsCallbacks::OnSendProgressionEvent03, status, prog01, prog02, prog03, score);
}

void VGAnalytics::NewDesignEvent(const QString &eventId, float eventValue)
{
    send("Design", &VGAnalyticsCallbacks::OnSendDesignEventSimple, eventId, eventValue);
}

// Raises a different event from the overload without fields, so a listener that wants both kinds
// has to subscribe to both.
void VGAnalytics::NewDesignEvent(const QString &eventId, const CustomFields &customFields, float eventValue)
{
    send("Design Dico", &VGAnalyticsCallbacks::OnSendDesignEventDictio, eventId, customFields, eventValue);
}

void VGAnalytics::NewAdEvent(AdAction action, AdType type, const QString &sdkName, const QString &placement)
{
    send("Ad", &VGAnalyticsCallbacks::OnSendAdEvent, action, type, sdkName, placement);
}

} // namespace Vantigo::inline Analytics
