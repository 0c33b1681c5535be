#pragma once

#include "Modules/Base/Event.h"

#include <QString>

namespace Vantigo::inline UserConsent {

// What a consent platform has written down for ad networks. Each bit of a list stands for a purpose or a vendor.
class VGCMPReader
{
public:
    static QString GetString(const QString &key); // empty when there is none
    static QString GetTCFString();                // logs the lists as well
    static bool HasGenericConsent();              // to the ten purposes of the standard
};

} // namespace Vantigo::inline UserConsent
