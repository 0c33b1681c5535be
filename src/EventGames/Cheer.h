#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"

#include <QQuickItem>

namespace Pelmora {

// A short cheer after a won level of an event game, before its result. A tap ends it.
Task<> cheer(QQuickItem *parent);

} // namespace Pelmora
