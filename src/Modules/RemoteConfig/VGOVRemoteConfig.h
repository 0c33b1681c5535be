#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/RemoteConfig/VGOVRemoteConfigAbstract.h"

namespace Vantigo::inline RemoteConfig {

struct VGOVRemoteConfigSettings : VGModuleSettingsAbstract<VGOVRemoteConfigSettings>
{};

// Applies the values of the last run in the first frame, then fetches new ones, and again on request.
class VGOVRemoteConfig
    : public VGModuleAbstract<VGOVRemoteConfig, VGModuleCallbacks, VGOVRemoteConfigSettings, VGOVRemoteConfigAbstract>
{
public:
    QString EventName() const override { return QStringLiteral("OV RemoteConfig"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGOrvaneRemoteConfig"); }

    QString RemoteConfigApiPath() const { return RequestUrl(); }
    void FetchDataFromQAMode(const Callback &callback); // applies a tester's choice instead of the server's values
    void FetchAgain(const Callback &callback);          // for a game that stays open for a long time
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
