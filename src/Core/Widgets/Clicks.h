#pragma once

#include "Core/Core.h"

#include <QQuickItem>

#include <functional>

namespace Pelmora {

// Calls `action` on every click of a Kit button, or of any item with a clicked() signal, until the receiver is
// destroyed.
void AddClickListener(QQuickItem *button, QObject *receiver, std::function<void()> action);
// Removes the listeners added here, of one receiver or of all. What the QML template connects stays.
void RemoveClickListeners(QQuickItem *button, const QObject *receiver = nullptr);

} // namespace Pelmora
