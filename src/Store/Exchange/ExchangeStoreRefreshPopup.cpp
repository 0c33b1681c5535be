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
    if (!IsShown()) // a second tap on the way out
        return;
    Hide();
    ExchangeStoreManager::Instance()->BuyRefresh();
}

} // namespace Pelmora
