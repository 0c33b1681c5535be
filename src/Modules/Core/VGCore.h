#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/Core/VGMainSettings.h"
#include "Modules/Core/VantigoSDK.h"

#include <QSet>

namespace Vantigo::inline Core {

// Screens that the root module needs but can't depend on. Set these before the modules are created; unset ones are
// skipped.
struct VGCoreScreens : VGSingleton<VGCoreScreens>
{
    std::function<bool()> shouldStartQAMode; // true if a tester starts the modules manually
    std::function<void()> createQAConsole;
    std::function<std::optional<QString>()> qaVariables; // a tester's choice instead of the publisher's values
    std::function<void()> toggleCustomQaModeMenu;
};
VGCoreScreens &coreScreens();
std::optional<QString> testersVariables(); // nothing if no tester has chosen any

// The root module. It starts in the first frame, and then starts all others. Use it through VantigoSDK.
class VGCore : public VGModuleAbstract<VGCore, VGCoreCallbacks, VGMainSettings>
{
public:
    VGModule *Parent() const override { return nullptr; }
    QString EventName() const override { return QStringLiteral("SDK"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGCore"); }

    void RemoveAds(const std::vector<VGAdType> &types);
    void RemoveAdsForSession(const std::vector<VGAdType> &types);
    void RestoreAds();
    bool IsNoAd(VGAdType type);

    bool IsFirstConnection() const { return m_isFirstConnection; }
    int DaysSinceFirstConnection() const { return m_daysSinceFirstConnection; }
    int DaysSinceLastConnection() const { return m_daysSinceLastConnection; }
    int GetCurrentSessionNumber() const { return m_currentSessionNumber; }
    bool HasInternetConnection() const;

    bool HasCustomQaModeMenu() const { return bool(coreScreens().toggleCustomQaModeMenu); }
    void ToggleCustomQaModeMenu();

protected:
    void InitializeCallbacks() override;
    void OnAwake() override;
    void OnStart() override;
    void InitializeModule() override;
    void ClearInitialization() override {}

private:
    Task<> startAfterTheOthersArePrepared();
    void readConnectionDates();
    void sendHardwareInfo();
    void sendCompletion();
    void followLink();
    void mergeStoredNoAds();

    QSet<VGAdType> m_noAds;
    bool m_isFirstConnection = false;
    int m_daysSinceFirstConnection = 0;
    int m_daysSinceLastConnection = 0;
    int m_currentSessionNumber = 0;
};

} // namespace Vantigo::inline Core
