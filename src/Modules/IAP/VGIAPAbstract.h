#pragma once

#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/IAP/VGIAP.h"

#include <QSet>

namespace Vantigo::inline IAP {

// What all providers of purchases share: name it as the Base of VGModuleAbstract, with VGIAPCallbacks. A provider gets
// every request, talks to its store and reports what came of it; everybody hears of that, and analytics too.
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
    VGIAPCallbacks &Callbacks() override = 0; // told of its own requests and their outcomes

protected:
    virtual void RequestPurchase(const VGIAPProduct *product) = 0; // null when nobody knows the product
    virtual void RequestRestore() = 0;

    void PurchaseRequestedEvent(const VGIAPProduct &product);
    // What can be bought only once is reported once in each run, bought or restored.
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
