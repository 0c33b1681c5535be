#pragma once

#include "Modules/Base/VGSingleton.h"
#include "Platform/Ads.h"

namespace Vantigo::inline Monetization {

// Reports the result of each ad load to Firebase in detail, including the answer of every ad network. Only active if
// the remote value "SendMaxLoadingEvents" is 1.
class VGMaxLoadEventSender : public QObject, public VGSingleton<VGMaxLoadEventSender>
{
public:
    void Initialize();
    void report(const Pelmora::Platform::AdEvent &load);

private:
    void StopUnlessWanted();

    bool m_isStopped = false; // until the next start of the game
};

} // namespace Vantigo::inline Monetization
