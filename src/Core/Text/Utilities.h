#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

namespace Pelmora::Utilities {

// "3D:4H", "4H:5M", "5M:6S" or "6S"; empty when nothing is left.
QString GetRemainingDurationText(TimeSpan span);
QString GetRemainingDurationText(const DateTime &end); // from now on; UTC

bool IsTablet(); // the game's window measures 7 inches or more from corner to corner

QString GetResourceSprite(const QString &id); // URL of the picture of a currency or item; empty when there is none

} // namespace Pelmora::Utilities
