#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

namespace Pelmora::FormatUtils {

// Two units with the first letters of their names in the player's language: "2w 3d", "5h 10m". Past times show as zero.
QString GetFormattedTimeLeft(TimeSpan span);

DateTime UnixTimestampToDateTime(qint64 seconds);     // UTC
qint64 DateTimeToUnixTimestamp(const DateTime &date); // of the reading: no time zone is converted

} // namespace Pelmora::FormatUtils
