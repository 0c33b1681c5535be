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
    QString failReason; // null unless there is something to say
};

struct VirtualPurchase
{
    QString id;
};

struct StoreProducts
{
    QList<Platform::RealMoneyPurchase> RealMoneyPurchasables;
    QList<VirtualPurchase> VirtualPurchasables; // none are sold so far
};

// What is sold for real money. The cloud's catalogue says what a product grants, the phone's store takes the money.
//
// One purchase runs at a time. What the player owns for good is asked of the store anew in each run.
class EconomyPurchases : public QObject
{
    Q_OBJECT

public:
    using Result = std::function<void(RealMoneyPurchaseResult)>;
    enum class Status { Wait, Initialized, NotInitialized };

    explicit EconomyPurchases(EconomyManager &manager);

    Status InitStatus = Status::Wait;

    void Open(); // reads the catalogue and registers it with the phone's store
    bool IsOpen() const { return m_hasCatalogue && InitStatus == Status::Initialized; } // everything has its price

    static QString platformIdOf(const Platform::RealMoneyPurchase &definition); // in the store of this phone

    const StoreProducts &GetStoreProducts() const { return m_storeProducts; }
    std::optional<Platform::RealMoneyPurchase> GetRealMoneyPurchaseDefinition(const QString &id) const;
    QString GetRealMoneyPurchaseIdFromPlatformId(const QString &platformId) const; // null when there is none
    std::optional<Platform::BillingProduct> GetProductDataWithId(const QString &platformId) const;
    bool IsPurchasingAvailable() const;

    // Answers once. A bonus is sold with a first gem pack, or while there is a sale.
    void PurchaseProduct(const SaleNote &sale, Result result);
    void RestorePurchases(std::function<void()> finished); // nothing happens while the store is not ready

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
    // The progress that the cloud has may hold a purchase already of which the store tells once more.
    RealMoneyPurchaseResult redeem(const QString &platformId, const QString &purchaseId = {});
    void redeemUnknown();

    EconomyManager &m_manager;
    StoreProducts m_storeProducts;
    QList<Platform::BillingProduct> m_products; // as the phone's store knows them
    std::function<void()> m_restored;

    bool m_hasCatalogue = false;
    TaskHandle m_opening;

    // The purchase that runs
    TaskHandle m_purchase;
    QString m_purchaseId; // empty until it was sent to the store: no transaction before that is its own
    Result m_result;
};

} // namespace Pelmora
