#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QString>

namespace Pelmora {

class BaseGameController;

// Whether a classic mode can be left now: not while a guess is checked, a popup is open, or a new level is about to be
// celebrated. The results can always be left.
struct ExitState
{
    bool isOnEndGame = false;
    bool isOnLevelComplete = false;
    bool hasLevelController = false;
    bool isPlayerLeveledUp = false;
    bool isExitButtonActive = false;
    bool isExitButtonInteractable = false;
    bool isBasePopupVisible = false;
    bool isPopupLayerVisible = false;

    bool allowsExit(const QString &mode) const; // logs why not
};

ExitState exitState(const BaseGameController &game, const View *endGameScreen);

} // namespace Pelmora
