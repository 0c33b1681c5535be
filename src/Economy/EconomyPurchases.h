#pragma once

#include "Core/Core.h"
#include "Economy/SaleNotes.h"
#include "Engine/Task.h"
#include "Platform/BillingStore.h"
#include "Platform/CloudEconomy.h"

#include <QObject>

#include <functional>
#include <optional>

namespace Pelmora {

class EconomyManager;

enum class PurchaseStatus {
    Success,
    Failed,
    NoInternetConnection,
    ProductIdNotFound, // the phone's store doesn't sell it
    AlreadyPurchased,
    Unkown,
};

struct RealMoneyPurchaseResult
{
    PurchaseStatus purchaseStatus = PurchaseStatus::Unkown;
    QString failReason; // null if there is no message
};

struct VirtualPurchase
{
    QString id;
};

struct StoreProducts
{
    QList<Platform::RealMoneyPurchase> RealMoneyPurchasables;
    QList<VirtualPurchase> VirtualPurchasables; // none are sold at the moment
};

// Purchases for real money. The cloud's catalogue defines what a product grants, and the phone's store handles the
// payment.
//
// Only one purchase can be in progress. Permanent products that the player owns are requested from the store at each
// start.
class EconomyPurchases : public QObject
{
    Q_OBJECT

public:
    using Result = std::function<void(RealMoneyPurchaseResult)>;
    enum class Status { Wait, Initialized, NotInitialized };

    explicit EconomyPurchases(EconomyManager &manager);

    Status InitStatus = Status::Wait;

    void Open(); // reads the catalogue and registers it with the phone's store
    bool IsOpen() const { return m_hasCatalogue && InitStatus == Status::Initialized; } // all products have prices

    static QString platformIdOf(const Platform::RealMoneyPurchase &definition); // the id in this phone's store

    const StoreProducts &GetStoreProducts() const { return m_storeProducts; }
    std::optional<Platform::RealMoneyPurchase> GetRealMoneyPurchaseDefinition(const QString &id) const;
    std::optional<VirtualPurchase> GetVirtualPurchaseDefinition(const QString &id) const;
    QString GetRealMoneyPurchaseIdFromPlatformId(const QString &platformId) const; // null if there is none
    std::optional<Platform::BillingProduct> GetProductDataWithId(const QString &platformId) const;
    bool IsPurchasingAvailable() const;

    // Calls `result` once. The bonus applies to the first gem pack, and during a sale.
    void PurchaseProduct(const SaleNote &sale, Result result);
    void RestorePurchases(std::function<void()> finished); // does nothing if the store isn't ready

private:
    void readCatalogue();
    Task<> initializeStore();
    QList<Platform::BillingProductDefinition> billingDefinitions() const;
    void storeInitialized(const QList<Platform::BillingProduct> &products, const QString &error);
    void refreshRemoveAds();
    bool provesRemoveAds(const Platform::BillingProduct &product) const;
    void recognizeRemoveAds(const Platform::BillingProduct &owned);
    bool isPurchased(const Platform::BillingProduct &product) const;

    Task<> purchase(SaleNote sale);
    void transactionChanged(const Platform::BillingTransaction &transaction);
    void answer(PurchaseStatus status, const QString &failReason = {});
    // Grants nothing if the progress already contains this purchase: the store may report it again after a download.
    RealMoneyPurchaseResult redeem(const QString &platformId, const QString &purchaseId = {});
    void redeemUnknown();

    EconomyManager &m_manager;
    StoreProducts m_storeProducts;
    QList<Platform::BillingProduct> m_products; // as reported by the phone's store
    std::function<void()> m_restored;

    bool m_hasCatalogue = false;
    TaskHandle m_opening;

    // The purchase in progress
    TaskHandle m_purchase;
    QString m_purchaseId; // empty until it is sent to the store: earlier transactions belong to other purchases
    Result m_result;
};

} // namespace Pelmora
