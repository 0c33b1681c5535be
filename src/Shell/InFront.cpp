#include "Shell/InFront.h"

#include "Core/Core.h"
#include "Modules/Monetization/VGMediationManager.h"

#include <QPointer>

#include <algorithm>
#include <vector>

namespace Pelmora {

namespace {

std::vector<QPointer<QObject>> &allInFront()
{
    static std::vector<QPointer<QObject>> all;
    return all;
}

struct // only one is open at a time
{
    QPointer<View> screen;
    std::function<bool()> canStillGoOn;
} openGame;

// Ads that the player didn't ask for. ShowRewarded() reports the others itself.
bool isAdInFront()
{
    using namespace Vantigo;
    constexpr double LongestAd = 120; // in seconds; the ad service may fail to report the end of an ad
    if (!VGMediationManager::HasInstance())
        return false;
    const VGMediationManager &ads = VGMediationManager::Instance();
    return (ads.IsAdShowing(VGAdType::Interstitial) || ads.IsAdShowing(VGAdType::AppOpen)) &&
           ads.TimeSinceLastInterstitial() < LongestAd;
}

} // namespace

void RestBehind(QObject *inFront)
{
    if (inFront)
        allInFront().emplace_back(inFront);
}

bool IsSomethingInFront()
{
    std::erase(allInFront(), nullptr);
    return !allInFront().empty() || isAdInFront();
}

void KeepFriendWaiting(View *game, std::function<bool()> canStillGoOn)
{
    openGame = {game, std::move(canStillGoOn)};
}

bool MustFriendWait()
{
    const View *game = openGame.screen;
    return IsSomethingInFront() || (game && !game->isDestroyed() && openGame.canStillGoOn());
}

} // namespace Pelmora
