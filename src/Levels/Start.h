/*
 * Declares the call that adds the levels to the game's modes.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

void startLevels(Services &services);

} // namespace Pelmora
