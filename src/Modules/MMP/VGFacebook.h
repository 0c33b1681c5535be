#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/MMP/RevenueScale.h"
#include "Modules/MMP/VGMMP.h"
#include "Modules/Monetization/VGAdInfo.h"

namespace Vantigo::inline MMP {

struct VGFacebookSettings : VGModuleSettingsAbstract<VGFacebookSettings>
{};

// Reports ad revenue as purchases of a fixed amount. Revenue is added up, also across runs, until it reaches that
// amount.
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
    double m_revMinValue = 0; // the amount of one purchase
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
