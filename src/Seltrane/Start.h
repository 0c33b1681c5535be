/*
 * Declares the function that sets up the letter-board event at start-up.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

// Call it after the wallet is created, because it initializes the manager.
void startSeltrane(Services &services);

} // namespace Pelmora
