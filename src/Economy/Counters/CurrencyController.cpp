#include "Economy/Counters/CurrencyController.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/CurrencyIds.h"
#include "Economy/EconomySources.h"
#include "Shell/RemoteConfigManager.h"

namespace Pelmora {

void CurrencyController::created()
{
    CurrencyHandler::created();
    SetUp(m_currencyType == ExchangeChips ? CurrencyIds::ExchangeChipKey : CurrencyIds::GemsKey, {},
          [this] { OpenShop(); });
    keepUpToDate(this, Change::Settings, [this] { followSettings(); });
}

void CurrencyController::followSettings()
{
    setActive(RemoteConfigManager::EnableEconomy());
}

void CurrencyController::OpenShop()
{
    DebugUtils::Log(QStringLiteral("Opening shop via currency counter!"));
    if (economySources().openShop)
        economySources().openShop({});
}

} // namespace Pelmora
