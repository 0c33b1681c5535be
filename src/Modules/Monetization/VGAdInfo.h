#pragma once

#include "Modules/Monetization/VGAdType.h"

namespace Vantigo::inline Monetization {

// One ad, as the network tells of it.
struct VGAdInfo
{
    QString AdUnitIdentifier;
    QString AdFormat;
    QString NetworkName;
    QString NetworkPlacement;
    QString Placement = QStringLiteral("default"); // where in the game
    QString CreativeIdentifier;
    double Revenue = 0; // US dollars
    QString RevenuePrecision;

    QString ToString() const;
};

} // namespace Vantigo::inline Monetization
