#pragma once

#include "Engine/Task.h"
#include "Modules/Base/Event.h"

#include <QStringList>

namespace Vantigo::inline Tools {

// Where the player is, as the country lookup names it: "US" and "CA", say. Both are empty when nobody knows.
struct Location
{
    QString countryCode;
    QString regionCode;
};

class LocalisationUtils
{
public:
    static Task<Location> GetLocalisationCode(); // always answers, within seconds

    static bool isGDPRApplied(const Location &location); // players there are asked for their consent
    static bool isEEA(const Location &location);         // with the United Kingdom and Switzerland
    static const QStringList &GetCountryCodesGDPR();
};

} // namespace Vantigo::inline Tools
