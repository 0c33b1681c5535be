/*
 * Places the explanation step under the user consent module. The base completes a provider as
 * accepted without calling Show, so one that waits for the player must override InitializeModule.
 */
#include "Modules/UserConsent/VGATTPrePopupManager.h"

#include "Modules/UserConsent/VGUserConsentManager.h"

namespace Vantigo::inline UserConsent {

VGModule *VGATTPrePopupManager::Parent() const
{
    return &VGUserConsentManager::Instance();
}

void VGATTPrePopupAbstract::InitializeCallbacks()
{
    InitWithoutTimer();
    VGModule::InitializeCallbacks();
}

void VGATTPrePopupAbstract::InitializeModule()
{
    Log(QStringLiteral("Current platform : Android - No need for ATT PrePopup"));
    PrePopupAccepted();
}

} // namespace Vantigo::inline UserConsent
