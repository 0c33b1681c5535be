/*
 * Declares the step that adds endless mode to the game.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

void startEndless(Services &services);

} // namespace Pelmora
