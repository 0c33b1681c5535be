/*
 * Answers each bid request with a text made from the slot's name, or with the network's failure if
 * the trip fails. A request doesn't check whether initialize has finished; that flag is set after
 * a wait for the next frame and only reported by isInitialized.
 */
#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/Makers.h"

namespace Pelmora::Platform::Local {

namespace {

// Makes a bid for every request.
class LocalBidding : public QObject, public Bidding
{
public:
    void initialize(const QString &, const BiddingOptions &) override { startTask(this, start()); }
    bool isInitialized() const override { return m_isInitialized; }
    void setConsent(bool isGiven) override { noteAdConsent(QStringLiteral("Bidding"), isGiven); }
    Task<Answer<QVariant>> request(BidRequest request) override
    {
        const Answer<> trip = co_await network().request(QStringLiteral("Bidding.request"));
        if (!trip)
            co_return trip.failure;
        // The slot "banner" gives "bid for banner".
        co_return QVariant(QStringLiteral("bid for ") + request.slot);
    }

private:
    Task<> start()
    {
        co_await nextFrame();
        m_isInitialized = true;
    }

    bool m_isInitialized = false;
};

} // namespace

std::unique_ptr<Bidding> makeBidding()
{
    return std::make_unique<LocalBidding>();
}

} // namespace Pelmora::Platform::Local
