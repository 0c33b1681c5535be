/*
 * Declares the start-up step that registers the word run, its availability and its tab.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

namespace Pelmora {

void startWordRun(Services &services);

} // namespace Pelmora
