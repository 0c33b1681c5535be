#pragma once

#include "Modules/UserConsent/VGGDPRStatus.h"

namespace Vantigo::inline UserConsent {

// What the player allows. Whoever needs to know starts on OnComplete, and reads the answers then:
//
//     void InitializeCallbacks() override { startOn(VGUserConsent::OnComplete()); }
class VGUserConsent
{
public:
    static Event<> &OnComplete(); // told at every end of the questions; has no memory
    static void TriggerCompleteCallback();

    static VGGDPRStatus &GdprStatus(); // the one in force: never copy it, it changes in place
    static bool HasFullConsent();
};

} // namespace Vantigo::inline UserConsent
