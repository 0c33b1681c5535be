#pragma once

#include "Engine/DateTime.h"
#include "Engine/Record.h"
#include "Modules/Base/VGModule.h"

#include <optional>

namespace Vantigo::inline IAP {

enum class VGProductType { CONSUMABLE, SUBSCRIPTION, NON_CONSUMABLE };

struct VGIAPProduct
{
    QString GooglePlayId;
    QString AppleStoreId;
    QString AmazonStoreId;
    VGProductType ProductType = VGProductType::CONSUMABLE;
    FIELDS(GooglePlayId, AppleStoreId, AmazonStoreId, ProductType)

    QString Id() const; // the id in the store that this build is for, used everywhere to identify the product
};

// A product's data from the store.
struct VGProductInfo
{
    QString id;
    QString title;
    QString description;
    double price = 0;
    QString priceString; // formatted, with its currency
    QString currencyCode;
    QString receipt;
};

struct VGSubscriptionInfo
{
    QString ProductId;
    bool IsSubscribed = false;
    bool IsExpired = false;
    bool IsCancelled = false;
    bool IsFreeTrial = false;
    bool IsAutoRenewing = false;
    bool IsIntroductoryPricePeriod = false;
    DateTime PurchaseDate;
    DateTime SubscriptionExpireDate;
    DateTime SubscriptionCancelDate;
    TimeSpan RemainedTime;
    QString IntroductoryPrice;
    TimeSpan IntroductoryPricePeriod;
    qint64 IntroductoryPriceCycles = 0;
    TimeSpan FreeTrialPeriod;
    TimeSpan SubscriptionPeriod;
    QString FreeTrialPeriodString;
    QString SkuDetails;
};

struct VGIAPPurchaseInfo
{
    QString transactionID;
    QString receipt;
    double price = 0;
    QString currencyCode;
    QString payload;
};

// The store's proof of a purchase, to validate it.
struct IVGReceiptValidator
{
    explicit IVGReceiptValidator(QString payload) : Payload(std::move(payload)) {}
    virtual ~IVGReceiptValidator() = default;

    const QString Payload;
};

struct VGReceiptValidatorAndroid : IVGReceiptValidator
{
    VGReceiptValidatorAndroid(QString orderUniqueId, QString purchaseToken, QString payload)
        : IVGReceiptValidator(std::move(payload)), OrderUniqueId(std::move(orderUniqueId)),
          PurchaseToken(std::move(purchaseToken))
    {}

    const QString OrderUniqueId;
    const QString PurchaseToken;
};

struct VGReceiptValidatorIOS : IVGReceiptValidator
{
    VGReceiptValidatorIOS(QString productId, QString transactionId, QString payload)
        : IVGReceiptValidator(std::move(payload)), ProductId(std::move(productId)),
          TransactionId(std::move(transactionId))
    {}

    const QString ProductId;
    const QString TransactionId;
};

using ReceiptValidators = std::vector<std::shared_ptr<const IVGReceiptValidator>>;

class VGIAPCallbacks : public VGModuleCallbacks
{
public:
    using Success = Event<const VGIAPProduct &, const VGIAPPurchaseInfo &, const ReceiptValidators &>;

    Event<const VGIAPProduct *> OnPurchaseRequested; // null if the product is unknown
    Event<> OnRestoreRequested;
    Success OnPurchaseSucceeded;
    Event<const VGIAPProduct &, const QString &> OnPurchaseFailed; // the text is the reason
    Success OnRestorationSucceeded;
    Event<const VGIAPProduct *, const QString &> OnRestorationFailed; // null if nothing could be restored

    void Clear() override;
};

// Purchases through the service modules. Requests go to all purchase providers; without any, nothing happens. See
// VGIAPAbstract.
class VGIAP
{
public:
    static VGIAPCallbacks &Callbacks();

    static void BuyProduct(const QString &id);
    static void Restore();

    static const VGIAPProduct *GetProduct(const QString &id); // null if unknown
    static std::optional<VGProductInfo> GetProductInfo(const QString &id);
    static std::optional<VGSubscriptionInfo> GetSubscriptionInfo(const QString &id);
};

} // namespace Vantigo::inline IAP
