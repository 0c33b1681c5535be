#pragma once

#include "Modules/Base/VGModule.h"

namespace Vantigo::inline Core {

// Whether the module, or one of its parents, is switched off remotely. It counts as initialised then, so check this
// before sending anything to its service.
inline bool isSwitchedOff(const VGModule &module)
{
    const VGModule *parent = module.Parent();
    return !module.MustBeInitialized() || (parent && isSwitchedOff(*parent));
}

} // namespace Vantigo::inline Core
