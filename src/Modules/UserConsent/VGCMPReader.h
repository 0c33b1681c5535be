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
};

} // namespace Vantigo::inline UserConsent
