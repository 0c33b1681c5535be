#pragma once

#include "Modules/Base/VGSingleton.h"
#include "Platform/Ads.h"

namespace Vantigo::inline Monetization {

// Tells Firebase in detail what came of each load: of the ad, and of every network that was asked for one. Only while
// the remote value "SendMaxLoadingEvents" is 1.
class VGMaxLoadEventSender : public QObject, public VGSingleton<VGMaxLoadEventSender>
{
public:
    void Initialize();
    void report(const Pelmora::Platform::AdEvent &load);

private:
    void StopUnlessWanted();

    bool m_isStopped = false; // until the game starts again
};

} // namespace Vantigo::inline Monetization
