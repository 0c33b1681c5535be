/*
 * Shows the price and the remaining refreshes of the exchange store; both properties share the
 * changed() signal, so one UpdatePopupContents() makes QML read the two of them again.
 */
#pragma once

#include "Core/Popups/SimplePopup.h"

namespace Pelmora {

// Asks the player before refreshing the pool for gems.
class ExchangeStoreRefreshPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int price READ price NOTIFY changed)
    Q_PROPERTY(int refreshesLeft READ refreshesLeft NOTIFY changed)

public:
    using SimplePopup::SimplePopup;

    Q_INVOKABLE void buy();

signals:
    void changed();

protected:
    void created() override;
    void UpdatePopupContents() override { emit changed(); }

private:
    static int price();
    static int refreshesLeft();
};

} // namespace Pelmora
