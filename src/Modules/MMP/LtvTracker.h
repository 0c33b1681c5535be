#pragma once

#include "Modules/Base/VGModule.h"
#include "Modules/Monetization/VGAdInfo.h"

namespace Vantigo::inline MMP {

// Reports the moments at which all the ads that a player has seen have first brought in certain amounts: what the
// trackers of both services share. Name it as the Base of VGModuleAbstract.
class LtvTracker : public VGModule
{
public:
    VGModule *Parent() const override;

protected:
    void InitializeCallbacks() override; // an heir also says when it starts
    void ClearInitialization() override;
    void startAfter(VGModule &service); // with its outcome; not at all when it is switched off
    virtual void CheckAndTrackThreashold(const VGAdInfo &ad) = 0; // the total holds the ad already

    static bool isCrossedBy(const VGAdInfo &ad, float threshold);

private:
    std::vector<Subscription> m_subscriptions;
};

} // namespace Vantigo::inline MMP
