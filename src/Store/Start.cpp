#include "Store/Start.h"

#include "Economy/EconomyManager.h"
#include "Store/ShopPanel.h"
#include "Tabs/BottomPanelManager.h"

namespace Pelmora {

void startStore(Services &services)
{
    auto &shop = services.make<ShopManager>();
    BottomPanelManager::Instance()->RegisterPanelToDictionary(services.make<ShopPanel>(shop));
    EconomySources &economy = economySources();
    economy.initializeShop = [&] { shop.Initialize(); };
    economy.openShop = [&](const QString &category) { shop.OpenShop(category); };
    economy.isSaleAvailable = [&] { return shop.HardCurrencySaleManager.IsSaleAvailable(); };
    services.atEnd([] {
        economySources().initializeShop = [] {};
        economySources().openShop = {};
        economySources().isSaleAvailable = [] { return false; };
    });
    startTask(&shop, EconomyManager::Instance()->InitializeShop());
}

} // namespace Pelmora
