/*
 * Declares the function that connects the calendar at startup.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

void startCalendar(Services &services);

} // namespace Pelmora
