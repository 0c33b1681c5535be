#pragma once

#include "Economy/OwedBundle.h"

namespace Pelmora {

inline constexpr OwedBundle WordRunChest{"WordRunChest", Category::WordRun}; // of the level just won

} // namespace Pelmora
