#pragma once

#include "Engine/DateTime.h"
#include "Engine/Json.h"

#include <QList>

// Remote settings for certain days of the year, from assets/Settings/Seasons.json.
namespace Pelmora::Platform::Local {

struct SeasonalSettings
{
    // "2027-03-21" is a single day, "02-07" the same day every year, "24" the same day every month. "Easter-6" and
    // "DragonBoat+3" count days from that holiday. All in UTC.
    QString from;
    QString until; // exclusive; replaces "%until%" in the values
    int since = 0; // the first year
    // "%fromSeconds%" and "%untilSeconds%" are replaced by Unix seconds.
    Engine::OrderedMap<QString, Engine::RawJson> values;
    FIELDS(from, until, since, values)
};

Engine::OrderedMap<QString, Engine::RawJson> settingsOfTheSeason(const QList<SeasonalSettings> &seasons,
                                                                 const Engine::DateTime &now);

} // namespace Pelmora::Platform::Local
