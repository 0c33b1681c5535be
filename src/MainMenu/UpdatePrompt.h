#pragma once

#include "Core/Core.h"

namespace Pelmora {

// Tells the player about a newer version, over any screen. If the publisher demands it, the prompt stays until it is
// installed.
void showUpdatePrompt();

} // namespace Pelmora
