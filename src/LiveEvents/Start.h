/*
 * Declares the call that sets up the services of live events.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

void startLiveEvents(Services &services);

} // namespace Pelmora
