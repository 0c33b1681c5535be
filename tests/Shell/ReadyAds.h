#pragma once

#include "Engine/FrameLoop.h"
#include "Modules/Monetization/VGMax.h"
#include "Modules/UserConsent/VGUserConsent.h"

namespace Pelmora {

// While this exists, the player has answered the privacy questions and ads are loaded.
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
