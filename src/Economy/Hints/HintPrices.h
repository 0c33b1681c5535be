#pragma once

#include "Core/GameLogic/HintType.h"

namespace Pelmora {

// In gems, in the classic modes. What else holds hints is measured by it, too.
inline int gemPriceOf(HintType type)
{
    return type == HintType::RevealRandomLetter ? 100 : 50;
}

} // namespace Pelmora
