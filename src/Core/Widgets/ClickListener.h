#pragma once

#include "Core/Core.h"

#include <QObject>
#include <QPointer>

#include <functional>

namespace Pelmora {

// Connects the click of a QML button to a function. Owned by the button.
class ClickListener : public QObject
{
    Q_OBJECT

public:
    ClickListener(QObject *button, QObject *receiver, std::function<void()> action);
    const QObject *receiver() const { return m_receiver; }
    void end();

public slots:
    void run();

private:
    QPointer<QObject> m_receiver;
    std::function<void()> m_action;
};

} // namespace Pelmora
