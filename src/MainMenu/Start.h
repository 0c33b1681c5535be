/*
 * Declares the start-up call that hooks the main menu into the game.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

void startMainMenu(Services &services);

} // namespace Pelmora
