#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

#include <optional>

namespace Pelmora {

// A date as remote settings write it, in UTC. One without a zone is read in the zone that its feature names. Empty when
// it can't be read.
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
