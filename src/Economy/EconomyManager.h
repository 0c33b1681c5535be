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

// The player's wallet, for use by all features:
//
//     EconomyManager::Instance()->Use({CurrencyIds::GemsKey, 30}, Category::DailyHints, [](CurrencyRequest paid) {
//         if (paid) ...
//     });
//
// Balances are changed and saved before a call returns, together with everything that the callback of Give() or Use()
// saves. So grant what the player paid for inside the callback. Callers don't need error messages: if the player can't
// pay, Use() offers gems, and if there is no connection, Give() says so.
class EconomyManager : public QObject, public Service<EconomyManager>
{
    Q_OBJECT

public:
    using Callback = std::function<void(CurrencyRequest)>; // always optional

    explicit EconomyManager(QObject *parent = nullptr);
    ~EconomyManager() override;

    // --- Start-up ---
    void BeginConfigurationSync(); // call it as soon as the cloud is available, before Initialize()
    // Always creates the wallet. If the network is too slow, the rest continues in the background.
    Task<> Initialize(double longestWait = RemoteConfigManager::LongestWait);
    // For callers that need the cloud: returns false without creating a wallet if it can't be reached.
    Task<bool> ForceInitialize();
    bool initialized = false;

    // --- Balances ---
    int GetBalance(const QString &currencyId) const; // 0 if there is no wallet yet
    void Give(const PelResource &resource, Category category, const Callback &callback = {});
    void Use(const PelResource &resource, Category category, const Callback &callback = {});
    void ResetBalance(const QString &currencyId, Category category, int balance, const Callback &callback = {});

    // --- Bundles, granted as a whole or not at all, and shown on a rewards panel. The balances change immediately, and
    // the return value tells whether they did. The callback is called when the player has closed the panel. So mark the
    // reward as claimed right here, in the same change:
    //
    //     const SaveAsOne together;
    //     if (economy.GiveBundle({}, rewards, Category::FreeCarousel))
    //         saved<FreeCarouselDataHandler>().IncreaseCurrentItemID();
    // ---
    CurrencyRequest GiveBundle(const QStringList &boxes, const QList<PelResource> &bundle, Category category,
                               const Callback &callback = {}, bool scrollableReward = false);
    CurrencyRequest GiveRevisedBundle(const QStringList &boxes, const QList<PelResource> &bundle, Category category,
                                      const Callback &callback = {});
    // Without boxes: the rewards fly to their counters immediately.
    CurrencyRequest GiveRevisedBundle(const QList<PelResource> &bundle, Category category,
                                      const Callback &callback = {});
    // In a custom box, and without counting towards missions.
    CurrencyRequest GiveBundleWithIcon(const QStringList &boxes, const QList<PelResource> &bundle, Category category,
                                       const Callback &callback, const QString &icon);

    // --- Store (real money) ---
    Task<> InitializeShop(); // waits for the phone's store
    const StoreProducts &GetStoreProducts() const;
    QString GetRealMoneyPurchaseIdFromPlatformId(const QString &platformId) const;
    // Including its price.
    std::optional<Platform::BillingProduct> GetProductDataWithId(const QString &platformId) const;
    QString GetPrice(const QString &realMoneyPurchaseId) const; // empty if the phone's store doesn't have it
    void RestorePurchases(const std::function<void()> &restoreFinishedCallback);
    // The purchase is granted with the rewards panel. The result is sent after the wallet has been synced with the
    // cloud.
    void BuyProduct(const QString &realMoneyPurchaseId, const EconomyPurchases::Result &purchaseResult,
                    bool discountEnabled = false, int discountPercentage = 50,
                    const QList<RewardItemData> &alsoSold = {}); // in addition to the rewards in the catalogue

    // --- Removal of ads ---
    bool playerOwnsRemoveAdsToken = false; // checked again at each start
    void GiveRemoveAdsToken();
    void DeleteRemoveAdsToken() { playerOwnsRemoveAdsToken = false; }
    void RequestRemoveAdsPopup(); // offers it if it is due

    // --- Balances in the cloud, for accounts. Each waits until the sync has finished; see CurrenciesData. ---
    Task<> FullDataSync();
    Task<> OverrideServerData();
    void RequestServerDataOverride(); // the same without waiting, if the player is signed in
    Task<> OverrideLocalData();
    Task<> LoadServerBalances();
    std::optional<QList<BalanceRecord>> ServerBalances() const; // empty if they could not be fetched
    void ForceDeleteData();

    // --- Panels ---
    void ShowNoConnectionPopup();
    void ShowEconomyLoadingPanel(bool shouldShow);
    void OfferGems();
    void ShowRewardInfo(const QString &resourceName); // explains a currency or a box

    std::unique_ptr<EconomyCurrencies> currencies; // null before initialisation, like the next one
    std::unique_ptr<EconomyPurchases> purchases;
    const std::unique_ptr<OwedPayments> owedPayments;

signals:
    void OnBalanceChanged(const QString &currencyId, int newBalance);
    void OnRemoveAdsPurchased();
    void OnShopInitialized();
    // A product was paid for, in this run or an earlier one. Features that grant more than the catalogue's rewards must
    // do so in this signal's handler, so that it is saved together with the purchase.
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
    std::optional<bool> m_configurationSynced; // empty until the first answer
    std::unique_ptr<RewardManager> m_rewards;
    UIElements m_popups;
    QPointer<View> m_taskLoadingPanel;
    int m_openPurchases = 0;
};

} // namespace Pelmora
