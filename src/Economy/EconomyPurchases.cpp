/*
 * Registers the catalogue's products with the phone's store, finds out whether the player owns the
 * removal of ads, and turns paid transactions into rewards. Opening runs from the catalogue to the
 * store's product list and then to a restore, whose end makes the status Initialized. A purchase
 * is sent by purchase(), comes back through transactionChanged() and is granted in redeem().
 * Granting doesn't depend on a waiting caller: m_result only says who wants to hear about it, and
 * answer() empties it, so each request is answered once at most.
 */
#include "Economy/EconomyPurchases.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/CurrencyIds.h"
#include "Economy/EconomyAnalytics.h"
#include "Economy/EconomyManager.h"
#include "Economy/PaidRewards.h"
#include "Engine/DiskSync.h"
#include "Engine/Json.h"
#include "Engine/LongestWait.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "Platform/Accounts.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "SaveData/PaymentNotes.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/GameManager.h"

#include <algorithm>
#include <cmath>

namespace Pelmora {

using DebugUtils::Log;
using Platform::BillingProduct;
using Platform::BillingTransaction;
using Platform::RealMoneyPurchase;
using Platform::services;

namespace {

// In seconds. Limits the waits for opening, restoring and buying.
constexpr double LongestWaitForStore = 25; // the cover over the game stays a little longer

// Products from before there was a catalogue. Used if the catalogue can't be loaded.
const QStringList DefaultRemoveAdsProductIds{QStringLiteral("io.marrowby.quillbright.removeads"),
                                             QStringLiteral("io.marrowby.quillbright.removeads.p2")};

// Returns a copy of the first match, so the result stays valid when the list changes. If an id
// occurs twice, the earlier entry wins.
template<typename List, typename Condition>
auto findWhere(const List &list, Condition condition) -> std::optional<typename List::value_type>
{
    const auto found = std::find_if(list.begin(), list.end(), condition);
    return found == list.end() ? std::nullopt : std::optional(*found);
}

// Only a real bool counts. A missing entry means consumable without a message, while the string
// "true" is logged and also means consumable.
bool isNonConsumable(const RealMoneyPurchase &definition)
{
    const QVariant value = definition.customData.value(QStringLiteral("isNonConsumable"));
    if (value.isValid() && value.typeId() != QMetaType::Bool)
        Log(QStringLiteral("Economy Failed to parse isNonConsumable object to bool."));
    return value.typeId() == QMetaType::Bool && value.toBool();
}

// Looks at the rewards and not at the product's id, so a bundle that contains the token counts
// too.
bool removesAds(const RealMoneyPurchase &definition)
{
    return std::any_of(definition.rewards.begin(), definition.rewards.end(),
                       [](const Platform::ItemQuantity &reward) { return reward.id == ItemIds::RemoveAdsToken; });
}

// Runs before redeem(), so the balances and hasRemoveAds describe the player before this purchase
// is granted.
void report(const BillingTransaction &transaction, const QString &purchaseId, const EconomyManager &economy)
{
    const BillingProduct &product = transaction.product;
    if (AnalyticsManager::Instance())
        AnalyticsManager::Instance()->InAppPurchaseEvent(transaction.id, purchaseId, product.priceValue,
                                                         product.currencyCode);
    EconomyAnalytics::ShopInAppPurchaseEvent(
        {.language = GameManager::Instance() ? GameManager::Instance()->SelectedLanguageName() : QString(),
         .productId = purchaseId,
         .price = product.price,
         .gemsBalance = economy.GetBalance(CurrencyIds::GemsKey),
         .randomLetterBalance = economy.GetBalance(CurrencyIds::HintRandomLetter),
         .keyboardKeysBalance = economy.GetBalance(CurrencyIds::HintKeyboardKeys),
         .keyboardCorrectKeysBalance = economy.GetBalance(CurrencyIds::HintKeyboardCorrectKeys),
         .hasRemoveAds = economy.playerOwnsRemoveAdsToken});
}

// The callback runs in both cases, after the store's answer or after the time limit, and isn't
// told which it was.
Task<> endRestoring(Reply<bool> answered, std::function<void()> finished)
{
    co_await answeredWithin(answered, LongestWaitForStore);
    if (finished)
        finished();
}

} // namespace

EconomyPurchases::EconomyPurchases(EconomyManager &manager) : m_manager(manager)
{
    const Platform::BillingStore *store = services().billing.get();
    connect(store, &Platform::BillingStore::initialized, this, &EconomyPurchases::storeInitialized);
    connect(store, &Platform::BillingStore::transactionsChanged, this,
            [this](const QList<BillingTransaction> &transactions) {
                Log(QStringLiteral("Economy %1 ongoing transactions!").arg(transactions.size()));
                for (const BillingTransaction &transaction : transactions)
                    transactionChanged(transaction);
            });
    // The restored transactions are only counted here. Ownership is then asked product by product
    // in refreshRemoveAds().
    connect(store, &Platform::BillingStore::restoreFinished, this, [this](const QList<BillingTransaction> &restored) {
        Log(QStringLiteral("Request to restore purchases finished successfully. Total restored products: %1")
                .arg(restored.size()));
        refreshRemoveAds();
    });
    // Comes last: an answer given before the signals are connected would be lost.
    Open();
}

// --- What is sold ---

void EconomyPurchases::Open()
{
    // Has to come first, since initializeStore() builds the store's product list from the
    // catalogue.
    readCatalogue();
    // Open() can run again. An earlier opening that is still waiting must not set the status for
    // the new one when its time is up.
    m_opening.stop();
    // Reset before the task starts: a status left from an earlier opening would end the task's
    // wait at once.
    InitStatus = Status::Wait;
    m_opening = startTask(this, initializeStore());
}

void EconomyPurchases::readCatalogue()
{
    // Without an account, the catalogue from an earlier call stays in use, and so does
    // m_hasCatalogue.
    if (!services().accounts->isSignedIn())
        return;
    m_storeProducts.RealMoneyPurchasables = services().cloudEconomy->realMoneyPurchases();
    m_hasCatalogue = !m_storeProducts.RealMoneyPurchasables.isEmpty();
    Log(QStringLiteral("Economy Real Money purchases retrieved from the server: %1")
            .arg(m_storeProducts.RealMoneyPurchasables.size()));
}

Task<> EconomyPurchases::initializeStore()
{
    if (services().phone->isOnline() && services().billing->isAvailable()) {
        services().billing->initialize(billingDefinitions());
    } else {
        Log(QStringLiteral("Economy Purchases Handler not available."));
        InitStatus = Status::NotInitialized;
    }
    // An error from the store, the end of a restore or the branch above ends this wait early. A
    // product list alone doesn't: the status stays at Wait until refreshRemoveAds() has run.
    co_await until([this] { return InitStatus != Status::Wait; }, LongestWaitForStore);
    if (InitStatus == Status::Wait && m_products.isEmpty()) {
        Log(QStringLiteral("Economy Purchases Handler failed to initialize."));
        InitStatus = Status::NotInitialized;
    } else if (InitStatus == Status::Wait) { // products are known, but not yet which ones the player owns
        InitStatus = Status::Initialized;
    }
    Log(QStringLiteral("Economy Economy Purchases initialization completed."));
    // Runs even if the store failed to open, because granting a purchase that was already paid for
    // needs only the catalogue.
    redeemUnknown();
}

QString EconomyPurchases::platformIdOf(const RealMoneyPurchase &definition)
{
#ifdef Q_OS_IOS
    return definition.appStoreId;
#else
    return definition.googlePlayId;
#endif
}

QList<Platform::BillingProductDefinition> EconomyPurchases::billingDefinitions() const
{
    QList<Platform::BillingProductDefinition> definitions;
    // The last value is the opposite of isNonConsumable, so a product without that entry is
    // registered as consumable. The defaults below get false, as removing ads is permanent.
    for (const RealMoneyPurchase &definition : m_storeProducts.RealMoneyPurchasables)
        definitions.append({definition.id, platformIdOf(definition), !isNonConsumable(definition)});
    if (!definitions.isEmpty())
        return definitions;
    Log(QStringLiteral("Economy No real money purchasables found."));
    Log(QStringLiteral(
        "Economy Purchase Handler error: Economy Manager is not available. Initializing with defaults!"));
    for (const QString &id : DefaultRemoveAdsProductIds)
        definitions.append({QStringLiteral("RemoveAds"), id, false});
    return definitions;
}

// This can also arrive after initializeStore() has given up. The restore requested at the end then
// still leads to refreshRemoveAds(), which sets Initialized. An error leaves the products known so
// far in place.
void EconomyPurchases::storeInitialized(const QList<BillingProduct> &products, const QString &error)
{
    if (!error.isEmpty()) {
        Log(QStringLiteral("Economy Purchase Handler failed to initialize due to error: ") + error);
        InitStatus = Status::NotInitialized;
        return;
    }
    // The new list must be in place before the loop, because GetProductDataWithId() searches it.
    // With A and B before and B and C now, the result is B, C, A, and B has its new data.
    const QList<BillingProduct> before = std::exchange(m_products, products);
    // Keep products that only the previous answer contained: answers can arrive out of order.
    for (const BillingProduct &product : before)
        if (!GetProductDataWithId(product.platformId))
            m_products.append(product);
    Log(QStringLiteral("Economy Purchase Handler initialized. IAP products found: %1").arg(products.size()));
    services().billing->restorePurchases(); // requires the product list
}

std::optional<RealMoneyPurchase> EconomyPurchases::GetRealMoneyPurchaseDefinition(const QString &id) const
{
    const auto found = findWhere(m_storeProducts.RealMoneyPurchasables,
                                 [&](const RealMoneyPurchase &definition) { return definition.id == id; });
    if (!found)
        Log(QStringLiteral("Economy No Real Money Purchase Definition found with id: ") + id);
    return found;
}

std::optional<VirtualPurchase> EconomyPurchases::GetVirtualPurchaseDefinition(const QString &id) const
{
    const auto found = findWhere(m_storeProducts.VirtualPurchasables,
                                 [&](const VirtualPurchase &definition) { return definition.id == id; });
    if (!found)
        Log(QStringLiteral("Economy No Real Virtual Purchase Definition found with id: ") + id);
    return found;
}

// The way back from the store's id to the catalogue's id. The default products have no id here
// while the catalogue is empty, so callers must expect a null string.
QString EconomyPurchases::GetRealMoneyPurchaseIdFromPlatformId(const QString &platformId) const
{
    const auto found = findWhere(m_storeProducts.RealMoneyPurchasables, [&](const RealMoneyPurchase &definition) {
        return platformIdOf(definition) == platformId;
    });
    return found ? found->id : QString();
}

std::optional<BillingProduct> EconomyPurchases::GetProductDataWithId(const QString &platformId) const
{
    return findWhere(m_products, [&](const BillingProduct &product) { return product.platformId == platformId; });
}

// InitStatus only tells how opening ended. The other two tests ask for the store's state at this
// moment.
bool EconomyPurchases::IsPurchasingAvailable() const
{
    return InitStatus == Status::Initialized && services().billing->isAvailable() &&
           services().billing->canMakePayments();
}

// --- What the player owns ---

void EconomyPurchases::RestorePurchases(std::function<void()> finished)
{
    if (InitStatus != Status::Initialized)
        return;
    // Connects both ends of the request: refreshRemoveAds() calls m_restored, which sends the
    // answer that endRestoring() waits for.
    const Reply<bool> answered;
    // Set before the store is asked, so that a quick answer finds it.
    m_restored = [answered] { answered.send(true); };
    services().billing->restorePurchases();
    startTask(this, endRestoring(answered, std::move(finished)));
}

void EconomyPurchases::refreshRemoveAds()
{
    Log(QStringLiteral("Economy Refreshing Purchases..."));
    // One product that proves ownership is enough. If none does, the token is taken away below, so
    // this needs the full product list and must not run on a single product.
    const bool owned = std::any_of(m_products.cbegin(), m_products.cend(),
                                   [this](const BillingProduct &product) { return provesRemoveAds(product); });
    if (owned == m_manager.playerOwnsRemoveAdsToken) {
        Log(QStringLiteral("Economy No changes found during refresh of purchases."));
    } else if (owned) {
        Log(QStringLiteral("Economy RemoveAds token restored."));
        m_manager.GiveRemoveAdsToken();
    } else {
        Log(QStringLiteral("Economy RemoveAds token removed."));
        m_manager.DeleteRemoveAdsToken();
    }
    // The usual way out of Wait. It comes before the callback below, so whoever waited for the
    // restore finds the store ready.
    InitStatus = Status::Initialized;
    // Emptied before it is called, so a later refresh doesn't call it again.
    if (const auto restored = std::exchange(m_restored, {}))
        restored();
}

bool EconomyPurchases::provesRemoveAds(const BillingProduct &product) const
{
    // The default products are recognized by the store's id alone, so this works without a
    // catalogue. Other products need a definition that grants the token.
    if (DefaultRemoveAdsProductIds.contains(product.platformId))
        return isPurchased(product);
    const auto definition = GetRealMoneyPurchaseDefinition(GetRealMoneyPurchaseIdFromPlatformId(product.platformId));
    if (!definition || !removesAds(*definition) || !isPurchased(product))
        return false;
    Log(QStringLiteral("Economy NoAds was purchased on this bundle. Id: ") + product.platformId);
    return true;
}

// The store may have sold the removal of ads without saying so.
void EconomyPurchases::recognizeRemoveAds(const BillingProduct &owned)
{
    // Only gives the token and never removes it: one product that isn't owned says nothing about
    // the others. Removal is left to refreshRemoveAds().
    if (!m_manager.playerOwnsRemoveAdsToken && provesRemoveAds(owned))
        m_manager.GiveRemoveAdsToken();
}

bool EconomyPurchases::isPurchased(const BillingProduct &product) const
{
    const bool purchased = services().billing->isPurchased(product);
    Log(QStringLiteral("Economy Product: %1 purchase status: %2")
            .arg(product.id, purchased ? QStringLiteral("True") : QStringLiteral("False")));
    return purchased;
}

// --- Buying ---

void EconomyPurchases::PurchaseProduct(const SaleNote &sale, Result result)
{
    answer(PurchaseStatus::Failed); // tells earlier callers that their purchase failed
    // Replaced only after the answer above, or the earlier caller would never hear back.
    m_result = std::move(result);
    // Until the new purchase is sent, transactions that arrive must not count as its result.
    m_purchaseId.clear();
    if (!IsPurchasingAvailable() || !services().phone->isOnline())
        return answer(PurchaseStatus::Failed);
    // If the earlier task ran on, its time limit would answer the new caller with Unkown.
    m_purchase.stop();
    m_purchase = startTask(this, purchase(sale));
}

Task<> EconomyPurchases::purchase(SaleNote sale)
{
    // Nothing has been sent to the store yet, so another PurchaseProduct() can still replace this
    // request here.
    co_await seconds(1);
    const auto definition = GetRealMoneyPurchaseDefinition(sale.productId);
    if (!definition) {
        answer(PurchaseStatus::Failed);
        co_return;
    }
    const QString platformId = platformIdOf(*definition);
    const auto product = GetProductDataWithId(platformId);
    if (!product) {
        Log(QStringLiteral("Economy No products with ID %1 available.").arg(platformId));
        answer(PurchaseStatus::ProductIdNotFound);
    } else if (services().billing->isPurchased(*product)) {
        // Nothing is bought and no rewards are granted again. Only the removal of ads is made good
        // if the token is missing.
        Log(QStringLiteral("Economy Player already purchased item: ") + platformId);
        recognizeRemoveAds(*product);
        answer(PurchaseStatus::AlreadyPurchased);
    } else {
        // The id and the note must both be in place before buy(), since the store may answer at
        // once: transactionChanged() compares the id, and redeem() reads the bonus and the extra
        // rewards from the note.
        m_purchaseId = sale.productId;
        noteSale(sale);
        services().billing->buy(*product);
        co_await secondsInFront(LongestWaitForStore);
        // Does nothing if the store has answered in the meantime, because m_result is then empty.
        answer(PurchaseStatus::Unkown); // if the store answers later, the purchase is still granted
    }
}

void EconomyPurchases::answer(PurchaseStatus status, const QString &failReason)
{
    // Emptied before the call, because the callback may start another purchase and set a new
    // m_result, which clearing afterwards would destroy.
    if (const Result result = std::exchange(m_result, {}))
        result({status, failReason});
}

// Handles each transaction the store reports, whether or not somebody is waiting for it. Only
// take() can grant rewards from the catalogue; the other paths log, answer the caller or recognize
// the removal of ads.
void EconomyPurchases::transactionChanged(const BillingTransaction &transaction)
{
    using State = BillingTransaction::State;
    const QString &platformId = transaction.product.platformId;
    // A purchase that was interrupted in an earlier run may be completed now. So use the product that was paid for, not
    // the last one requested.
    const QString id = GetRealMoneyPurchaseIdFromPlatformId(platformId);
    // A product that the catalogue lacks has a null id, which equals an empty m_purchaseId.
    // Without the first test, it would pass for the current purchase.
    const bool isCurrent = !m_purchaseId.isEmpty() && id == m_purchaseId;
    // Leaves m_purchaseId as it is, so a deferred purchase that is approved later still counts as
    // current, though its caller has already been answered.
    const auto fail = [&](const QString &reason, PurchaseStatus status = PurchaseStatus::Failed) {
        Log(reason);
        if (isCurrent)
            answer(status);
    };
    const auto take = [&] {
        // Stays empty if takeNewPurchase() refuses the transaction. Then nothing is reported,
        // granted or answered, but saving is still tried again.
        std::optional<RealMoneyPurchaseResult> result;
        // Spans takeNewPurchase() and redeem(). If the purchase were saved as taken without its
        // rewards, a later report of it would be skipped and the rewards lost.
        SaveAsOne together;
        if (takeNewPurchase(transaction.id)) {
            Log(QStringLiteral("Economy Buy product with id: %1 finished successfully.").arg(platformId));
            report(transaction, id, m_manager);
            result = redeem(platformId, transaction.id);
        }
        // On a full disk, saving may have failed now or when the store first reported the purchase.
        if (!together.finish() || !retrySaves())
            services().billing->keepOpen(transaction.id);
        // Done before the caller is answered or the upload starts, so both follow the writing of
        // the files.
        syncFiles();
        // If the store answers after the time limit, purchase() has already emptied m_result. The
        // rewards are granted all the same, and the branch below starts the upload that no caller
        // would start.
        if (result && isCurrent && m_result)
            // The caller then syncs, which also uploads the purchase.
            answer(result->purchaseStatus, result->failReason);
        else if (result && SaveDataManager::Instance())
            SaveDataManager::Instance()->StartPush();
    };
    switch (transaction.state) {
    case State::Purchasing:
        Log(QStringLiteral("Economy Buying product with id: %1.").arg(platformId));
        break;
    case State::Purchased:
        take();
        break;
    case State::Failed:
        // Only a definite failure sets the sale aside. After Deferred or Unknown the purchase may
        // still go through, and redeem() then needs the note.
        setFailedSaleAside(id);
        fail(QStringLiteral("Economy Purchase of product with id: %1 failed with error: %2")
                 .arg(platformId, transaction.error));
        break;
    case State::Deferred: // somebody has to approve the purchase first; it is granted when that happens
        fail(QStringLiteral("Economy Purchase of product with id:%1 deferred.").arg(platformId),
             PurchaseStatus::Unkown);
        break;
    case State::Refunded:
        fail(QStringLiteral("Economy Purchase of product with id: %1 refunded.").arg(platformId));
        break;
    case State::Unknown:
        fail(QStringLiteral("Economy The store does not say what became of the product with id: %1.").arg(platformId),
             PurchaseStatus::Unkown);
        break;
    case State::Restored: // bought earlier; if the player is buying it again now, they may never have received it
        // Without a transaction id, takeNewPurchase() would have nothing to tell this purchase
        // from others.
        if (isCurrent && !transaction.id.isEmpty())
            take();
        recognizeRemoveAds(transaction.product);
        // If take() has just answered the caller, this one reaches nobody. It counts when the
        // transaction was already known or has no id.
        fail(QStringLiteral("Economy Product with id: %1 restored.").arg(platformId), PurchaseStatus::AlreadyPurchased);
        break;
    }
}

// Works from the product that was paid for and needs no waiting caller. Without a purchaseId it
// serves redeemUnknown(), which knows only the store's id.
RealMoneyPurchaseResult EconomyPurchases::redeem(const QString &platformId, const QString &purchaseId)
{
    const QString id = GetRealMoneyPurchaseIdFromPlatformId(platformId);
    auto definition = GetRealMoneyPurchaseDefinition(id);
    if (!definition) {
        const QString reason = QStringLiteral("Could not find Purchase Definition.");
        Log(QStringLiteral("Economy Purchase validation from server completed with fail. Reason: ") + reason);
        // The player has paid, but what the product grants is unknown without its definition. The
        // id is kept so that redeemUnknown() can grant it once the catalogue has it.
        keepUnknownPurchase(platformId);
        return {PurchaseStatus::Failed, reason};
    }
    // Taken before the test for a repeated payment, so the note is used up in both cases.
    const SaleNote sale = takeWhatWasSold(id);
    if (isPaymentReceived(purchaseId))
        return {PurchaseStatus::Success, {}};
    // With a bonus of 50, an amount of 5 becomes 7.5 and then 8, while 3 becomes 4.5 and then 4.
    // The extra rewards in the sale are granted without the bonus.
    for (Platform::ItemQuantity &reward : definition->rewards)
        // Halves are rounded to even.
        reward.amount = int(std::nearbyint(reward.amount * (1 + sale.bonusPercentage / 100.0)));
    Log(QStringLiteral("Economy Purchase validation from server completed with success."));
    // Notes the amounts with the bonus already added, the same ones that are granted next.
    notePayment({id, definition->rewards, sale.rewards}, purchaseId);
    grantPaidRewards(definition->rewards, sale.rewards, productTerms().bookings.value(id));
    // Applies to whatever product was granted, not just to those that remove ads.
    if (AdManager::Instance())
        AdManager::Instance()->SpareBuyer();
    // Comes after granting, so receivers can already count on the rewards.
    emit m_manager.OnProductRedeemed(id);
    return {PurchaseStatus::Success, {}};
}

void EconomyPurchases::redeemUnknown()
{
    // Without a catalogue, each id would only be taken out and put back.
    if (!m_hasCatalogue)
        return;
    // Taking the ids out and granting or keeping them belong in one save, or an interruption
    // between the two could lose a paid purchase.
    const SaveAsOne together;
    // The ids are taken once, before the loop, so one that redeem() puts back isn't tried again in
    // this round.
    for (const QString &platformId : takeUnknownPurchases())
        redeem(platformId); // if the catalogue still lacks it, it is kept for the next time
}

} // namespace Pelmora
