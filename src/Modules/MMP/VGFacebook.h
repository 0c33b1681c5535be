#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/MMP/RevenueScale.h"
#include "Modules/MMP/VGMMP.h"
#include "Modules/Monetization/VGAdInfo.h"

namespace Vantigo::inline MMP {

struct VGFacebookSettings : VGModuleSettingsAbstract<VGFacebookSettings>
{};

// Reports what ads bring in as purchases of one size: their revenue adds up, over restarts too, until it is enough.
class VGFacebook : public VGModuleAbstract<VGFacebook, VGMMPCallbacks, VGFacebookSettings>
{
public:
    VGModule *Parent() const override;
    QString EventName() const override { return QStringLiteral("Facebook"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGFacebook"); }

protected:
    void InitializeCallbacks() override;
    void InitializeModule() override;
    void ClearInitialization() override;
    virtual void ImpressionEvent(const VGAdInfo &ad);

    RevenueScale m_scale;
    double m_revMinValue = 0; // of one purchase
    int m_impressionCounter = 0;
    double m_aggregatedRevenue = 0; // not reported yet

private:
    void followConsent();
    void InitCallback();
    void SendAggregatedRevenueEvent(const VGAdInfo &ad);
    void LogStatus(const VGAdInfo &ad) const;

    Subscription m_consentChanged;
    bool m_isStarted = false;
};

} // namespace Vantigo::inline MMP
