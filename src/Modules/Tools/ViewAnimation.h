#pragma once

#include "Engine/Task.h"

#include <functional>

namespace Vantigo::inline Tools {

class ViewAnimation
{
public:
    // Changes the height linearly, in real seconds because the game may be paused. Replaces a running animation of the
    // same item.
    static void AnimateRectHeight(QObject *component, double targetHeight, double duration,
                                  std::function<void()> perFrame = {});
    static Engine::TaskHandle GetCurrentHeightAnimation(const QObject *component); // not running if there is none
};

} // namespace Vantigo::inline Tools
