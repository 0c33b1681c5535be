#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

// The player's own pages: name, avatar, badges, titles, statistics and settings.
void startProfile(Services &services);

} // namespace Pelmora
