/*
 * Connects the consent modules with the game's own popups: two numbered windows for the questions,
 * and a notice for when consent is unavailable.
 */
#include "Shell/Consent/ConsentScreens.h"

#include "Modules/UserConsent/VGCustomGDPR.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Shell/Notices/NoticePopup.h"

namespace Pelmora {

void addConsentScreens()
{
    // The assignment replaces the whole map.
    Vantigo::VGCustomGDPR::Instance().gdprWindows = {
        {0, QStringLiteral("Shell/ConsentPopup")},
        {1, QStringLiteral("Shell/ConsentSwitches")},
    };
    Vantigo::VGUserConsent::OnUnavailable().add([] {
        showNotice({"UI/no-connection", "setting_privacy", "consent_unavailable"});
    });
}

} // namespace Pelmora
