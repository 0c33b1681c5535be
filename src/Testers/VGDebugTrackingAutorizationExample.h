#pragma once

#include "Modules/UserConsent/VGUserConsent.h"

namespace Vantigo {

// Asks the player again.
struct VGDebugTrackingAutorizationExample
{
    static void ShowATT() { VGUserConsent::ShowATT(); }
    static void ShowGDPR() { VGUserConsent::ShowGDPR(); }
};

} // namespace Vantigo
