#pragma once

#include "Modules/Monetization/VGMediationAd.h"

namespace Vantigo::inline Monetization {

// Shown when the player opens the game or returns to it, as often as the remote values allow.
class VGMediationAppOpenAd : public VGMediationAd
{
public:
    VGMediationAppOpenAd(VGModule &provider, VGMediationCallbacks &events, const VGAdUnit &unit);

    bool IsReady() const override;

protected:
    void ShowAd() override;
    void onDisplayed() override;
    void onDisplayFailed() override;

private:
    void readRemoteValues();
    bool isTheirTurn();
    bool isSessionAllowed();
    bool hasCooledDown();
    bool isStartAllowed();

    int m_appOpenFrequency = 0; // shown at every n-th opportunity; 0 means never
    int m_appOpenCoolDown = 0;  // seconds since the last interstitial
    int m_lastAdIteration = 0;  // opportunities since the last ad
    bool m_neverDisplayed = true;
    bool m_hotStart = false; // the player has left the game and returned
    std::optional<double> m_timeWhenAppPaused;
    double m_timeSpentOutOfApp = 0;
    Subscription m_firstLoad;
};

} // namespace Vantigo::inline Monetization
