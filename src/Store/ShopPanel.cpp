#include "Store/ShopPanel.h"

#include "Store/Exchange/ExchangeStoreManager.h"
#include "Store/Widgets/FreePackItemUI.h"

namespace Pelmora {

namespace {

TabNotice news()
{
    return {.hasNews = FreePackItemUI::isAvailable() || ExchangeStoreManager::Instance()->ShowNotification()};
}

} // namespace

ShopPanel::ShopPanel(ShopManager &shop)
    : ScreenPanel({PanelType::shop, QStringLiteral("Store/ShopScreen"), PageRecord::Left, news}), m_shop(shop)
{}

void ShopPanel::OpenPanel()
{
    if (m_shop.MayOpen())
        ScreenPanel::OpenPanel();
}

void ShopPanel::ClosePanel()
{
    if (!IsPanelOpen())
        return;
    ScreenPanel::ClosePanel();
    m_shop.CloseShop();
}

} // namespace Pelmora
