#pragma once

#include "Core/Core.h"

#include <functional>

namespace Pelmora {

// Popups that any screen can open.
namespace UniversalPopupManager {

void EnableMissingDiamondInfoPopup(); // leads to the shop if there is one
void EnableMoreEnergyPopup();

void ShowNoConnectionPopup();
void ShowErrorPopup();
void OpenLeaveApplicationPopup(); // asks the player, and then closes the game
void ShowBrokenChallengeLink();

// The popup that offers more energy. Set by the normal mode.
inline std::function<void()> moreEnergyPopup;

} // namespace UniversalPopupManager
} // namespace Pelmora
