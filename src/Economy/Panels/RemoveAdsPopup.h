/*
 * Declares a popup that hands its price and button to a QML template. Setup has to be called
 * before the button does anything, and closing by tap or after a purchase destroys the popup.
 */
#pragma once

#include "Core/Popups/SimplePopup.h"
#include "Platform/BillingStore.h"

namespace Pelmora {

// Offers to remove ads. Template "Economy/RemoveAdsPopup". Deleted when closed.
class RemoveAdsPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString price MEMBER m_price NOTIFY changed)
    Q_PROPERTY(QQuickItem *purchaseButton MEMBER m_purchaseButton)

public:
    using SimplePopup::SimplePopup;

    void Setup(const QString &purchaseDefinitionId, const Platform::BillingProduct &productDetails);

signals:
    void changed();

protected:
    void CloseClicked() override
    {
        // The base class handles the tap first, while the popup still exists.
        SimplePopup::CloseClicked();
        HideAndDestroy();
    }

private:
    void PurchaseRemoveAds(const QString &purchaseDefinitionId);

    QString m_price;
    QQuickItem *m_purchaseButton = nullptr;
};

} // namespace Pelmora
