#pragma once

#include "Modules/Core/VantigoSDK.h"

namespace Vantigo {

// Listens to the core of the modules and does nothing with it. Copy it to write your own listener.
class VGCoreExample : public QObject
{
public:
    VGCoreExample()
    {
        VGCoreCallbacks &events = VantigoSDK::Callbacks();
        events.Initialization.add(this, [] {});
        events.OnInitialized.add(this, [](bool /*isThere*/) {});
        events.OnAdsRemoved.add(this, [] {});
    }
};

} // namespace Vantigo
