#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/RemoteConfig/VGOVRemoteConfigAbstract.h"

namespace Vantigo::inline RemoteConfig {

struct VGOVRemoteConfigSettings : VGModuleSettingsAbstract<VGOVRemoteConfigSettings>
{};

// Brings the values of the last run into force in the first frame, fetches new ones, and again when it is told to.
class VGOVRemoteConfig
    : public VGModuleAbstract<VGOVRemoteConfig, VGModuleCallbacks, VGOVRemoteConfigSettings, VGOVRemoteConfigAbstract>
{
public:
    QString EventName() const override { return QStringLiteral("OV RemoteConfig"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGOrvaneRemoteConfig"); }

    QString RemoteConfigApiPath() const { return RequestUrl(); }
    void FetchDataFromQAMode(const Callback &callback); // what a tester chose in place of the server's answer
    void FetchAgain(const Callback &callback);          // for a game that stays open
    void UpdateLocalConfig() { ApplyCache(); }

protected:
    void OnStart() override;
    void InitializeModule() override;
    void FetchData(const Callback &callback) override;

private:
    Task<> fetchUnderClosedModules();

    bool m_hasFetched = false;
};

} // namespace Vantigo::inline RemoteConfig
