/*
 * Notes what the game tells the purchase service as events named "Purchases", instead of sending
 * it anywhere. These calls go through record(), which drops them until configure() has received a
 * key, so configure() has to come first. Syncing attributes and counting entitlements also make a
 * trip over network() and can fail.
 */
#include "Platform/Local/LocalPurchaseService.h"

#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/Makers.h"

namespace Pelmora::Platform::Local {

// Hands out a reference to one counter for the whole program, so code outside the service can
// change what countActiveEntitlements() answers. The count outlives the service object.
int &activeEntitlements()
{
    static int count = 0;
    return count;
}

namespace {

// Records all calls after configure().
class LocalPurchaseService : public PurchaseService
{
public:
    void setUp(const QStringList &, const PurchaseServiceKeys &) override {}
    void configure(const PurchaseServiceConfig &config) override
    {
        // Set before record(), or the configuration itself would not be recorded. A later call
        // with an empty key stops the recording again.
        m_isConfigured = !config.apiKey.isEmpty();
        record("Configure", {{QStringLiteral("amazon"), config.usesAmazon}});
    }
    void setLogLevel(int) override {}

    void setAttributes(const Attributes &attributes) override
    {
        // Events take their parameters as a map, so the attributes come out sorted by key and not
        // in the order given.
        QVariantMap shown;
        for (const auto &[key, value] : attributes)
            shown.insert(key, value);
        record("Attributes", shown);
    }
    void setAttributionId(const QString &id) override { recordText("AttributionId", id); }
    void setMediaSource(const QString &network) override { recordText("MediaSource", network); }
    void setCampaign(const QString &campaign) override { recordText("Campaign", campaign); }
    void setAdGroup(const QString &adGroup) override { recordText("AdGroup", adGroup); }
    void setCreative(const QString &creative) override { recordText("Creative", creative); }
    void collectDeviceIds() override { record("DeviceIds"); }

    Task<std::optional<PurchaseServiceError>> syncAttributes() override
    {
        // Recorded before the trip, so the attempt is visible even when it fails.
        record("SyncAttributes");
        const Answer<> trip = co_await network().request(QStringLiteral("PurchaseService.syncAttributes"));
        // No value means success here, since the result is an error. In countActiveEntitlements()
        // it means the opposite.
        if (trip)
            co_return std::nullopt;
        co_return PurchaseServiceError{QStringLiteral("The attributes are not synced"), trip.failure.message};
    }

    void syncPurchases() override { record("SyncPurchases"); }
    Task<std::optional<int>> countActiveEntitlements() override
    {
        const Answer<> trip = co_await network().request(QStringLiteral("PurchaseService.customer"));
        // An unknown count must not look like 0, which would say that the player has no
        // entitlements.
        if (!trip)
            co_return std::nullopt;
        co_return activeEntitlements();
    }

private:
    void record(const char *event, const QVariantMap &parameters = {}) const
    {
        if (m_isConfigured)
            recordEvent(QStringLiteral("Purchases"), QLatin1String(event), parameters);
    }
    void recordText(const char *event, const QString &value) const
    {
        record(event, {{QStringLiteral("value"), value}});
    }

    bool m_isConfigured = false;
};

} // namespace

std::unique_ptr<PurchaseService> makePurchaseService()
{
    return std::make_unique<LocalPurchaseService>();
}

} // namespace Pelmora::Platform::Local
