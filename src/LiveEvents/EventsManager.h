#pragma once

#include "Engine/OrderedMap.h"
#include "Engine/Service.h"
#include "Engine/Task.h"
#include "LiveEvents/IEventHandler.h"
#include "LiveEvents/PelEvent.h"

#include <QObject>

namespace Pelmora {

// Runs the features that are there for a limited time. By the server's clock it picks each feature's event, once a
// second, and tells the feature; when the menu opens, it announces one event.
class EventsManager : public QObject, public Service<EventsManager>
{
    Q_OBJECT

public:
    EventsManager();

    struct ActiveEvent
    {
        const PelEvent *event = nullptr;
        IEventHandler *handler = nullptr;
        std::shared_ptr<const void> list; // in which the event lies, also when there is a newer one
        bool isRunning = false;           // between its start and its end

        bool HasButton(const DateTime &now) const; // in the menu
    };

    using Configs = QList<PelEventConfig>;

    // Once for each feature, when the server's clock runs. Calls the handler back before it returns. `forceToRegister`
    // takes events whatever their times: testers use it.
    void RegisterEvents(const QString &featureId, const Configs &configs, IEventHandler *handler,
                        bool forceToRegister = false);
    // For a feature that does not read its settings itself: a JSON list of objects with an "eventConfig".
    void RegisterEvents(const QString &featureId, const QString &configs, IEventHandler *handler,
                        bool forceToRegister = false);
    // The same whenever there may be others: they take the place of the former ones, as soon as the feature lets go of
    // the one that it plays. An empty list withdraws them all.
    void RenewEvents(const QString &featureId, const Configs &configs, IEventHandler *handler);

    // By the id of the feature, in the order in which they began. An event counts from its preview on; one that has
    // ended stays until its feature lets it go.
    const OrderedMap<QString, ActiveEvent> &GetActiveEvents() const { return m_active; }

    const PelEvent *GetRandomfeatureEvent(const QString &featureId) const; // the last one with id 0

    void UpdateSoon(); // in the next frame: the menu has something new to fill

signals:
    void OnEventsUpdated(); // about once a second: time to show what runs, and how long

private:
    struct Feature
    {
        IEventHandler *handler = nullptr;
        std::vector<PelEvent> events; // stays as it was registered: others point into it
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
