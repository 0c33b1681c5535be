#pragma once

#include "Modules/Monetization/VGAdType.h"

namespace Vantigo::inline Monetization {

// What the ad network reports about an ad.
struct VGAdInfo
{
    QString AdUnitIdentifier;
    QString AdFormat;
    QString NetworkName;
    QString NetworkPlacement;
    QString Placement = QStringLiteral("default"); // the place in the game
    QString CreativeIdentifier;
    double Revenue = 0; // US dollars
    QString RevenuePrecision;

    QString ToString() const;
};

} // namespace Vantigo::inline Monetization
