#pragma once

#include "Engine/Task.h"

#include <functional>

namespace Vantigo::inline Tools {

class ViewAnimation
{
public:
    // Evenly and in real seconds: the game may stand still meanwhile. It takes the place of one that runs on the same
    // item, and is a task of that item.
    static void AnimateRectHeight(QObject *component, double targetHeight, double duration,
                                  std::function<void()> perFrame = {});
    static Engine::TaskHandle GetCurrentHeightAnimation(const QObject *component); // not running: there is none
};

} // namespace Vantigo::inline Tools
