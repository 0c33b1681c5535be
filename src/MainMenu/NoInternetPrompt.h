#pragma once

#include "Core/Core.h"

namespace Pelmora {

// Covers the game while there is no internet connection, if the publisher wants that.
void connectNoInternetPrompt();

} // namespace Pelmora
