#pragma once

#include "Core/Core.h"

#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// An "offline" badge, visible while no account is signed in. Template "Accounts/ConnectionMark".
class ConnectionUnavailable : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool noConnection READ noConnection NOTIFY changed)

public:
    explicit ConnectionUnavailable(QQuickItem *parent = nullptr);
    Q_INVOKABLE void OpenNoConnectionPopup(); // offers to restart the game

signals:
    void changed();

private:
    static bool noConnection();
};

} // namespace Pelmora
