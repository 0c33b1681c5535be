#pragma once

#include "Core/Core.h"

#include <functional>

namespace Pelmora {

// Called when the player's progress has been saved, once for all that is saved together and in the same change.
void onProgressSaved(std::function<void()> listener);

} // namespace Pelmora
