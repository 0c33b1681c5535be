/*
 * Declares the call that sets up the tabs' service and hooks.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

void startTabs(Services &services);

} // namespace Pelmora
