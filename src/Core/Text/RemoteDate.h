#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

#include <optional>

namespace Pelmora {

// Reads a date from remote settings and converts it to UTC. `zoneIfNone` is the zone of dates that don't name one.
// Empty if the date is invalid.
inline std::optional<DateTime> readRemoteDate(const QString &iso, DateTime::Kind zoneIfNone)
{
    const std::optional<DateTime> date = DateTime::fromIso(iso);
    if (!date)
        return {};
    if (date->kind() != DateTime::Kind::None || zoneIfNone == DateTime::Kind::Local)
        return date->toUtc();
    return date->withKind(DateTime::Kind::Utc);
}

} // namespace Pelmora
