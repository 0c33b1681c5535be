#include "Modules/RemoteConfig/VGOVRemoteConfig.h"

#include "Modules/Core/VGCore.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"

namespace Vantigo::inline RemoteConfig {

void VGOVRemoteConfig::OnStart()
{
    ApplyCache();
    startTask(this, fetchUnderClosedModules());
}

// Where a module above is switched off, nobody starts this one. The server's answer must be there for the next start
// nevertheless, or what is switched off would be so for ever.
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
    if (m_hasFetched && !testersVariables()) // their choice holds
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
