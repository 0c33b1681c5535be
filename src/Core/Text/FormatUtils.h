#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

namespace Pelmora::FormatUtils {

// Two units as the player's language shortens them: "2w 3d", "5時間 10分". Past times show as zero.
QString GetFormattedTimeLeft(TimeSpan span);

DateTime UnixTimestampToDateTime(qint64 seconds);     // UTC
qint64 DateTimeToUnixTimestamp(const DateTime &date); // of the reading: no time zone is converted

} // namespace Pelmora::FormatUtils
