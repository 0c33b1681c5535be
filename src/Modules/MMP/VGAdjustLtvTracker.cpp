/*
 * Sends an attribution event when an ad impression crosses a configured revenue threshold, and a
 * separate one for a threshold of 0 that is remembered in the preferences. Start-up follows
 * VGAdjust, because the events go out through it. Both paths end in SendEvent, which reads the
 * remote switch at the moment of sending.
 */
#include "Modules/MMP/VGAdjustLtvTracker.h"

#include "Engine/Preferences.h"
#include "Modules/MMP/VGAdjust.h"
#include "Modules/Tools/CurrentPlatform.h"

#include <algorithm>

namespace Vantigo::inline MMP {

namespace {

const QString ThresholdSwitch = QStringLiteral("Adjust_LTV_Threshold");
const QString AdjustZeroEventKey = QStringLiteral("vg_adjust_impression_event0"); // set once the 0-dollar event is done

void SendEvent(const VGAdjustLtvEvent &event)
{
    if (VGRemoteConfig::GetBooleanValue(ThresholdSwitch))
        VGAdjust::TrackSimpleEvent(event.PlatformSpecificEventToken());
}

} // namespace

QString VGAdjustLtvEvent::PlatformSpecificEventToken() const
{
    // On iOS, an empty AdjustTokenIOS falls back to AdjustToken, so one token can serve both
    // platforms.
    const bool usesIOS = CurrentPlatform::Is(Platform::IOS) && !AdjustTokenIOS.isEmpty();
    return (usesIOS ? AdjustTokenIOS : AdjustToken).trimmed();
}

void VGAdjustLtvTracker::InitializeCallbacks()
{
    // With 0 as the default, nothing is sent until the remote configuration turns the switch on.
    VGRemoteConfig::AddDefaultValue(ThresholdSwitch, 0);
    startAfter(VGAdjust::Instance());
    LtvTracker::InitializeCallbacks();
}

void VGAdjustLtvTracker::InitializeModule()
{
    const QList<VGAdjustLtvEvent> &events = Settings()->LtvThresholds;
    // One event without a token makes the start fail. An empty list counts as success.
    InitializationComplete(std::ranges::none_of(
        events, [](const VGAdjustLtvEvent &event) { return event.PlatformSpecificEventToken().isEmpty(); }));

    const auto zero = std::ranges::find(events, 0.0F, &VGAdjustLtvEvent::LtvThreshold);
    if (zero == events.end() || Preferences::instance().has(AdjustZeroEventKey))
        return;
    SendEvent(*zero);
    Preferences::instance().setFloat(AdjustZeroEventKey, 0); // even if the threshold events are switched off
}

void VGAdjustLtvTracker::CheckAndTrackThreashold(const VGAdInfo &ad)
{
    for (const VGAdjustLtvEvent &event : std::as_const(Settings()->LtvThresholds)) {
        if (isCrossedBy(ad, event.LtvThreshold))
            SendEvent(event);
    }
}

} // namespace Vantigo::inline MMP
