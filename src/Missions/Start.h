/*
 * Declares the start-up call that builds the missions feature from the services.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

void startMissions(Services &services);

} // namespace Pelmora
