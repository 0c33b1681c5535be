#pragma once

#include "Core/Core.h"

#include <QByteArray>
#include <QObject>
#include <QPointer>

#include <functional>
#include <memory>
#include <vector>

class QQuickItem;

namespace Pelmora {

// The back key. Screens add a handler when they are enabled, and remove it when they are disabled:
//
//     AndroidNativeInput::BackButtonPressed.add(this, &Panel::HandleBackButton);
//
// Handlers run in the order in which they were added. An exception in one doesn't stop the others. A handler added
// twice is called twice, and must be removed twice.
class BackButtonEvent
{
public:
    template<typename Owner, typename Base>
    void add(Owner *owner, void (Base::*handler)())
    {
        add(owner, idOf(handler), [owner, handler] { (owner->*handler)(); });
    }
    template<typename Owner, typename Base>
    void remove(Owner *owner, void (Base::*handler)())
    {
        remove(static_cast<QObject *>(owner), idOf(handler));
    }
    void raise();

    // True while a screen is being replaced, because the handlers don't match what the player sees then.
    std::function<bool()> IsDeaf;

private:
    struct Subscription
    {
        QPointer<QObject> owner;
        QByteArray handlerId;
        std::function<void()> run;
        bool removed = false;
    };

    template<typename Handler>
    static QByteArray idOf(Handler handler)
    {
        return QByteArray(reinterpret_cast<const char *>(&handler), sizeof handler);
    }
    void add(QObject *owner, QByteArray handlerId, std::function<void()> run);
    void remove(QObject *owner, const QByteArray &handlerId);
    void listenToStage();

    std::vector<std::shared_ptr<Subscription>> m_subscriptions;
    QPointer<QObject> m_stage;
};

namespace AndroidNativeInput {
inline BackButtonEvent BackButtonPressed;
}

// Whether a tap on the middle of the button would reach it. Overlays whose object name contains "Trigger" or
// "HighlightCanvas" are ignored.
bool IsClickable(const QQuickItem *button);

} // namespace Pelmora
