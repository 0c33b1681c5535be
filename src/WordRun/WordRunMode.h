#pragma once

#include "Economy/OwedBundle.h"
#include "Shell/ModeRecord.h"

namespace Pelmora {

const ModeRecord &wordRunMode();
inline constexpr OwedBundle WordRunChest{"WordRunChest", Category::WordRun}; // of the level just won

} // namespace Pelmora
