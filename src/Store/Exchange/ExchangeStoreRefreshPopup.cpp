#include "Store/Exchange/ExchangeStoreRefreshPopup.h"

#include "Store/Exchange/ExchangeStoreManager.h"

namespace Pelmora {

int ExchangeStoreRefreshPopup::price()
{
    return ExchangeStoreManager::Instance()->CurrentRefreshPrice();
}

int ExchangeStoreRefreshPopup::refreshesLeft()
{
    return ExchangeStoreManager::Instance()->RefreshesLeft();
}

void ExchangeStoreRefreshPopup::buy()
{
    if (!IsShown()) // ignore taps while the popup is closing
        return;
    CloseClicked();
    ExchangeStoreManager::Instance()->BuyRefresh();
}

} // namespace Pelmora
