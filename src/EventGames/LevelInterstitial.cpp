/*
 * Shows an interstitial ad at a given place in a level, if the settings for that game allow it,
 * and returns whether it was shown.
 */
#include "EventGames/LevelInterstitial.h"

#include "Economy/EconomyManager.h"
#include "Shell/AdManager.h"

namespace Pelmora {

Task<bool> showLevelInterstitial(QString game, LevelInterstitialLocation place, QString placement)
{
    GameManager *manager = GameManager::Instance();
    const bool isStart = place == LevelInterstitialLocation::Start;
    if (!manager || !AdManager::Instance() || (isStart && !manager->ShouldShowLevelStartInterstitial.value(game)))
        co_return false;
    // A game without an entry gets no ads.
    const auto location = manager->LevelInterstitialLocations.constFind(game);
    if (location == manager->LevelInterstitialLocations.constEnd() ||
        (*location != place && *location != LevelInterstitialLocation::Both))
        co_return false;

    // Turns the ad's callback into something that the coroutine can wait for.
    const Reply<bool> answer;
    AdManager::Instance()->ShowInterstitialNonConditional([answer](bool shown) { answer.send(shown); }, placement);
    const bool shown = co_await answer;
    if (shown) {
        // Only an ad that was shown uses up the flag; after a failure, the next start can try
        // again.
        if (isStart)
            manager->ShouldShowLevelStartInterstitial[game] = false;
        EconomyManager::Instance()->RequestRemoveAdsPopup();
    }
    co_return shown;
}

} // namespace Pelmora
