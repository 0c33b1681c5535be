#include "Shell/FeedbackManager.h"

#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "Shell/ShellSources.h"

namespace Pelmora::FeedbackManager {

bool IsHapticsEnabled()
{
    return shellSources().hapticsEnabled();
}

void EnableHaptics(bool enable)
{
    shellSources().saveHapticsEnabled(enable);
    if (enable)
        PlayHapticPattern(HapticPreset::LightImpact);
}

void PlayHapticPattern(HapticPreset preset)
{
    constexpr const char *names[] = {"LightImpact", "MediumImpact", "Success", "Failure"};
    const QLatin1String name(names[int(preset)]);
    if (IsHapticsEnabled())
        Platform::services().phone->playHaptic(name);
    if (PlaySound)
        PlaySound(name);
}

} // namespace Pelmora::FeedbackManager
