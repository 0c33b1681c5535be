#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

#include <functional>

namespace Pelmora {

// What builds for testers add to each start of the game. Empty in all other builds; see Testers/Start.h.
struct TestersPanel
{
    std::function<void()> prepareModules = [] {};              // called before the service modules are created
    std::function<void(Services &)> start = [](Services &) {}; // called before the features start
};

inline TestersPanel &testersPanel()
{
    static TestersPanel panel;
    return panel;
}

} // namespace Pelmora
