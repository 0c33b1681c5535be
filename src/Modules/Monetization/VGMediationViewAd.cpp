/*
 * Drives a banner or rectangle through the platform's ad service, which creates its view once and
 * then refreshes, shows and hides it by the ad unit id.
 */
#include "Modules/Monetization/VGMediationViewAd.h"

#include "Modules/Core/VantigoSDK.h"
#include "Platform/Services.h"

namespace Vantigo::inline Monetization {

using Pelmora::Platform::AdFormat;
using Pelmora::Platform::services;

bool VGMediationViewAd::IsReady() const
{
    return m_isLoaded && !VantigoSDK::IsNoAd(adType());
}

void VGMediationViewAd::LoadAd()
{
    // The first call creates the view; later calls find the flag set and reload the existing one.
    if (std::exchange(m_isCreated, true))
        UpdateAutoRefresh();
    else
        services().ads->createView(AdFormat(adType()), AdUnitId(), m_position, m_background);
}

void VGMediationViewAd::UpdateAutoRefresh()
{
    services().ads->setAutoRefresh(AdUnitId(), false);
    // The base class must be named here. A plain LoadAd() would call this method again without end
    // once the view exists.
    VGMediationAd::LoadAd();
    services().ads->setAutoRefresh(AdUnitId(), true);
}

void VGMediationViewAd::ShowAd()
{
    if (!m_isLoaded)
        return;
    services().ads->showView(AdUnitId(), ShowingAdInfo().Placement);
    displayed();
}

void VGMediationViewAd::Hide()
{
    services().ads->hideView(AdUnitId());
    // Hiding a view that isn't showing must not report a closed ad.
    if (IsShowing())
        closed();
}

} // namespace Vantigo::inline Monetization
