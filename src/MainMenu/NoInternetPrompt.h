#pragma once

#include "Core/Core.h"

namespace Pelmora {

// Covers the game while there is no way to the internet, if the publisher wants it so.
void connectNoInternetPrompt();

} // namespace Pelmora
