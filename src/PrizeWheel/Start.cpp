#include "PrizeWheel/Start.h"

#include "Core/Lookups/Availability.h"
#include "PrizeWheel/RouletteManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

void startPrizeWheel(Services &services)
{
    auto &wheel = services.make<Roulette::RouletteManager>();
    Roulette::Prize.GiveInMenu(&wheel);
    Availability::SetFeature(
        Availability::FeatureId::Roulette,
        [&wheel](const QString &currencyId) { return wheel.IsEnabled() && wheel.CheckRewardsForReward(currencyId); },
        [&wheel] { wheel.OpenRoulettePanel(false); });
    services.atEnd([] { Availability::SetFeature(Availability::FeatureId::Roulette, {}); });
    wheel.Initialize(false);
}

} // namespace Pelmora
