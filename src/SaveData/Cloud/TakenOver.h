#pragma once

#include "Core/Core.h"

#include <QLatin1String>

namespace Pelmora {

// This preference is set when another device's progress was taken over, and removed once the wallet has adopted its
// balances. It contains these balances by currency. If it is empty, the wallet uses those in the cloud.
inline constexpr QLatin1String TakenOverKey{"ProgressTakenOver"};

// When these balances were uploaded. Only set on a phone that comes from an earlier version of the game: what that sold
// is only in the cloud's wallet, so higher balances that were stored there since then are preferred.
inline constexpr QLatin1String TakenOverTimeKey{"ProgressTakenOverTime"};

} // namespace Pelmora
