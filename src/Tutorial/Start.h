/*
 * Declares the start-up step that registers the tutorial as a game mode.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

void startTutorial(Services &services);

} // namespace Pelmora
