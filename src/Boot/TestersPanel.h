#pragma once

#include "Core/Core.h"
#include "Engine/Services.h"

#include <functional>

namespace Pelmora {

// What builds for testers add to each start of the game. Empty in all others; see Testers/Start.h.
struct TestersPanel
{
    std::function<void()> prepareModules = [] {};              // before the service modules are made
    std::function<void(Services &)> start = [](Services &) {}; // before the features
};

inline TestersPanel &testersPanel()
{
    static TestersPanel panel;
    return panel;
}

} // namespace Pelmora
