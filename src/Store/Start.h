/*
 * Declares the one call that sets up the store's services.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

void startStore(Services &services);

} // namespace Pelmora
