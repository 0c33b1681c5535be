#include "Modules/RemoteConfig/VGOVRemoteConfig.h"

#include "Modules/Core/VGCore.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"

namespace Vantigo::inline RemoteConfig {

void VGOVRemoteConfig::OnStart()
{
    ApplyCache();
    startTask(this, fetchUnderClosedModules());
}

// If a parent module is switched off, this module is never started. Fetch the server's values anyway, so that the next
// start can switch the parent on again.
Task<> VGOVRemoteConfig::fetchUnderClosedModules()
{
    co_await until(&VGRemoteConfigManager::HasEnded);
    if (!m_hasFetched && MustBeInitialized())
        InitializeModule();
}

void VGOVRemoteConfig::InitializeModule()
{
    if (m_hasFetched)
        return;
    m_hasFetched = true;
    FetchData({});
}

void VGOVRemoteConfig::FetchAgain(const Callback &callback)
{
    if (m_hasFetched && !testersVariables()) // a tester's choice isn't replaced
        FetchData(callback);
}

void VGOVRemoteConfig::FetchData(const Callback &callback)
{
    if (testersVariables())
        FetchDataFromQAMode(callback);
    else
        VGOVRemoteConfigAbstract::FetchData(callback);
}

void VGOVRemoteConfig::FetchDataFromQAMode(const Callback &callback)
{
    OnFetchedData(testersVariables().value_or(QString()), callback);
}

} // namespace Vantigo::inline RemoteConfig
