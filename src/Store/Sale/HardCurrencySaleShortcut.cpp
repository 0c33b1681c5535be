/*
 * Keeps a sale button in the main menu in step with the sale by checking every second. The same
 * pass creates, updates or removes the button, so it needs no signal from the sale manager, which
 * must outlive this object.
 */
#include "Store/Sale/HardCurrencySaleShortcut.h"

#include "Engine/WrittenNumbers.h"
#include "MainMenu/MainMenuController.h"
#include "Shell/GlobalTimerManager.h"
#include "Store/Sale/HardCurrencySaleManager.h"
#include "Store/ShopManager.h"

namespace Pelmora {

HardCurrencySaleShortcut::HardCurrencySaleShortcut(const HardCurrencySaleManager &sale) : m_sale(sale)
{
    GlobalTimerManager::Instance()->Subscribe(1, this, &HardCurrencySaleShortcut::refresh);
}

void HardCurrencySaleShortcut::refresh()
{
    const MainMenuController *menu = MainMenuController::Instance();
    const int bonus = m_sale.IsSaleAvailable() ? m_sale.GetSalePercentage() : 0;
    // A sale of 0 percent is treated like no sale.
    if (bonus == 0) {
        if (m_button)
            m_button->destroy();
        return;
    }
    const QString text = writtenPercentGain(bonus);
    // m_button is null again once the menu has deleted the button, so the next pass adds a new
    // one.
    if (!m_button && menu && menu->merchandiseGroup) {
        m_button = MainMenuButton::Add(menu->merchandiseGroup, QStringLiteral("gemSale"), QStringLiteral("Offers/sale"),
                                       text, [] { ShopManager::Instance()->OpenShop(QStringLiteral("PacksHolder")); });
    }
    if (m_button) {
        m_button->setProperty("text", text);
        m_button->countdownIndicator->SetEndDate(m_sale.GetEndTime());
    }
}

} // namespace Pelmora
