#pragma once

#include "Engine/Log.h"
#include "Engine/Task.h"
#include "Modules/RemoteConfig/VGOVRemoteConfigNetworkAttribution.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"

namespace Vantigo::inline RemoteConfig {

// Logs the value of the key "NetworkParameter" whenever values arrive, for people who set up attributed tests.
class TestNetworkAttribution : public QObject
{
public:
    TestNetworkAttribution()
    {
        VGRemoteConfig::Callbacks().OnInitialized.add(this, [](bool) { writeParameter(); });
        VGOVRemoteConfigNetworkAttribution::OnDataFetched().add(this, [](bool) { writeParameter(); });
        startTask(this, writeInFirstFrame());
    }

private:
    static Task<> writeInFirstFrame()
    {
        co_await nextFrame();
        writeParameter();
    }
    static void writeParameter()
    {
        logInfo(QStringLiteral("NetworkParameter: ") +
                VGRemoteConfig::GetStringValue(QStringLiteral("NetworkParameter")));
    }
};

} // namespace Vantigo::inline RemoteConfig
