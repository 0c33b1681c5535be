#pragma once

#include "Modules/Monetization/VGMediationAd.h"

namespace Vantigo::inline Monetization {

// Shown when the player opens the game or comes back to it, as often as the remote values say.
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

    int m_appOpenFrequency = 0; // of the chances to show one; 0: never
    int m_appOpenCoolDown = 0;  // seconds after an interstitial
    int m_lastAdIteration = 0;  // chances since the last one
    bool m_neverDisplayed = true;
    bool m_hotStart = false; // the player has left the game, and came back
    std::optional<double> m_timeWhenAppPaused;
    double m_timeSpentOutOfApp = 0;
    Subscription m_firstLoad;
};

} // namespace Vantigo::inline Monetization
