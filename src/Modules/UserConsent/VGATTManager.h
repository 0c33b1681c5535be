#pragma once

#include "Modules/Base/VGModuleAbstract.h"

namespace Vantigo::inline UserConsent {

class VGATTCallbacks : public VGModuleCallbacks
{
public:
    Event<> Show; // not cleared when the module is switched off
};

struct VGATTSettings : VGModuleSettingsAbstract<VGATTSettings>
{};

// The system's own question whether the player allows tracking across apps.
class VGATTManager : public VGModuleAbstract<VGATTManager, VGATTCallbacks, VGATTSettings>
{
public:
    bool isATTCompliant = true;

    VGModule *Parent() const override;
    QString EventName() const override { return QStringLiteral("ATT"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGATT"); }
    void ShowATT();

protected:
    void InitializeCallbacks() override { InitWithoutTimer(); }
    void InitializeModule() override { InitializationComplete(true); }
};

class VGATTAbstract : public VGModule
{
public:
    VGModule *Parent() const override { return &VGATTManager::Instance(); }
    VGATTCallbacks &Callbacks() override = 0;
    virtual void ShowATT() = 0;

protected:
    void InitializeCallbacks() override;
    void InitializeModule() override { Request(); }
    void ClearInitialization() override;
    void Request();
    void ATTAnswered(bool result);

private:
    Subscription m_show;
};

struct VGNativeATTSettings : VGModuleSettingsAbstract<VGNativeATTSettings>
{};

// Android doesn't ask this question, so all players count as having agreed.
class VGNativeATT : public VGModuleAbstract<VGNativeATT, VGATTCallbacks, VGNativeATTSettings, VGATTAbstract>
{
public:
    QString EventName() const override { return QStringLiteral("NativeATT"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGNativeATT"); }
    void ShowATT() override {}
};

} // namespace Vantigo::inline UserConsent
