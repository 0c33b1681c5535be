#pragma once

#include "Core/Core.h"
#include "Engine/Service.h"
#include "Engine/Task.h"

#include <QByteArray>
#include <QObject>
#include <QPointer>

#include <functional>
#include <vector>

namespace Pelmora {

// Calls back regularly, for example for countdowns:
//
//     GlobalTimerManager::Instance()->Subscribe(1, this, &OfferButton::UpdateTimer, true);
//
// Calls once per interval. Calls missed during a long frame are skipped. A subscription ends when its object is
// destroyed.
class GlobalTimerManager : public QObject, public Service<GlobalTimerManager>
{
    Q_OBJECT

public:
    // Returns false and logs the reason if the interval is 0 or less.
    template<typename Owner, typename Base>
    bool Subscribe(double interval, Owner *owner, void (Base::*callback)(), bool callOnSubscribe = false)
    {
        return subscribe(
            interval, owner, idOf(callback), [=] { (owner->*callback)(); }, callOnSubscribe);
    }
    template<typename Owner, typename Base>
    void Unsubscribe(Owner *owner, void (Base::*callback)()) // removes all subscriptions with this callback
    {
        unsubscribe(owner, idOf(callback));
    }

private:
    struct Subscription
    {
        const QObject *owner;
        QByteArray callbackId;
        TaskHandle task;
    };

    template<typename Callback>
    static QByteArray idOf(Callback callback)
    {
        return QByteArray(reinterpret_cast<const char *>(&callback), sizeof callback);
    }
    bool subscribe(double interval, QObject *owner, const QByteArray &callbackId, std::function<void()> call,
                   bool callNow);
    void unsubscribe(const QObject *owner, const QByteArray &callbackId);
    static Task<> repeat(double interval, QPointer<QObject> owner, std::function<void()> call);

    std::vector<Subscription> m_subscriptions;
};

} // namespace Pelmora
