#pragma once

#include "Core/Core.h"

#include <QString>

namespace Pelmora {

bool isModeOn(const QString &name);          // it is registered and enabled in the settings
void enterModeFromMenu(const QString &name); // like its button, which explains why if the player can't enter

} // namespace Pelmora
