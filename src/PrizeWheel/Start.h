/*
 * Declares the function that sets up the prize wheel.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

void startPrizeWheel(Services &services);

} // namespace Pelmora
