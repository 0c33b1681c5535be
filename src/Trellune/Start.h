/*
 * Declares the one call that adds the event to the game.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

void startTrellune(Services &services);

} // namespace Pelmora
