#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <functional>

namespace Pelmora {

// The screen that a game shows when the player reached a new level.
class LevelCompleteScreen : public View
{
    Q_OBJECT

public:
    using View::View;
    virtual void EnableScreen(std::function<void()> onScreenClosed) = 0;
};

} // namespace Pelmora
