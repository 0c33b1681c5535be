/*
 * Creates the wheel manager, offers its rewards to the availability lookup, and has it initialized
 * when the server time or the settings change.
 */
#include "Core/Lookups/Availability.h"
#include "Engine/Services.h"
#include "PrizeWheel/RouletteManager.h"
#include "Shell/GameManager.h"
#include "Shell/WorldWatch.h"

namespace Pelmora {

void startPrizeWheel(Services &services)
{
    auto &wheel = services.make<Roulette::RouletteManager>();
    Availability::SetFeature(
        Availability::FeatureId::Roulette,
        [&wheel](const QString &currencyId) { return wheel.IsEnabled() && wheel.CheckRewardsForReward(currencyId); },
        [&wheel] { wheel.OpenRoulettePanel(false); });
    // The callbacks above refer to the manager, so they must not outlive it.
    services.atEnd([] { Availability::SetFeature(Availability::FeatureId::Roulette, {}); });
    keepUpToDate(&wheel, Change::ServerTime | Change::Settings, [&wheel] { wheel.Initialize(false); });
}

} // namespace Pelmora
