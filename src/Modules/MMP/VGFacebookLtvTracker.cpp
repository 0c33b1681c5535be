/*
 * Reports an event to the social service when an ad impression crosses a revenue threshold, and
 * one for 0 dollars at the first start that finds the service ready. It starts after VGFacebook,
 * which initializes that service. The amount is part of the event's name, built by GetFBEventId.
 */
#include "Modules/MMP/VGFacebookLtvTracker.h"

#include "Engine/Preferences.h"
#include "Modules/Base/Switches.h"
#include "Modules/MMP/VGFacebook.h"
#include "Modules/Tools/Conversions.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Services.h"
#include "Platform/SocialEvents.h"

namespace Vantigo::inline MMP {

using Pelmora::Platform::services;

namespace {

const QString FacebookZeroEventKey = QStringLiteral("vg_fb_impression_event0"); // set once the 0-dollar event was sent

void report(const QString &event)
{
    VGUserConsent::Report([event] { services().socialEvents->logEvent(event); });
}

} // namespace

QString VGFacebookLtvTracker::GetFBEventId(float threshold)
{
    // The text is split at the point: "0.01" gives "0" and "01". A text without a point, such as
    // "5", gets a "0" and becomes "ad_revenue_5_0_usd".
    const QString amount = toText(threshold);
    return QStringLiteral("ad_revenue_%1_%2_usd")
        .arg(amount.section(u'.', 0, 0), amount.contains(u'.') ? amount.section(u'.', 1) : QStringLiteral("0"));
}

void VGFacebookLtvTracker::InitializeCallbacks()
{
    startAfter(VGFacebook::Instance());
    LtvTracker::InitializeCallbacks();
}

void VGFacebookLtvTracker::InitializeModule()
{
    const bool isThere = services().socialEvents->isInitialized();
    // The key is set only if the service is ready, so that a failed start leaves the event for a
    // later one.
    if (isThere && !Preferences::instance().has(FacebookZeroEventKey)) {
        report(GetFBEventId(0));
        Preferences::instance().setFloat(FacebookZeroEventKey, 0);
    }
    // If statistics are refused, VGFacebook doesn't start the service, so its absence is no
    // failure.
    InitializationComplete(isThere || !VGUserConsent::AllowsStatistics());
}

void VGFacebookLtvTracker::CheckAndTrackThreashold(const VGAdInfo &ad)
{
    if (isSwitchedOff(VGFacebook::Instance()) || !VGUserConsent::AllowsStatistics())
        return;
    if (!services().socialEvents->isInitialized())
        return LogError(QStringLiteral("Facebook SDK was not initialized. Aborting CheckAndTrackThreshold"));
    for (const float threshold : std::as_const(Settings()->LtvThresholds)) {
        if (isCrossedBy(ad, threshold))
            report(GetFBEventId(threshold));
    }
}

} // namespace Vantigo::inline MMP
