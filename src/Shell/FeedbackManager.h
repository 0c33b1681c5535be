#pragma once

#include "Core/Core.h"

#include <QString>

#include <functional>

namespace Pelmora {

enum class HapticPreset { LightImpact, MediumImpact, Success, Failure };

// Vibration, and the sound that goes with it.
namespace FeedbackManager {

bool IsHapticsEnabled();
void EnableHaptics(bool enable); // also saves the setting
void PlayHapticPattern(HapticPreset preset);
void PlaySoundOf(HapticPreset preset); // without the vibration

inline std::function<void(const QString &preset)> PlaySound; // set at start-up

} // namespace FeedbackManager
} // namespace Pelmora
