#pragma once

#include "Modules/Base/VGModule.h"

namespace Vantigo::inline Core {

// From afar, by its own switch or one above it. Such a module counts as initialised, and must pass nothing on.
inline bool isSwitchedOff(const VGModule &module)
{
    const VGModule *parent = module.Parent();
    return !module.MustBeInitialized() || (parent && isSwitchedOff(*parent));
}

} // namespace Vantigo::inline Core
