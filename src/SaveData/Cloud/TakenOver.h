#pragma once

#include "Core/Core.h"

#include <QLatin1String>

namespace Pelmora {

// A preference that stands from the moment when another device's progress was taken over until the wallet knows. It
// holds the balances that belong to it, by currency; none: they are those in the cloud.
inline constexpr QLatin1String TakenOverKey{"ProgressTakenOver"};

} // namespace Pelmora
