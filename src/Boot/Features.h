#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

// Starts every feature, once saves and wallet are loaded. They are destroyed in reverse order, with the services.
void startFeatures(Services &services);

} // namespace Pelmora
