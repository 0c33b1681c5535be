#pragma once

#include "Modules/Base/VGModuleAbstract.h"

namespace Vantigo::inline UserConsent {

struct VGUserConsentSettings : VGModuleSettingsAbstract<VGUserConsentSettings>
{};

// Asks the player the consent questions one after the other, once the publisher's settings are known. Then raises
// VGUserConsent::OnComplete. If a question fails, it continues with the next one.
class VGUserConsentManager : public VGModuleAbstract<VGUserConsentManager, VGModuleCallbacks, VGUserConsentSettings>
{
public:
    VGModule *Parent() const override;
    QString EventName() const override { return QStringLiteral("UserConsent"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGUserConsent"); }

    bool IsGdprBeforeATT() const { return m_isGdprBeforeATT; }
    bool MustShowGdprIfAttRefused() const { return m_mustShowGdprIfAttRefused; }

protected:
    void InitializeCallbacks() override;
    void InitializeModule() override;
    void ClearInitialization() override;

private:
    void start();
    Task<> startWithoutRemoteConfig();
    void startStep(size_t number);

    Subscription m_remoteConfigKnown;
    Subscription m_stepDone;
    std::vector<VGModule *> m_steps;
    bool m_isGdprBeforeATT = true;
    bool m_mustShowGdprIfAttRefused = false;
};

} // namespace Vantigo::inline UserConsent
