#pragma once

#include "Core/Popups/UIElements.h"
#include "Economy/EconomyCurrencies.h"
#include "Economy/EconomyPurchases.h"
#include "Economy/EconomySources.h"
#include "Economy/RewardManager.h"
#include "Engine/Service.h"
#include "Engine/View.h"
#include "Shell/RemoteConfigManager.h"

#include <QPointer>

#include <functional>
#include <memory>

namespace Pelmora {

class OwedPayments;

// The player's wallet, as every feature uses it:
//
//     EconomyManager::Instance()->Use({CurrencyIds::GemsKey, 30}, Category::DailyHints, [](CurrencyRequest paid) {
//         if (paid) ...
//     });
//
// Balances change, and are saved, before a call returns, as one change with all that the callback of Give() or Use()
// saves: what is paid for belongs into the callback. A refused spend opens the offer of gems, a grant without a
// connection says so: callers need no words of their own for either.
class EconomyManager : public QObject, public Service<EconomyManager>
{
    Q_OBJECT

public:
    using Callback = std::function<void(CurrencyRequest)>; // may be empty everywhere

    explicit EconomyManager(QObject *parent = nullptr);
    ~EconomyManager() override;

    // --- Start-up ---
    void BeginConfigurationSync(); // ahead of the wallet, as soon as the cloud is there
    // The wallet exists afterwards, whatever the network does: a slow one goes on by itself.
    Task<> Initialize(double longestWait = RemoteConfigManager::LongestWait);
    Task<bool> ForceInitialize(); // for those who need the cloud: false, and no wallet yet, when it can't be reached
    bool initialized = false;

    // --- Balances ---
    int GetBalance(const QString &currencyId) const; // 0 before the wallet exists
    void Give(const PelResource &resource, Category category, const Callback &callback = {});
    void Use(const PelResource &resource, Category category, const Callback &callback = {});
    void ResetBalance(const QString &currencyId, Category category, int balance, const Callback &callback = {});

    // --- Bundles: all of it or nothing, behind a rewards panel. The balances change at once, and the answer says so;
    // the callback comes when the player is done with the panel. What is struck off for a bundle is struck off with it:
    //
    //     const SaveAsOne together;
    //     if (economy.GiveBundle({}, rewards, Category::FreeCarousel))
    //         saves.FreeCarouselDataHandler->IncreaseCurrentItemID();
    // ---
    CurrencyRequest GiveBundle(const QStringList &boxes, const QList<PelResource> &bundle, Category category,
                               const Callback &callback = {}, bool scrollableReward = false);
    CurrencyRequest GiveRevisedBundle(const QStringList &boxes, const QList<PelResource> &bundle, Category category,
                                      const Callback &callback = {});
    // Without boxes: it flies off at once.
    CurrencyRequest GiveRevisedBundle(const QList<PelResource> &bundle, Category category,
                                      const Callback &callback = {});
    // In a box of its own, and without progress for missions.
    CurrencyRequest GiveBundleWithIcon(const QStringList &boxes, const QList<PelResource> &bundle, Category category,
                                       const Callback &callback, const QString &icon);

    // --- Store, for real money ---
    Task<> InitializeShop(); // waits for the phone's store
    const StoreProducts &GetStoreProducts() const;
    QString GetRealMoneyPurchaseIdFromPlatformId(const QString &platformId) const;
    std::optional<Platform::BillingProduct> GetProductDataWithId(const QString &platformId) const; // with its price
    QString GetPrice(const QString &realMoneyPurchaseId) const; // empty when the phone's store has none
    void RestorePurchases(const std::function<void()> &restoreFinishedCallback);
    // What was bought is granted behind the rewards panel; the result comes when the wallet is in step with the cloud.
    void BuyProduct(const QString &realMoneyPurchaseId, const EconomyPurchases::Result &purchaseResult,
                    bool discountEnabled = false, int discountPercentage = 50,
                    const QList<RewardItemData> &alsoSold = {}); // beside what the catalogue lists

    // --- Removal of ads ---
    bool playerOwnsRemoveAdsToken = false; // found out anew in each run
    void GiveRemoveAdsToken();
    void DeleteRemoveAdsToken() { playerOwnsRemoveAdsToken = false; }
    void RequestRemoveAdsPopup(); // offers it, if it is time to

    // --- Balances in the cloud, for the accounts. Each waits until the pass has ended; see CurrenciesData. ---
    Task<> FullDataSync();
    Task<> OverrideServerData();
    void RequestServerDataOverride(); // the same without waiting, for a signed-in player
    Task<> OverrideLocalData();
    Task<> LoadServerBalances();
    std::optional<QList<BalanceRecord>> ServerBalances() const; // none when they could not be fetched
    void ForceDeleteData();

    // --- Panels ---
    void ShowNoConnectionPopup();
    void ShowEconomyLoadingPanel(bool shouldShow);
    void OfferGems();
    void ShowRewardInfo(const QString &resourceName); // what a currency or a box is

    std::unique_ptr<EconomyCurrencies> currencies; // null until initialised, as the next one
    std::unique_ptr<EconomyPurchases> purchases;
    const std::unique_ptr<OwedPayments> owedPayments;

signals:
    void OnBalanceChanged(const QString &currencyId, int newBalance);
    void OnRemoveAdsPurchased();
    void OnShopInitialized();
    // Something was paid for, in this run or in one that ended too soon. What a feature gives for it, beside the
    // rewards in the catalogue, it gives at once: it is saved together with the purchase.
    void OnProductRedeemed(const QString &realMoneyPurchaseId);

private:
    enum class Missions { Report, Ignore };

    Task<bool> syncConfiguration();
    Task<> fetchConfiguration();
    void createWallet();
    Task<> openStoreLate();
    Task<> finishPurchase(RealMoneyPurchaseResult result, EconomyPurchases::Result callback);
    CurrencyRequest grantBundle(RewardsShow show, Category category, const Callback &callback, Missions missions);

    TaskHandle m_configurationSync;
    std::optional<bool> m_configurationSynced; // none before the first answer
    std::unique_ptr<RewardManager> m_rewards;
    UIElements m_popups;
    QPointer<View> m_taskLoadingPanel;
    int m_openPurchases = 0;
};

} // namespace Pelmora
