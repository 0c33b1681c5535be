#pragma once

#include "Core/Core.h"

namespace Pelmora {

// Tells the player about a newer version, over any screen. If the publisher demands it, the prompt stays until it is
// installed.
void showUpdatePrompt();

// Owes the gift for an update, once the game no longer asks for one. The menu pays it out.
void oweUpdateGift();

} // namespace Pelmora
