#pragma once

#include "Core/Core.h"

#include <functional>

namespace Pelmora {

// The listener is called when the player's progress is saved: once for everything that is saved together, and within
// the same change.
void onProgressSaved(std::function<void()> listener);

} // namespace Pelmora
