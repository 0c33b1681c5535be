/*
 * Stands in for the ad quality service: starting it makes one trip over the local network and then
 * reports the outcome through onStarted.
 */
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/Makers.h"

#include <QObject>

namespace Pelmora::Platform::Local {

namespace {

// Never blocks or reports an ad.
class LocalAdQuality : public QObject, public AdQuality
{
public:
    void start(const QString &, const AdQualityConfig &) override { startTask(this, begin()); }

private:
    Task<> begin()
    {
        const Answer<> trip = co_await network().request(QStringLiteral("AdQuality.start"));
        // Called on success and on failure, with the message of the failure.
        if (onStarted)
            onStarted(trip.failure.message);
    }
};

} // namespace

std::unique_ptr<AdQuality> makeAdQuality()
{
    return std::make_unique<LocalAdQuality>();
}

} // namespace Pelmora::Platform::Local
