#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <functional>

namespace Pelmora {

// Shown by a game when the player has reached a new level.
class LevelCompleteScreen : public View
{
    Q_OBJECT

public:
    using View::View;
    virtual void EnableScreen(std::function<void()> onScreenClosed) = 0;
};

} // namespace Pelmora
