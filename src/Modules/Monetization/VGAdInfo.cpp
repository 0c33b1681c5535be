/*
 * Writes the data of an ad as one line of text, naming an empty placement "default".
 */
#include "Modules/Monetization/VGAdInfo.h"

#include "Modules/Tools/Conversions.h"

namespace Vantigo::inline Monetization {

QString VGAdInfo::ToString() const
{
    // One arg call fills all the places at once, so a "%1" inside a name isn't replaced.
    return QStringLiteral("[AdInfo adUnitIdentifier: %1, adFormat: %2, networkName: %3, networkPlacement: %4, "
                          "creativeIdentifier: %5, placement: %6, revenue: %7, revenuePrecision: %8]")
        .arg(AdUnitIdentifier, AdFormat, NetworkName, NetworkPlacement, CreativeIdentifier,
             Placement.isEmpty() ? QStringLiteral("default") : Placement, toText(Revenue), RevenuePrecision);
}

} // namespace Vantigo::inline Monetization
