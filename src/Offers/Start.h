/*
 * Declares the call that creates the offers' managers in the services.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

void startOffers(Services &services);

} // namespace Pelmora
