#pragma once

#include "Modules/Base/VGModuleAbstract.h"

namespace Vantigo::inline UserConsent {

struct VGATTPrePopupSettings : VGModuleSettingsAbstract<VGATTPrePopupSettings>
{};

// Explains the system's tracking question before it is asked. Android doesn't ask it, so there is no provider here.
class VGATTPrePopupManager : public VGModuleAbstract<VGATTPrePopupManager, VGModuleCallbacks, VGATTPrePopupSettings>
{
public:
    VGModule *Parent() const override;
    QString EventName() const override { return QStringLiteral("ATTPrePopup"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGATTPrePopup"); }

protected:
    void InitializeCallbacks() override { InitWithoutTimer(); }
    void InitializeModule() override { InitializationComplete(true); }
};

// Common base of the providers that show such an explanation: use it as the Base of VGModuleAbstract.
class VGATTPrePopupAbstract : public VGModule
{
public:
    VGModule *Parent() const override { return &VGATTPrePopupManager::Instance(); }
    virtual void Show() = 0;

protected:
    void InitializeCallbacks() override;
    void InitializeModule() override;
    void PrePopupAccepted() { InitializationComplete(true); }
};

} // namespace Vantigo::inline UserConsent
