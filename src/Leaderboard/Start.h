/*
 * Declares the one call that sets up the leaderboard.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

void startLeaderboard(Services &services);

} // namespace Pelmora
