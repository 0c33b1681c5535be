#pragma once

#include "Engine/OrderedMap.h"
#include "Engine/Service.h"
#include "Engine/Task.h"
#include "LiveEvents/IEventHandler.h"
#include "LiveEvents/PelEvent.h"

#include <QObject>

namespace Pelmora {

// Runs features that are available for a limited time. Once a second, it picks the current event of each feature by the
// server's clock and notifies the feature. When the menu opens, it announces one event.
class EventsManager : public QObject, public Service<EventsManager>
{
    Q_OBJECT

public:
    EventsManager();

    struct ActiveEvent
    {
        const PelEvent *event = nullptr;
        IEventHandler *handler = nullptr;
        std::shared_ptr<const void> list; // owns the event, even after a newer list was registered
        bool isRunning = false;           // between its start and its end

        bool HasButton(const DateTime &now) const; // whether the menu shows one
    };

    using Configs = QList<PelEventConfig>;

    // Call it once per feature, when the server's clock is running. Calls the handler back before it returns.
    // `forceToRegister` accepts events regardless of their times, for testers.
    void RegisterEvents(const QString &featureId, const Configs &configs, IEventHandler *handler,
                        bool forceToRegister = false);
    // For features that don't parse their settings themselves: a JSON list of objects with an "eventConfig".
    void RegisterEvents(const QString &featureId, const QString &configs, IEventHandler *handler,
                        bool forceToRegister = false);
    // Call it when a feature's events may have changed. The new list replaces the old one as soon as the feature can
    // end its current event. An empty list withdraws all events.
    void RenewEvents(const QString &featureId, const Configs &configs, IEventHandler *handler);

    // By feature id, in the order in which they became active. An event is active from its preview on, and after its
    // end until its feature releases it.
    const OrderedMap<QString, ActiveEvent> &GetActiveEvents() const { return m_active; }

    const PelEvent *GetRandomfeatureEvent(const QString &featureId) const; // the last one with id 0

    void UpdateSoon(); // in the next frame, for example to fill a new menu

signals:
    void OnEventsUpdated(); // about once a second: listeners update what is running, and the time left

private:
    struct Feature
    {
        IEventHandler *handler = nullptr;
        std::vector<PelEvent> events; // never changed after registration, because others point into it
    };

    void takeEvents(const QString &featureId, const Configs &configs, IEventHandler *handler, bool force);
    std::vector<PelEvent> acceptedEvents(const QString &featureId, const Configs &configs, const IEventHandler &handler,
                                         bool force) const;
    void ActivateEvent(const QString &featureId, const PelEvent *event);
    Task<> followTheClock();
    void UpdateEvents();
    void updateFeature(const QString &featureId, const Feature &feature, const DateTime &now);
    void tellBeginningsAndEnds(const DateTime &now);
    void announceEvent();

    OrderedMap<QString, std::shared_ptr<const Feature>> m_features;
    OrderedMap<QString, ActiveEvent> m_active;
    TaskHandle m_clock;
};

} // namespace Pelmora
