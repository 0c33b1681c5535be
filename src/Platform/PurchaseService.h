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

// The service that knows what every player has bought, in all stores, and what kind of player that was. It sells
// nothing: the BillingStore does. Nothing but setUp() may be called before configure().
class PurchaseService
{
public:
    using Attributes = OrderedMap<QString, QString>;

    virtual ~PurchaseService() = default;

    virtual void setUp(const QStringList &productIds, const PurchaseServiceKeys &keys) = 0;
    virtual void configure(const PurchaseServiceConfig &config) = 0;
    virtual void setLogLevel(int level) = 0;

    // What it knows of the player. It keeps them here until they are synced.
    virtual void setAttributes(const Attributes &attributes) = 0;
    virtual void setAttributionId(const QString &id) = 0;
    virtual void setMediaSource(const QString &network) = 0;
    virtual void setCampaign(const QString &campaign) = 0;
    virtual void setAdGroup(const QString &adGroup) = 0;
    virtual void setCreative(const QString &creative) = 0;
    virtual void collectDeviceIds() = 0;
    virtual Task<std::optional<PurchaseServiceError>> syncAttributes() = 0; // nothing when all went well

    virtual void syncPurchases() = 0;                               // reads the store's list of what was bought
    virtual Task<std::optional<int>> countActiveEntitlements() = 0; // nothing when it cannot tell
};

} // namespace Pelmora::Platform
