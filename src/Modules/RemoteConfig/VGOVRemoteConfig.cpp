#include "Modules/RemoteConfig/VGOVRemoteConfig.h"

#include "Modules/Core/VGCore.h"

namespace Vantigo::inline RemoteConfig {

void VGOVRemoteConfig::InitializeModule()
{
    if (m_hasFetched)
        return;
    m_hasFetched = true;
    FetchData({});
}

void VGOVRemoteConfig::FetchData(const Callback &callback)
{
    const auto &qaVariables = coreScreens().qaVariables;
    if (qaVariables && qaVariables())
        FetchDataFromQAMode(callback);
    else
        VGOVRemoteConfigAbstract::FetchData(callback);
}

void VGOVRemoteConfig::FetchDataFromQAMode(const Callback &callback)
{
    const auto &qaVariables = coreScreens().qaVariables;
    OnFetchedData(qaVariables ? qaVariables().value_or(QString()) : QString(), callback);
}

} // namespace Vantigo::inline RemoteConfig
