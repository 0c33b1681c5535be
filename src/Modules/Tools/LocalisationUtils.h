#pragma once

#include "Engine/Task.h"
#include "Modules/Base/Event.h"

#include <QStringList>

namespace Vantigo::inline Tools {

// The player's country and region from the country lookup, such as "US" and "CA". Both are empty if unknown.
struct Location
{
    QString countryCode;
    QString regionCode;
};

class LocalisationUtils
{
public:
    static Task<Location> GetLocalisationCode(); // always returns within seconds

    static bool isGDPRApplied(const Location &location); // whether players there must be asked for consent
    static bool isEEA(const Location &location);         // includes the United Kingdom and Switzerland
    static const QStringList &GetCountryCodesGDPR();
};

} // namespace Vantigo::inline Tools
