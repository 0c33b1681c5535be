#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

namespace Pelmora::Utilities {

// Returns "3D:4H", "4H:5M", "5M:6S" or "6S"; empty if no time is left.
QString GetRemainingDurationText(TimeSpan span);
QString GetRemainingDurationText(const DateTime &end); // time from now until `end`, in UTC

bool IsTablet(); // whether the diagonal of the game's window is 7 inches or more

QString GetResourceSprite(const QString &id); // URL of the picture of a currency or item; empty if there is none

} // namespace Pelmora::Utilities
