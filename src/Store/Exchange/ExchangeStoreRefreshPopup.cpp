#include "Store/Exchange/ExchangeStoreRefreshPopup.h"

#include "Store/Exchange/ExchangeStoreManager.h"

namespace Pelmora {

void ExchangeStoreRefreshPopup::created()
{
    SimplePopup::created();
    connect(ExchangeStoreManager::Instance(), &ExchangeStoreManager::PoolChanged, this, [this] {
        if (IsShown())
            Hide(); // the goods that the player wanted to replace are gone
    });
}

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
