/*
 * Connects a purchase provider to the rest of the game. InitializeCallbacks() subscribes it to the
 * shared VGIAP requests, and ClearInitialization() ends that. The provider then reports through
 * the ...Event() methods, which tell its own listeners first, then for results the shared VGIAP
 * ones, and finally analytics. m_appliedProducts remembers the successes, so that some product
 * types are not reported twice.
 */
#include "Modules/IAP/VGIAPAbstract.h"

#include "Modules/IAP/VGIAPManager.h"
#include "Modules/Tools/Conversions.h"

namespace Vantigo::inline IAP {

namespace {

void sendDesignEvent(const QString &event, const VGIAPProduct &product, const CustomFields &fields)
{
    VGAnalytics::NewDesignEvent(VGAnalytics::CreateEventId({event, product.Id()}), fields);
}

} // namespace

VGModule *VGIAPAbstract::Parent() const
{
    return &VGIAPManager::Instance();
}

void VGIAPAbstract::InitializeCallbacks()
{
    VGModule::InitializeCallbacks();
    VGIAPCallbacks &requests = VGIAP::Callbacks();
    m_requests = {
        requests.OnPurchaseRequested.add(this, [this](const VGIAPProduct *product) { RequestPurchase(product); }),
        requests.OnRestoreRequested.add(this, [this] { RequestRestore(); }),
    };
}

void VGIAPAbstract::ClearInitialization()
{
    VGModule::ClearInitialization();
    // Ends what InitializeCallbacks() added, so that requests no longer arrive and initializing
    // again does not leave two handlers for one request.
    for (Subscription &request : m_requests)
        request.end();
    m_requests.clear();
}

void VGIAPAbstract::PurchaseRequestedEvent(const VGIAPProduct &product)
{
    Log(QStringLiteral("Purchase requested for : ") + product.Id());
    // Raised only on the provider's own callbacks. The shared event of this name is what calls
    // RequestPurchase(), so raising it here would request the purchase again.
    Callbacks().OnPurchaseRequested.raise(&product);
    const QString none = QStringLiteral("null");
    sendDesignEvent(QStringLiteral("PurchaseRequested"), product, {{none, none}});
}

void VGIAPAbstract::PurchaseSucceededEvent(const VGIAPProduct &product, const VGIAPPurchaseInfo &info,
                                           const ReceiptValidators &receipts)
{
    const QString id = product.Id();
    // Consumables and subscriptions pass, since they can be bought more than once.
    if (product.ProductType == VGProductType::NON_CONSUMABLE && m_appliedProducts.contains(id))
        return Log(QStringLiteral("Purchase event called but purchase already processed for ") + id);
    Log(QStringLiteral("Purchasing product : %1 Succeeded !").arg(id));
    succeeded(product, info, receipts, &VGIAPCallbacks::OnPurchaseSucceeded, QStringLiteral("PurchaseSucceeded"));
}

void VGIAPAbstract::RestorationSucceededEvent(const VGIAPProduct &product, const VGIAPPurchaseInfo &info,
                                              const ReceiptValidators &receipts)
{
    const QString id = product.Id();
    // Stricter than for a purchase: subscriptions are checked too. A subscription bought and then
    // restored in the same run is reported once, but one restored and then bought is reported
    // twice.
    if (product.ProductType != VGProductType::CONSUMABLE && m_appliedProducts.contains(id))
        return Log(QStringLiteral("Restore event called but purchase already processed for ") + id);
    Log(QStringLiteral("Restoring product : %1 Succeeded !").arg(id));
    succeeded(product, info, receipts, &VGIAPCallbacks::OnRestorationSucceeded, QStringLiteral("RestorationSucceeded"));
}

// The member pointer selects the same event in both sets of callbacks, so purchases and
// restorations share this code.
void VGIAPAbstract::succeeded(const VGIAPProduct &product, const VGIAPPurchaseInfo &info,
                              const ReceiptValidators &receipts, VGIAPCallbacks::Success VGIAPCallbacks::*event,
                              const QString &designEvent)
{
    Log(QStringLiteral("Price : ") + toText(info.price));
    Log(QStringLiteral("Currency : ") + info.currencyCode);
    (Callbacks().*event).raise(product, info, receipts);
    (VGIAP::Callbacks().*event).raise(product, info, receipts);
    // Consumables are added too, but neither check looks at them.
    m_appliedProducts.insert(product.Id());
    sendDesignEvent(designEvent, product,
                    {{QStringLiteral("Price"), info.price}, {QStringLiteral("Currency"), info.currencyCode}});
}

void VGIAPAbstract::PurchaseFailedEvent(const VGIAPProduct &product, const QString &message)
{
    LogWarning(QStringLiteral("Purchasing product : %1 Failed due to %2").arg(product.Id(), message));
    Callbacks().OnPurchaseFailed.raise(product, message);
    VGIAP::Callbacks().OnPurchaseFailed.raise(product, message);
    sendDesignEvent(QStringLiteral("PurchaseFailed"), product, {{QStringLiteral("Message"), message}});
}

void VGIAPAbstract::RestorationFailedEvent(const VGIAPProduct *product, const QString &message)
{
    LogWarning(QStringLiteral("Restoration Failed"));
    Callbacks().OnRestorationFailed.raise(product, message);
    VGIAP::Callbacks().OnRestorationFailed.raise(product, message);
    // The event needs a product, so a default one replaces null. The listeners above still get the
    // null.
    sendDesignEvent(QStringLiteral("RestorationFailed"), product ? *product : VGIAPProduct(),
                    {{QStringLiteral("Message"), message}});
}

} // namespace Vantigo::inline IAP
