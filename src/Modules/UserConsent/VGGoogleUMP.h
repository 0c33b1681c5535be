#pragma once

#include "Modules/UserConsent/VGGdprAbstract.h"
#include "Platform/ConsentPlatform.h"

namespace Vantigo::inline UserConsent {

struct VGGoogleUMPSettings : VGModuleSettingsAbstract<VGGoogleUMPSettings>
{
    bool TestMode = false;
    QString TestDeviceID; // hashed
    MODULE_SETTINGS(TestMode, TestDeviceID)
};

// Starts the ad network's library once per run. The consent platform needs it.
class VGGoogleMobileAdsSDK : public QObject, public VGSingleton<VGGoogleMobileAdsSDK>
{
public:
    bool IsInitialized() const { return m_isInitialized; }
    const Pelmora::Platform::Answer<> &Status() const { return m_status; } // how the start went
    Event<const Pelmora::Platform::Answer<> &> OnInitializationComplete;
    Task<> Initialize();

private:
    Task<> start();

    bool m_isRequested = false;
    bool m_isInitialized = false;
    Pelmora::Platform::Answer<> m_status;
};

// Uses the ad network's consent platform to ask the player.
class VGGoogleUMP : public VGModuleAbstract<VGGoogleUMP, VGGdprCallbacks, VGGoogleUMPSettings, VGGdprAbstract>
{
public:
    QString EventName() const override { return QStringLiteral("Google UMP"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGGoogleUMP"); }
    int RemoteConfig() const override { return 2; }

protected:
    Task<> InitSdk() override;
    void RequestShow() override;
    void UpdateAdditionalConsent() override;

private:
    using Failure = Pelmora::Platform::Failure;

    Task<> ask(bool isWanted); // isWanted: the player wants to see the form, even if they have answered before
    Task<> askAgain();
    Task<> askPlatform(bool isWanted);
    Task<> LoadConsentForm(bool isWanted);
    Task<> showForm();
    void HandleStatus(bool isJustAnswered = false);
    void HandleError(const Failure &error);

    Pelmora::Platform::ConsentPlatform::Form m_consentForm;
    TaskHandle m_asking;
    bool m_isFormOpen = false;
};

} // namespace Vantigo::inline UserConsent
