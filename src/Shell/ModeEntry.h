#pragma once

#include "Core/Core.h"

#include <QString>

namespace Pelmora {

bool isModeOn(const QString &name);          // it is part of this game, and its settings have it
void enterModeFromMenu(const QString &name); // as by its button, which says so when the player can't

} // namespace Pelmora
