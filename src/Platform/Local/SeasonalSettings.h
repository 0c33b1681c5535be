#pragma once

#include "Engine/DateTime.h"
#include "Engine/Json.h"

#include <QList>

// Remote settings that hold for some days: assets/Settings/Seasons.json.
namespace Pelmora::Platform::Local {

struct SeasonalSettings
{
    // "2027-03-21" is one day, "02-07" the same day of each year, "24" that of each month; "Easter-6" and
    // "DragonBoat+3" count days from that feast. All in UTC.
    QString from;
    QString until; // its midnight is the end, and stands for %until% in the values
    int since = 0; // the first year
    // "%fromSeconds%" and "%untilSeconds%" become Unix seconds.
    Engine::OrderedMap<QString, Engine::RawJson> values;
    FIELDS(from, until, since, values)
};

Engine::OrderedMap<QString, Engine::RawJson> settingsOfTheSeason(const QList<SeasonalSettings> &seasons,
                                                                 const Engine::DateTime &now);

} // namespace Pelmora::Platform::Local
