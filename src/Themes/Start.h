/*
 * Declares the function that sets up the themes at start.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

void startThemes(Services &services);

} // namespace Pelmora
