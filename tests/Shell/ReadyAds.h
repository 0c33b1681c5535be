#pragma once

#include "Engine/FrameLoop.h"
#include "Modules/Monetization/VGMax.h"
#include "Modules/UserConsent/VGUserConsent.h"

namespace Pelmora {

// The player has answered the questions about privacy, and ads are loaded. For as long as it lives.
class ReadyAds
{
public:
    ReadyAds()
    {
        Vantigo::VGMax::Instance();
        FrameLoop::instance().advance(1);
        Vantigo::VGUserConsent::TriggerCompleteCallback();
        FrameLoop::instance().advance(1);
    }
    ~ReadyAds() { Vantigo::endInstances(); }
    ReadyAds(const ReadyAds &) = delete;
    ReadyAds &operator=(const ReadyAds &) = delete;
};

} // namespace Pelmora
