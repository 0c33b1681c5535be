/*
 * Declares the one call that sets up the season pass.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

void startSeasonPass(Services &services);

} // namespace Pelmora
