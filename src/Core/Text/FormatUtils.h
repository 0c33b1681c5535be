#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

namespace Pelmora::FormatUtils {

// Returns the two largest units, abbreviated in the player's language: "2w 3d", "5時間 10分". Negative times are shown
// as zero.
QString GetFormattedTimeLeft(TimeSpan span);

DateTime UnixTimestampToDateTime(qint64 seconds);     // UTC
qint64 DateTimeToUnixTimestamp(const DateTime &date); // uses the clock reading, without converting the time zone

} // namespace Pelmora::FormatUtils
