/*
 * Declares startChallenge(), which works on the caller's Services by reference.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

void startChallenge(Services &services);

} // namespace Pelmora
