/*
 * Connects the shop to the tabs of the main menu. The tab's notice is worked out anew whenever
 * news() is called, from the free theme piece, the free pack, the exchange store and the bonus
 * items. Opening first asks the ShopManager, which tells the player the reason if it refuses.
 */
#include "Store/ShopPanel.h"

#include "Core/Text/TimeUtilities.h"
#include "Engine/Device.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Store/Exchange/ExchangeStoreManager.h"
#include "Store/Widgets/FreePackItemUI.h"

namespace Pelmora {

namespace {

bool hasFreeThemePiece()
{
    const DateTime lastAds = saved<NormalModeDataHandler>().GetThemeRewardedAdsResetTime();
    return RemoteConfigManager::ThemeShardingEnabled() &&
           TimeUtilities::IsDurationGreaterThan24Hours(lastAds, localNow());
}

TabNotice news()
{
    return {.hasNews = hasFreeThemePiece() || FreePackItemUI::isAvailable() ||
                       ExchangeStoreManager::Instance()->ShowNotification(),
            .hasBonus = ShopManager::Instance()->HasActiveBonusItems()};
}

} // namespace

ShopPanel::ShopPanel(ShopManager &shop)
    : ScreenPanel({PanelType::shop,
                   {-2, QStringLiteral("UI/shop"), QStringLiteral("tab_shop")},
                   QStringLiteral("Store/ShopScreen"),
                   news}),
      m_shop(shop)
{}

void ShopPanel::OpenPanel()
{
    if (m_shop.MayOpen())
        ScreenPanel::OpenPanel();
}

void ShopPanel::ClosePanel()
{
    // Without this check, closing a panel that isn't open would report to the ShopManager that a
    // shop page was closed.
    if (!IsPanelOpen())
        return;
    ScreenPanel::ClosePanel();
    m_shop.CloseShop();
}

} // namespace Pelmora
