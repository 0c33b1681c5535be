/*
 * Plays a preset as vibration and sound under one shared name. The haptics setting holds back only
 * the vibration; the sound is played either way.
 */
#include "Shell/FeedbackManager.h"

#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "Shell/ShellSources.h"

namespace Pelmora::FeedbackManager {

static QString nameOf(HapticPreset preset)
{
    // Must keep the order of HapticPreset, whose value is the index: Success is 2 and gives
    // names[2].
    constexpr const char *names[] = {"LightImpact", "MediumImpact", "Success", "Failure"};
    return QLatin1String(names[int(preset)]);
}

bool IsHapticsEnabled()
{
    return shellSources().hapticsEnabled();
}

void EnableHaptics(bool enable)
{
    shellSources().saveHapticsEnabled(enable);
    // The setting is saved first, so this sample vibration already passes the check.
    if (enable)
        PlayHapticPattern(HapticPreset::LightImpact);
}

void PlayHapticPattern(HapticPreset preset)
{
    if (IsHapticsEnabled())
        Platform::services().phone->playHaptic(nameOf(preset));
    PlaySoundOf(preset);
}

void PlaySoundOf(HapticPreset preset)
{
    if (PlaySound)
        PlaySound(nameOf(preset));
}

} // namespace Pelmora::FeedbackManager
