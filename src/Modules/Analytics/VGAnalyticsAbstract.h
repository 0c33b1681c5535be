#pragma once

#include "Modules/Analytics/VGAnalytics.h"

namespace Vantigo::inline Analytics {

// Common base of the analytics services: use it as the Base of VGModuleAbstract. Events sent before the service has
// started are kept, and sent in order once it has.
class VGAnalyticsAbstract : public VGModule
{
public:
    VGModule *Parent() const override;
    VGAnalyticsCallbacks &Callbacks() override = 0; // raised after an event was sent

    // One to three levels, such as {"Endless", "12"}.
    void SendProgressionEvent(LevelStatus status, const QStringList &levels, int score = VGAnalytics::NO_SCORE);
    void SendDesignEventSimple(const QString &eventId, float eventValue);
    void SendDesignEventDictio(const QString &eventId, const CustomFields &fields, float eventValue = 0);
    void SendSecretEvent(const QString &eventId, const CustomFields &fields); // the same, without logging the fields
    void SendAdEvent(AdAction action, AdType type, const QString &sdkName, const QString &placement);

    // For services that report whether an event has arrived.
    void EventReceived(const QString &eventName, bool eventReceived)
    {
        Callbacks().OnEventReceived.raise(eventName, eventReceived);
    }

protected:
    virtual void Init() = 0; // starts the service; must call InitializationComplete()
    virtual void ProgressionEvent(LevelStatus status, const QStringList &levels, int score) = 0;
    virtual void DesignEventSimple(const QString &eventId, float eventValue) = 0;
    virtual void DesignEventDictio(const QString &eventId, const CustomFields &fields) = 0;
    virtual void AdEvent(AdAction action, AdType type, const QString &sdkName, const QString &placement) = 0;
    virtual void AllowCollection(bool isAllowed) = 0; // the player's choice

    void InitializeCallbacks() override;
    void InitializeModule() override { Init(); }
    void ClearInitialization() override;

    void listenToFacade(); // for services that receive all events of VGAnalytics
    void keep(Subscription subscription) { m_subscriptions.push_back(std::move(subscription)); } // until cleared

    std::vector<std::function<void()>> PoolEvents;

private:
    void send(const QString &kind, const QString &event, std::function<void()> action);
    void sendFields(const QString &shown, const QString &eventId, const CustomFields &fields, float eventValue);
    void SendAllPoolEvents(bool isInitialized);

    std::vector<Subscription> m_subscriptions;
};

QString nameOf(LevelStatus status);
QString nameOf(AdAction action);
QString nameOf(AdType type);

} // namespace Vantigo::inline Analytics
