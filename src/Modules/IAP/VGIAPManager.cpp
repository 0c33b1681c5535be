/*
 * Hands purchase requests to the providers and keeps the data about products. VGIAP forwards to
 * VGIAPManager, whose request events reach the providers through their subscriptions in
 * VGIAPAbstract. Product and subscription data from the store stays in memory for this run, while
 * purchase data goes to Preferences and outlasts it. VGIAPProduct::Id() is what links a configured
 * product to all of these.
 */
#include "Modules/IAP/VGIAPManager.h"

#include "Engine/Preferences.h"
#include "Modules/Core/VGCore.h"
#include "Modules/UserConsent/VGUserConsent.h"

#include <algorithm>

namespace Vantigo::inline IAP {

namespace {

// Prefixes of the stored keys, followed by the product id, as in "price_coins". After a change,
// purchases that are already stored would no longer be found.
const QString Price = QStringLiteral("price_");
const QString Currency = QStringLiteral("currency_");
const QString TransactionId = QStringLiteral("transactionId_");
const QString Receipt = QStringLiteral("receipt_");

// Returns a copy, so the result stays valid when the map changes.
template<typename Info>
std::optional<Info> find(const OrderedMap<QString, Info> &infos, const QString &id)
{
    const auto found = infos.find(id);
    return found == infos.end() ? std::nullopt : std::optional(found->second);
}

} // namespace

QString VGIAPProduct::Id() const
{
    return VGMainSettings::settings()->AmazonStoreSetup ? AmazonStoreId : GooglePlayId;
}

void VGIAPCallbacks::Clear()
{
    VGModuleCallbacks::Clear();
    OnPurchaseRequested.clear();
    OnRestoreRequested.clear();
    OnPurchaseSucceeded.clear();
    OnPurchaseFailed.clear();
    OnRestorationSucceeded.clear();
    OnRestorationFailed.clear();
}

// --- The module ---

VGModule *VGIAPManager::Parent() const
{
    return &VGCore::Instance();
}

void VGIAPManager::InitializeCallbacks()
{
    startOn(VGUserConsent::OnComplete());
}

void VGIAPManager::OnAwake()
{
    // One id is enough to keep an entry, so a remaining product may still have no id for the
    // current store.
    Settings()->Products.removeIf([](const VGIAPProduct &product) { // empty entries in the file
        return product.GooglePlayId.isEmpty() && product.AppleStoreId.isEmpty() && product.AmazonStoreId.isEmpty();
    });
}

void VGIAPManager::BuyProduct(const QString &id)
{
    // An unknown id still raises the event, with null, so each provider has to check the pointer.
    Callbacks().OnPurchaseRequested.raise(VGIAP::GetProduct(id));
}

void VGIAPManager::Restore()
{
    Callbacks().OnRestoreRequested.raise();
}

void VGIAPManager::AddProductInfo(const VGProductInfo &info)
{
    // The first data for an id wins: a later price for the same product is logged and ignored
    // during this run.
    if (m_products.contains(info.id))
        return Log(QStringLiteral("Product info already exists for product ") + info.id);
    m_products.insert(info.id, info);
}

void VGIAPManager::AddSubscriptionInfo(const VGSubscriptionInfo &info)
{
    if (m_subscriptions.contains(info.ProductId))
        return Log(QStringLiteral("Subscription info already exists for product ") + info.ProductId);
    m_subscriptions.insert(info.ProductId, info);
}

std::optional<VGProductInfo> VGIAPManager::GetProductInfo(const QString &id) const
{
    if (!m_products.contains(id))
        Log(QStringLiteral("Product info not found for product ") + id);
    return find(m_products, id);
}

std::optional<VGSubscriptionInfo> VGIAPManager::GetSubscriptionInfo(const QString &id) const
{
    if (!m_subscriptions.contains(id))
        Log(QStringLiteral("Subscription info not found for product ") + id);
    return find(m_subscriptions, id);
}

void VGIAPManager::StorePurchaseInfo(const QString &productId, const VGIAPPurchaseInfo &info)
{
    Preferences &preferences = Preferences::instance();
    // Stored with float precision: 4.99 becomes about 4.9899998, so don't compare the price read
    // back with the original for equality.
    preferences.setFloat(Price + productId, float(info.price));
    preferences.setText(Currency + productId, info.currencyCode);
    preferences.setText(TransactionId + productId, info.transactionID);
    preferences.setText(Receipt + productId, info.receipt);
}

VGIAPPurchaseInfo VGIAPManager::GetPurchaseInfo(const QString &productId)
{
    // The payload is not stored, so it comes back empty even right after StorePurchaseInfo().
    const Preferences &preferences = Preferences::instance();
    return {.transactionID = preferences.getText(TransactionId + productId),
            .receipt = preferences.getText(Receipt + productId),
            .price = preferences.getFloat(Price + productId),
            .currencyCode = preferences.getText(Currency + productId),
            .payload = {}};
}

// --- The facade ---

VGIAPCallbacks &VGIAP::Callbacks()
{
    return VGIAPManager::Instance().Callbacks();
}

void VGIAP::BuyProduct(const QString &id)
{
    VGIAPManager::Instance().BuyProduct(id);
}

void VGIAP::Restore()
{
    VGIAPManager::Instance().Restore();
}

const VGIAPProduct *VGIAP::GetProduct(const QString &id)
{
    // The result points into this list, so it must not be kept across a change of the products.
    // The const reference also keeps QList from detaching during the search.
    const QList<VGIAPProduct> &products = VGIAPManager::Instance().Settings()->Products;
    // Compares with Id(), the id for the current store, and returns the first match if several
    // products share it.
    const auto found = std::ranges::find(products, id, &VGIAPProduct::Id);
    return found == products.end() ? nullptr : &*found;
}

std::optional<VGProductInfo> VGIAP::GetProductInfo(const QString &id)
{
    return VGIAPManager::Instance().GetProductInfo(id);
}

std::optional<VGSubscriptionInfo> VGIAP::GetSubscriptionInfo(const QString &id)
{
    return VGIAPManager::Instance().GetSubscriptionInfo(id);
}

} // namespace Vantigo::inline IAP
