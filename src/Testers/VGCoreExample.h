#pragma once

#include "Modules/Core/VantigoSDK.h"

namespace Vantigo {

// Listens to the root of the modules and does nothing with it. Copy it to write a listener of your own.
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
