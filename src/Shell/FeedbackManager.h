#pragma once

#include "Core/Core.h"

#include <QString>

#include <functional>

namespace Pelmora {

enum class HapticPreset { LightImpact, MediumImpact, Success, Failure };

// What the player feels in the hand, and hears with it.
namespace FeedbackManager {

bool IsHapticsEnabled();
void EnableHaptics(bool enable); // and remembers it
void PlayHapticPattern(HapticPreset preset);

inline std::function<void(const QString &preset)> PlaySound; // filled at start-up

} // namespace FeedbackManager
} // namespace Pelmora
