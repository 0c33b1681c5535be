#include "Shell/Consent/ConsentScreens.h"

#include "Modules/UserConsent/VGCustomGDPR.h"

namespace Pelmora {

void addConsentScreens()
{
    Vantigo::VGCustomGDPR::Instance().gdprWindows = {
        {0, QStringLiteral("Shell/ConsentPopup")},
        {1, QStringLiteral("Shell/ConsentSwitches")},
    };
}

} // namespace Pelmora
