#pragma once

#include "Modules/Base/VGModule.h"
#include "Modules/Monetization/VGAdInfo.h"

namespace Vantigo::inline MMP {

// Common base of the two trackers that report when a player's total ad revenue reaches certain amounts. Use it as the
// Base of VGModuleAbstract.
class LtvTracker : public VGModule
{
public:
    VGModule *Parent() const override;

protected:
    void InitializeCallbacks() override; // subclasses must also call startAfter()
    void ClearInitialization() override;
    void startAfter(VGModule &service); // starts once `service` has succeeded or failed, but not if it is switched off
    virtual void CheckAndTrackThreashold(const VGAdInfo &ad) = 0; // the total already includes this ad

    static bool isCrossedBy(const VGAdInfo &ad, float threshold);

private:
    std::vector<Subscription> m_subscriptions;
};

} // namespace Vantigo::inline MMP
