#pragma once

#include "Modules/Base/Event.h"

#include <QString>

namespace Vantigo::inline UserConsent {

// Reads the player's consent that a consent platform has saved for ad networks. In lists, each bit is a purpose or
// vendor.
class VGCMPReader
{
public:
    static QString GetString(const QString &key); // empty if missing
    static QString GetTCFString();                // also logs the lists
    static bool HasGenericConsent();              // to all ten purposes of the standard

    // These names are defined by the consent standard.
    static QString GetVendorConsents() { return GetString(QStringLiteral("IABTCF_VendorConsents")); }
    static QString GetVendorInterests() { return GetString(QStringLiteral("IABTCF_VendorLegitimateInterests")); }
    static QString GetPurposeConsents() { return GetString(QStringLiteral("IABTCF_PurposeConsents")); }
    static QString GetPurposeInterests() { return GetString(QStringLiteral("IABTCF_PurposeLegitimateInterests")); }
    static QString GetPublisherConsent() { return GetString(QStringLiteral("IABTCF_PublisherConsent")); }
    static QString GetPublisherInterests() { return GetString(QStringLiteral("IABTCF_PublisherLegitimateInterests")); }
};

} // namespace Vantigo::inline UserConsent
