#pragma once

#include "Core/GameLogic/HintType.h"

namespace Pelmora {

// In gems, for the classic modes. Also used to value offers that contain hints.
inline int gemPriceOf(HintType type)
{
    return type == HintType::RevealRandomLetter ? 100 : 50;
}

} // namespace Pelmora
