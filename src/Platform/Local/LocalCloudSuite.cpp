/*
 * Simulates the start of the cloud services and their settings, which consist of the server's
 * time, here the phone's own clock. Both calls depend on a network request and pass on its
 * failure; fetchSettings doesn't check for a prior initialize.
 */
#include "Engine/Device.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/Makers.h"

namespace Pelmora::Platform::Local {

namespace {

class LocalCloudSuite : public CloudSuite
{
public:
    Task<Answer<>> initialize() override
    {
        const Answer<> trip = co_await network().request(QStringLiteral("CloudSuite.initialize"));
        // Once true it stays true, so a later initialize that fails doesn't undo an earlier
        // success.
        m_initialized = m_initialized || trip;
        co_return trip;
    }

    bool isInitialized() const override { return m_initialized; }

    Task<Answer<CloudSettings>> fetchSettings() override
    {
        const DateTime serverTime = utcNow(); // taken before the request, so a slow answer is outdated
        const Answer<> trip = co_await network().request(QStringLiteral("CloudSuite.fetchSettings"));
        if (!trip)
            co_return trip.failure;
        co_return CloudSettings{serverTime};
    }

private:
    bool m_initialized = false;
};

} // namespace

std::unique_ptr<CloudSuite> makeCloudSuite()
{
    return std::make_unique<LocalCloudSuite>();
}

} // namespace Pelmora::Platform::Local
