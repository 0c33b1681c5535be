#pragma once

#include "Core/Core.h"

#include <QQuickItem>

#include <functional>

namespace Pelmora {

// What C++ listens to on a button of the kit, or on any item with a signal clicked(). Listeners go with their receiver.
void AddClickListener(QQuickItem *button, QObject *receiver, std::function<void()> action);
// Those added here, of one receiver or of all; what the template itself does stays.
void RemoveClickListeners(QQuickItem *button, const QObject *receiver = nullptr);

} // namespace Pelmora
