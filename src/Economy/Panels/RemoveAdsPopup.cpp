/*
 * Shows the price of removing ads and starts the purchase when the button is tapped. A successful
 * purchase closes the popup; after a failure it stays open for another try.
 */
#include "Economy/Panels/RemoveAdsPopup.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Widgets/Clicks.h"
#include "Economy/EconomyManager.h"

#include <QPointer>

namespace Pelmora {

void RemoveAdsPopup::Setup(const QString &purchaseDefinitionId, const Platform::BillingProduct &productDetails)
{
    m_price = productDetails.price;
    emit changed();
    // Otherwise a second Setup would leave the earlier listener, and one tap would start two
    // purchases.
    RemoveClickListeners(m_purchaseButton);
    AddClickListener(m_purchaseButton, this, [=, this] { PurchaseRemoveAds(purchaseDefinitionId); });
}

void RemoveAdsPopup::PurchaseRemoveAds(const QString &purchaseDefinitionId)
{
    // The popup may be gone when the result arrives.
    const QPointer<RemoveAdsPopup> self = this;
    EconomyManager::Instance()->BuyProduct(purchaseDefinitionId, [self](const RealMoneyPurchaseResult &result) {
        const bool bought = result.purchaseStatus == PurchaseStatus::Success;
        DebugUtils::Log(bought ? QStringLiteral("Remove ads purchase success.")
                               : QStringLiteral("Remove ads purchase failed."));
        if (bought && self)
            self->HideAndDestroy();
    });
}

} // namespace Pelmora
