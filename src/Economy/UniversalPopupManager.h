#pragma once

#include "Core/Core.h"

#include <functional>

namespace Pelmora {

// The popups that any screen may need.
namespace UniversalPopupManager {

void EnableMissingDiamondInfoPopup(); // leads to the store when there is one
void EnableMoreEnergyPopup();

void ShowNoConnectionPopup();
void ShowErrorPopup();
void OpenLeaveApplicationPopup(); // and leaves, if the player says so
void ShowBrokenChallengeLink();

// The popup of more energy belongs to normal mode, which puts its own in place.
inline std::function<void()> moreEnergyPopup;

} // namespace UniversalPopupManager
} // namespace Pelmora
