#pragma once

#include "Engine/OrderedMap.h"
#include "Engine/Task.h"

#include <QString>
#include <QStringList>

#include <optional>

namespace Engine {}
namespace Pelmora {
using namespace Engine;
}

namespace Pelmora::Platform {

struct PurchaseServiceKeys // never logged
{
    QString google;
    QString apple;
    QString amazon;
};

struct PurchaseServiceConfig
{
    enum class CompletedBy { Service, App };

    QString apiKey; // never logged
    CompletedBy completedBy = CompletedBy::App;
    int storeKitVersion = 0; // 0: the service decides
    bool usesAmazon = false;
};

struct PurchaseServiceError
{
    QString message;
    QString underlyingMessage;
};

// Keeps track of each player's purchases in all stores, and of the campaign that brought them here. It doesn't sell
// anything: BillingStore does. Only setUp() may be called before configure().
class PurchaseService
{
public:
    using Attributes = OrderedMap<QString, QString>;

    virtual ~PurchaseService() = default;

    virtual void setUp(const QStringList &productIds, const PurchaseServiceKeys &keys) = 0;
    virtual void configure(const PurchaseServiceConfig &config) = 0;
    virtual void setLogLevel(int level) = 0;

    // Information about the player. It is kept on the phone until syncAttributes().
    virtual void setAttributes(const Attributes &attributes) = 0;
    virtual void setAttributionId(const QString &id) = 0;
    virtual void setMediaSource(const QString &network) = 0;
    virtual void setCampaign(const QString &campaign) = 0;
    virtual void setAdGroup(const QString &adGroup) = 0;
    virtual void setCreative(const QString &creative) = 0;
    virtual void collectDeviceIds() = 0;
    virtual Task<std::optional<PurchaseServiceError>> syncAttributes() = 0; // returns nothing on success

    virtual void syncPurchases() = 0;                               // reads the player's purchases from the store
    virtual Task<std::optional<int>> countActiveEntitlements() = 0; // returns nothing if the number is unknown
};

} // namespace Pelmora::Platform
