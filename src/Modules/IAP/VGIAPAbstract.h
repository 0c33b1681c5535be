#pragma once

#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/IAP/VGIAP.h"

#include <QSet>

namespace Vantigo::inline IAP {

// Common base of the purchase providers: use it as the Base of VGModuleAbstract, with VGIAPCallbacks. A provider
// receives all requests, talks to its store and reports the result, which is passed on to all listeners and to
// analytics.
//
//     void MyStore::RequestPurchase(const VGIAPProduct *product)
//     {
//         if (!product)
//             return;
//         PurchaseRequestedEvent(*product);
//         ...
//         PurchaseSucceededEvent(*product, {.transactionID = id, .price = price}, {});
//     }
class VGIAPAbstract : public VGModule
{
public:
    VGModule *Parent() const override;
    VGIAPCallbacks &Callbacks() override = 0; // raised only for this provider's own purchases

protected:
    virtual void RequestPurchase(const VGIAPProduct *product) = 0; // null if the product is unknown
    virtual void RequestRestore() = 0;

    void PurchaseRequestedEvent(const VGIAPProduct &product);
    // A non-consumable is reported only once per run, whether bought or restored.
    void PurchaseSucceededEvent(const VGIAPProduct &product, const VGIAPPurchaseInfo &info,
                                const ReceiptValidators &receipts);
    void PurchaseFailedEvent(const VGIAPProduct &product, const QString &message);
    void RestorationSucceededEvent(const VGIAPProduct &product, const VGIAPPurchaseInfo &info,
                                   const ReceiptValidators &receipts);
    void RestorationFailedEvent(const VGIAPProduct *product, const QString &message);

    void InitializeCallbacks() override;
    void ClearInitialization() override;

private:
    void succeeded(const VGIAPProduct &product, const VGIAPPurchaseInfo &info, const ReceiptValidators &receipts,
                   VGIAPCallbacks::Success VGIAPCallbacks::*event, const QString &designEvent);

    QSet<QString> m_appliedProducts;
    std::vector<Subscription> m_requests;
};

} // namespace Vantigo::inline IAP
