/*
 * Handles the real-money side of the economy: waiting for the store, looking up prices, buying,
 * and offering to remove ads. Requests pass to `purchases`; while that is null, lookups come back
 * empty and a purchase fails. A purchase goes from BuyProduct() to the store and returns through
 * finishPurchase(), which gives the cloud some time before the caller hears the result. Both share
 * m_openPurchases, which decides when the loading panel closes.
 */
#include "Core/Text/DebugUtils.h"
#include "Economy/EconomyManager.h"
#include "Economy/Panels/RemoveAdsPopup.h"
#include "Engine/LongestWait.h"
#include "Engine/Stage.h"
#include "Engine/WrittenNumbers.h"
#include "Platform/Accounts.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/ChronoManager.h"
#include "Shell/Notices/NoticePopup.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/WorldWatch.h"

// Purchases for real money.
namespace Pelmora {

// Success shows nothing. A missing connection would get the general failure message here, but
// BuyProduct() shows its own popup for that and returns early.
static void explainPurchase(PurchaseStatus status)
{
    if (status == PurchaseStatus::AlreadyPurchased)
        showNotice({"UI/shop", "purchase_title", "purchase_owned_message"});
    else if (status == PurchaseStatus::Unkown)
        showNotice({"UI/shop", "purchase_title", "purchase_open_message"});
    else if (status != PurchaseStatus::Success)
        showNotice({"UI/shop", "purchase_title", "purchase_failed_message"});
}

Task<> EconomyManager::InitializeShop()
{
    // This wait has no time limit. NotInitialized ends it just as Initialized does, so a store
    // that can't be opened doesn't hold up the shop.
    co_await until([this] { return purchases && purchases->InitStatus != EconomyPurchases::Status::Wait; });
    economySources().initializeShop();
    emit OnShopInitialized();
    tellChange(Change::Store);
}

const StoreProducts &EconomyManager::GetStoreProducts() const
{
    // Static, because the method returns a reference: a local object would be gone before the
    // caller could read it.
    static const StoreProducts none;
    return purchases ? purchases->GetStoreProducts() : none;
}

QString EconomyManager::GetRealMoneyPurchaseIdFromPlatformId(const QString &platformId) const
{
    return purchases ? purchases->GetRealMoneyPurchaseIdFromPlatformId(platformId) : QString();
}

std::optional<Platform::BillingProduct> EconomyManager::GetProductDataWithId(const QString &platformId) const
{
    auto product = purchases ? purchases->GetProductDataWithId(platformId) : std::nullopt;
    // Only this copy gets the written price; the list in `purchases` keeps the store's text.
    if (product)
        product->price = writtenPrice(product->price, product->priceValue);
    return product;
}

QString EconomyManager::GetPrice(const QString &realMoneyPurchaseId) const
{
    // Goes from the catalogue's id to the store's id, and from there to the product. If a step
    // finds nothing, the price is a null string.
    const auto definition = purchases ? purchases->GetRealMoneyPurchaseDefinition(realMoneyPurchaseId) : std::nullopt;
    const auto product = definition ? GetProductDataWithId(EconomyPurchases::platformIdOf(*definition)) : std::nullopt;
    return product ? product->price : QString();
}

void EconomyManager::RestorePurchases(const std::function<void()> &restoreFinishedCallback)
{
    if (purchases)
        purchases->RestorePurchases(restoreFinishedCallback);
}

void EconomyManager::BuyProduct(const QString &realMoneyPurchaseId, const EconomyPurchases::Result &callback,
                                bool discountEnabled, int discountPercentage, const QList<RewardItemData> &alsoSold)
{
    const EconomyPurchases::Result purchaseResult = callback ? callback : [](const RealMoneyPurchaseResult &) {};
    if (!Platform::services().phone->isOnline()) {
        ShowNoConnectionPopup();
        return purchaseResult({PurchaseStatus::NoInternetConnection, {}});
    }
    if (!purchases) {
        explainPurchase(PurchaseStatus::Failed);
        return purchaseResult({PurchaseStatus::Failed, {}});
    }
    // Must come before PurchaseProduct(), which first fails an earlier purchase. With one already
    // open, the count goes from 1 to 2 and the earlier result brings it back to 1, so the panel
    // stays up for the new purchase.
    ++m_openPurchases;
    ShowEconomyLoadingPanel(true);
    const auto finished = [this, purchaseResult](const RealMoneyPurchaseResult &result) {
        startTask(this, finishPurchase(result, purchaseResult));
    };
    const int bonus = discountEnabled ? discountPercentage : 0;
    purchases->PurchaseProduct({realMoneyPurchaseId, bonus, alsoSold}, finished);
}

// Both arguments are copies, since this goes on after the lambda that started it has returned.
Task<> EconomyManager::finishPurchase(RealMoneyPurchaseResult result, EconomyPurchases::Result callback)
{
    // How long to wait for the cloud. The purchase is already saved here, and the next sync uploads it.
    constexpr double LongestWait = 10;
    // Without an account there is nothing to wait for. The sync then follows the next sign-in.
    if (result.purchaseStatus == PurchaseStatus::Success && Platform::services().accounts->isSignedIn()) {
        const TaskHandle sync = startTask(this, FullDataSync());
        co_await finishedWithin(sync, LongestWait);
    }
    // Decided before the callback runs, because the callback may start another purchase and raise
    // the count again. A purchase that was replaced still reports to its caller, but shows no
    // notice.
    const bool isLast = --m_openPurchases == 0;
    if (isLast)
        ShowEconomyLoadingPanel(false);
    callback(result);
    if (isLast)
        explainPurchase(result.purchaseStatus);
}

void EconomyManager::GiveRemoveAdsToken()
{
    // Set before the signal, so that receivers already see the player as the owner.
    playerOwnsRemoveAdsToken = true;
    emit OnRemoveAdsPurchased();
    if (AdManager::Instance())
        AdManager::Instance()->RemoveAds();
}

void EconomyManager::RequestRemoveAdsPopup()
{
    const auto refuse = [](const char *reason) { DebugUtils::Log(QLatin1String(reason), QStringLiteral("Economy")); };
    const ChronoManager *clock = ChronoManager::Instance();
    if (saved<DailyDataHandler>().TotalFinishedGames() < RemoteConfigManager::RemoveAdsPromptMinimumGames())
        return refuse("Not enough games played to show remove ads popup.");
    // ServerTime() is read below only once the clock exists and has started.
    if (!RemoteConfigManager::RemoveAdsPromptEnabled() || !clock || !clock->IsStarted() || playerOwnsRemoveAdsToken)
        return refuse("Remove ads popup disabled or player already owns remove ads token.");
    const TimeSpan sinceLast = clock->ServerTime() - saved<PlayerDataHandler>().GetRemoveAdsPopupLastSeenDateTime();
    // A cooldown of 3600 refuses a popup last seen 3599 seconds ago and allows one last seen 3600
    // seconds ago.
    if (sinceLast.totalSeconds() < RemoteConfigManager::RemoveAdsPromptCooldown())
        return refuse("Remove ads popup cooldown not reached.");
    if (!purchases)
        return refuse("Store products not found.");
    const auto definition = purchases->GetRealMoneyPurchaseDefinition(QStringLiteral("REMOVE_ADS"));
    if (!definition)
        return refuse("Remove ads product not found.");
    const auto product = GetProductDataWithId(EconomyPurchases::platformIdOf(*definition));
    if (!product)
        return refuse("Remove ads product details not found.");
    saved<PlayerDataHandler>().SetRemoveAdsPopupLastSeenDateTime(clock->ServerTime());
    if (!Stage::exists())
        return;
    auto *popup = createView<RemoveAdsPopup>(QStringLiteral("Economy/RemoveAdsPopup"),
                                             Stage::instance().layer(Stage::Layer::Popups));
    if (popup)
        popup->Setup(definition->id, *product);
}

} // namespace Pelmora
