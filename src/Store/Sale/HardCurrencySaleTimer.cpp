/*
 * While the view is enabled, passes the sale's end to the countdown every second, so a changed end
 * date shows without reopening the page; disabled() ends the subscription.
 */
#include "Store/Sale/HardCurrencySaleTimer.h"

#include "Shell/GlobalTimerManager.h"
#include "Store/ShopManager.h"

namespace Pelmora {

void HardCurrencySaleTimer::enabled()
{
    GlobalTimerManager::Instance()->Subscribe(1, this, &HardCurrencySaleTimer::RefreshTimerText, true);
}

void HardCurrencySaleTimer::disabled()
{
    GlobalTimerManager::Instance()->Unsubscribe(this, &HardCurrencySaleTimer::RefreshTimerText);
}

void HardCurrencySaleTimer::RefreshTimerText()
{
    if (countdownIndicator)
        countdownIndicator->SetEndDate(ShopManager::Instance()->HardCurrencySaleManager.GetEndTime());
}

} // namespace Pelmora
