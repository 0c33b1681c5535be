/*
 * Declares the startup function that sets up the daily word.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

void startDaily(Services &services);

} // namespace Pelmora
