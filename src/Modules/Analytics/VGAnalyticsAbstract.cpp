/*
 * Carries events from the game to one analytics service. Each Send function builds a log text and
 * an action, and send() decides whether the action is dropped, only logged, stored in PoolEvents
 * or run at once. The action calls the service's own virtual method and then raises the matching
 * callback. Stored events are replayed when the service reports a successful start, and a refusal
 * of consent empties the store. A service gets the events of VGAnalytics only if it calls
 * listenToFacade().
 */
#include "Modules/Analytics/VGAnalyticsAbstract.h"

#include "Modules/Analytics/VGAnalyticsManager.h"
#include "Modules/Base/Switches.h"
#include "Modules/Tools/Conversions.h"
#include "Modules/Tools/CurrentPlatform.h"
#include "Modules/UserConsent/VGGDPRManager.h"
#include "Modules/UserConsent/VGUserConsent.h"

namespace Vantigo::inline Analytics {

// The enum starts at 1 and the list at 0, so Fail (3) reads index 2. A new value needs its name at
// the same place in the list, or the index is wrong or out of range.
QString nameOf(LevelStatus status)
{
    static const QStringList names{"Start", "Complete", "Fail"};
    return names.at(int(status) - 1);
}

// Follows the order of AdAction: Impression is 9 and reads index 8. Services build event names
// from these texts, so changing one changes what is reported.
QString nameOf(AdAction action)
{
    static const QStringList names{"Clicked", "FailedShow", "Loaded",    "Request",   "RewardReceived",
                                   "Show",    "Undefined",  "Dismissed", "Impression"};
    return names.at(int(action) - 1);
}

QString nameOf(AdType type)
{
    static const QStringList names{"Banner", "Interstitial", "OfferWall", "Playable", "RewardedVideo",
                                   "Video",  "Undefined",    "AppOpen",   "MREC"};
    return names.at(int(type) - 1);
}

VGModule *VGAnalyticsAbstract::Parent() const
{
    return &VGAnalyticsManager::Instance();
}

void VGAnalyticsAbstract::InitializeCallbacks()
{
    VGModule::InitializeCallbacks();
    Callbacks().OnInitialized.add(this, [this](bool isInitialized) { SendAllPoolEvents(isInitialized); });
    keep(VGGDPRManager::Instance().Callbacks().OnConsentUpdated.add(this, [this](const VGGDPRStatus &status) {
        // Events gathered before a refusal must not go out if the player agrees again later.
        if (!status.AnalyticsAccepted)
            PoolEvents.clear();
        // Until the start has completed, the service's own start has to apply the consent.
        if (Status() == InitializationStatus::COMPLETED) // a service may collect data even if its start has failed
            AllowCollection(status.AnalyticsAccepted);
    }));
}

void VGAnalyticsAbstract::ClearInitialization()
{
    VGModule::ClearInitialization();
    // The events belong to other modules, so without end() their listeners could go on calling
    // this object.
    for (Subscription &subscription : m_subscriptions)
        subscription.end();
    m_subscriptions.clear();
}

void VGAnalyticsAbstract::listenToFacade()
{
    VGAnalyticsCallbacks &facade = VGAnalytics::Callbacks();
    keep(facade.OnSendProgressionEvent01.add(this, [this](LevelStatus status, const QString &prog01, int score) {
        SendProgressionEvent(status, {prog01}, score);
    }));
    keep(facade.OnSendProgressionEvent02.add(
        this, [this](LevelStatus status, const QString &prog01, const QString &prog02, int score) {
            SendProgressionEvent(status, {prog01, prog02}, score);
        }));
    keep(facade.OnSendProgressionEvent03.add(this, [this](LevelStatus status, const QString &prog01,
                                                          const QString &prog02, const QString &prog03, int score) {
        SendProgressionEvent(status, {prog01, prog02, prog03}, score);
    }));
    keep(facade.OnSendDesignEventSimple.add(
        this, [this](const QString &eventId, float value) { SendDesignEventSimple(eventId, value); }));
    keep(facade.OnSendDesignEventDictio.add(this,
                                            [this](const QString &eventId, const CustomFields &fields, float value) {
                                                SendDesignEventDictio(eventId, fields, value);
                                            }));
    keep(facade.OnSendAdEvent.add(this,
                                  [this](AdAction action, AdType type, const QString &sdkName,
                                         const QString &placement) { SendAdEvent(action, type, sdkName, placement); }));
}

// --- Sending events ---

void VGAnalyticsAbstract::send(const QString &kind, const QString &event, std::function<void()> action)
{
    // Checked before storing, so an event that isn't allowed now is never kept for later.
    if (isSwitchedOff(*this) || !VGUserConsent::AllowsStatistics())
        return;
    if (CurrentPlatform::Is(Platform::Editor)) {
        LogWarning(QStringLiteral("%1 Event not sent in Editor: %2").arg(kind, event));
    } else if (!IsInitialized()) {
        // Stores a new call of send(), not the bare action, so the switch and the consent are
        // checked once more at delivery. The captures are copies, since the caller's texts may be
        // gone by then.
        PoolEvents.push_back([=, this] { send(kind, event, action); });
    } else {
        Log(QStringLiteral("%1 Event triggered : %2").arg(kind, event));
        action();
    }
}

void VGAnalyticsAbstract::SendAllPoolEvents(bool isInitialized)
{
    if (!isInitialized)
        return;
    Log(QStringLiteral("Sending all pool events"));
    for (const auto &action : std::exchange(PoolEvents, {})) { // events added meanwhile wait for the next time
        // One failing event must not stop those behind it: PoolEvents is already empty, so they
        // would be lost.
        try {
            action();
        } catch (const std::exception &exception) {
            LogCritical(QStringLiteral("An event that waited could not be sent: ") +
                        QString::fromUtf8(exception.what()));
        }
    }
}

// Needs one to three levels. The service gets the whole list, while its size picks the callback:
// {"Endless", "12"} raises Event02. An empty list would reach the last branch and read past its
// end.
void VGAnalyticsAbstract::SendProgressionEvent(LevelStatus status, const QStringList &levels, int score)
{
    const QString event =
        QStringLiteral("{ %1 ; %2 ; %3}").arg(nameOf(status), levels.join(QStringLiteral(" ; "))).arg(score);
    send(QStringLiteral("Progression"), event, [=, this] {
        // The service comes first, so if it throws, the callback isn't raised and listeners don't
        // hear of an event that failed.
        ProgressionEvent(status, levels, score);
        if (levels.size() == 1)
            Callbacks().OnSendProgressionEvent01.raise(status, levels[0], score);
        else if (levels.size() == 2)
            Callbacks().OnSendProgressionEvent02.raise(status, levels[0], levels[1], score);
        else
            Callbacks().OnSendProgressionEvent03.raise(status, levels[0], levels[1], levels[2], score);
    });
}

void VGAnalyticsAbstract::SendDesignEventSimple(const QString &eventId, float eventValue)
{
    send(QStringLiteral("Design"), QStringLiteral("{%1 ; %2}").arg(eventId, toText(eventValue)), [=, this] {
        DesignEventSimple(eventId, eventValue);
        Callbacks().OnSendDesignEventSimple.raise(eventId, eventValue);
    });
}

void VGAnalyticsAbstract::SendDesignEventDictio(const QString &eventId, const CustomFields &fields, float eventValue)
{
    // This text is only for the log. Each field adds a line, such as "attempts : 3 ;".
    QString event = QStringLiteral("%1 | value = %2").arg(eventId, toText(eventValue));
    for (const auto &[key, value] : fields)
        event += QStringLiteral("\n%1 : %2 ;").arg(key, textOf(value));
    sendFields(event, eventId, fields, eventValue);
}

// Passes the event id as the log text, which keeps the fields out of the log. Listeners of the
// callback still receive them.
void VGAnalyticsAbstract::SendSecretEvent(const QString &eventId, const CustomFields &fields)
{
    sendFields(eventId, eventId, fields, 0);
}

void VGAnalyticsAbstract::sendFields(const QString &shown, const QString &eventId, const CustomFields &fields,
                                     float eventValue)
{
    send(QStringLiteral("Design"), shown, [=, this] {
        DesignEventDictio(eventId, fields);
        Callbacks().OnSendDesignEventDictio.raise(eventId, fields, eventValue);
    });
}

void VGAnalyticsAbstract::SendAdEvent(AdAction action, AdType type, const QString &sdkName, const QString &placement)
{
    const QString event = QStringLiteral("{%1 ; %2 ; %3 ; %4}").arg(nameOf(action), nameOf(type), sdkName, placement);
    send(QStringLiteral("Ad"), event, [=, this] {
        AdEvent(action, type, sdkName, placement);
        Callbacks().OnSendAdEvent.raise(action, type, sdkName, placement);
    });
}

} // namespace Vantigo::inline Analytics
