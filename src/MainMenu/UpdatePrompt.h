#pragma once

#include "Core/Core.h"

namespace Pelmora {

// Over whatever the player sees: there is a newer version. One that the publisher demands stays until it is installed.
void showUpdatePrompt();

} // namespace Pelmora
