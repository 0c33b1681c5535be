#pragma once

#include "Core/Core.h"

namespace Pelmora {

enum class HapticPreset { LightImpact, MediumImpact, Success, Failure };

// What the player feels in the hand.
namespace FeedbackManager {

bool IsHapticsEnabled();
void EnableHaptics(bool enable); // and remembers it
void PlayHapticPattern(HapticPreset preset);

} // namespace FeedbackManager
} // namespace Pelmora
