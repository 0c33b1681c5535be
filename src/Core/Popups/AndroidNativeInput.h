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

// The back key. Screens add a handler when they are enabled and remove it when they are disabled:
//
//     AndroidNativeInput::BackButtonPressed.add(this, &Panel::HandleBackButton);
//
// Handlers run in the order in which they were added; one that fails does not stop the others. Adding the same handler
// twice calls it twice, and each removal takes away one.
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

    std::function<bool()> IsDeaf; // while one screen gives way to another: what the player sees is not what would hear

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

// True when a tap on the middle of the button would reach it: nothing lies over it. Overlays whose object name contains
// "Trigger" or "HighlightCanvas" do not count.
bool IsClickable(const QQuickItem *button);

} // namespace Pelmora
