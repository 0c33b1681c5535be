/*
 * Passes the analytics switch through to VGGDPRManager, which holds the consent; no copy is kept
 * here.
 */
#include "Modules/Analytics/VGAnalyticsTrackingButton.h"

#include "Engine/Log.h"
#include "Modules/Tools/Conversions.h"
#include "Modules/UserConsent/VGGDPRManager.h"

namespace Vantigo {

void VGAnalyticsTrackingButton::created()
{
    // changed() comes from the manager's event, not from the setter, so a change made elsewhere
    // also reaches the switch.
    VGGDPRManager::Instance().Callbacks().OnConsentUpdated.add(this, [this](const VGGDPRStatus &) { emit changed(); });
}

bool VGAnalyticsTrackingButton::accepted()
{
    return VGGDPRManager::Instance().GdprStatus().AnalyticsAccepted;
}

void VGAnalyticsTrackingButton::UpdateAnalyticsConsent(bool isAccepted)
{
    logInfo(QStringLiteral("Analytics consent changed to : ") + toText(isAccepted));
    VGGDPRManager::Instance().SetAnalyticsAccepted(isAccepted);
}

} // namespace Vantigo
