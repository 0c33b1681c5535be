/*
 * Ties a function to a button's click through a listener object. The listener is a child of the
 * button and is deleted with it; it also ends when its receiver is destroyed or when
 * RemoveClickListeners() picks it. Ending clears the receiver at once but deletes the object
 * later, so a click in between does nothing.
 */
#include "Core/Widgets/Clicks.h"

#include "Core/Widgets/ClickListener.h"

namespace Pelmora {

ClickListener::ClickListener(QObject *button, QObject *receiver, std::function<void()> action)
    : QObject(button), m_receiver(receiver), m_action(std::move(action))
{
    // A MouseArea, whose signal has the event as an argument.
    const bool isPlainArea = button->metaObject()->indexOfSignal("clicked()") < 0;
    // The signal is looked up by name at run time, because the button is known only as a QObject.
    // run() takes no argument and fits both forms.
    connect(button, isPlainArea ? SIGNAL(clicked(QQuickMouseEvent *)) : SIGNAL(clicked()), this, SLOT(run()));
    connect(receiver, &QObject::destroyed, this, &ClickListener::end);
}

void ClickListener::end()
{
    m_receiver = nullptr;
    deleteLater();
}

void ClickListener::run()
{
    const auto action = m_action; // a copy, because the action may remove this listener
    if (m_receiver)
        action();
}

void AddClickListener(QQuickItem *button, QObject *receiver, std::function<void()> action)
{
    new ClickListener(button, receiver, std::move(action));
}

void RemoveClickListeners(QQuickItem *button, const QObject *receiver)
{
    // Only direct children, so listeners of buttons nested inside this one stay.
    const auto listeners = button->findChildren<ClickListener *>(QString(), Qt::FindDirectChildrenOnly);
    for (ClickListener *listener : listeners) {
        if (!receiver || listener->receiver() == receiver)
            listener->end();
    }
}

} // namespace Pelmora
