#include "Store/Sale/HardCurrencySaleShortcut.h"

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
    if (!m_sale.IsSaleAvailable()) {
        if (m_button)
            m_button->destroy();
        return;
    }
    if (!m_button && menu && menu->merchandiseGroup) {
        const QString text = QStringLiteral("+%1%").arg(m_sale.GetSalePercentage());
        m_button = MainMenuButton::Add(menu->merchandiseGroup, QStringLiteral("gemSale"), QStringLiteral("Offers/sale"),
                                       text, [] { ShopManager::Instance()->OpenShop(QStringLiteral("PacksHolder")); });
    }
    if (m_button)
        m_button->countdownIndicator->SetEndDate(m_sale.GetEndTime());
}

} // namespace Pelmora
