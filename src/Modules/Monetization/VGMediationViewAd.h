#pragma once

#include "Modules/Monetization/VGAdPosition.h"
#include "Modules/Monetization/VGMediationAd.h"

namespace Vantigo::inline Monetization {

// A banner or rectangle. It stays visible until it is hidden, and loads new ads automatically.
class VGMediationViewAd : public VGMediationAd
{
public:
    VGMediationViewAd(VGModule &provider, VGMediationCallbacks &events, const VGAdUnit &unit, VGAdPosition position,
                      const QColor &background)
        : VGMediationAd(provider, events, unit), m_position(position), m_background(background)
    {}

    bool IsReady() const override;
    void Hide() override;
    void UpdateAutoRefresh(); // loads an ad now and restarts the refresh timer

protected:
    void LoadAd() override;
    void ShowAd() override;
    void onLoaded() override { m_isLoaded = true; }
    void onLoadFailed() override { m_isLoaded = false; }
    void onDisplayFailed() override { m_isLoaded = false; }

private:
    VGAdPosition m_position;
    QColor m_background;
    bool m_isCreated = false;
    bool m_isLoaded = false;
};

} // namespace Vantigo::inline Monetization
