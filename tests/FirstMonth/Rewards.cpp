#include "Calendar/DailyRewardPerMonth.h"
#include "Economy/CurrencyIds.h"
#include "Economy/EconomyManager.h"
#include "FirstMonth/MonthPlayer.h"
#include "Missions/MissionClaims.h"
#include "Offers/Carousel/FreeCarouselManager.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "PrizeWheel/RouletteManager.h"
#include "Profile/PlayerAvatarController.h"
#include "SeasonPass/BattlePassManager.h"

// What MonthPlayer collects and buys between games.
using namespace Pelmora;

void MonthPlayer::collectRewards()
{
    m_asked = true;
    for (int place = 0; place < 20; ++place)
        MissionClaims::claim(place);
    if (MissionClaims::claimChest())
        note(QStringLiteral("chest of the missions"));
    DailyRewardPerMonth &month = *DailyRewardPerMonth::Instance();
    for (const DailyReward &reward : month.rewards().DailyRewards) {
        if (month.GetRewardState(reward) != DailyRewardPerMonth::RewardState::Available)
            continue;
        month.ClaimReward(reward);
        note(QStringLiteral("calendar chest %1/%2").arg(reward.RequiredPoints).arg(month.month()));
    }
    BattlePassManager &pass = *BattlePassManager::Instance();
    for (const MileStone &each : pass.battlePassSetting.MileStones) {
        if (pass.IsMilestoneUnlocked(each) && !pass.IsFreeMilestoneClaimed(each.free))
            pass.ClaimReward(each.free, false, [] {});
    }
    settleInMenu();
    m_asked = false;
}

// The wheel's button says how many spins are left.
void MonthPlayer::turnWheel()
{
    auto &wheel = *Roulette::RouletteManager::Instance();
    if (!wheel.IsEnabled() || wheel.FreeSpinsLeft() == 0)
        return;
    m_asked = true;
    wheel.OpenRoulettePanel(false);
    settleInMenu();
    m_asked = false;
}

void MonthPlayer::buyAvatar()
{
    constexpr int Reserve = 150;
    const PlayerAvatar *cheapest = nullptr;
    const PlayerAvatarData &catalogue = PlayerStatsManager::Instance()->playerAvatarData;
    for (const PlayerAvatar &avatar : catalogue.playerAvatars) {
        if (avatar.RequiredAchievement.IsPurchasableAchievement() && !catalogue.IsAvatarUnlocked(avatar.ID) &&
            (!cheapest ||
             avatar.RequiredAchievement.GetPurchaseAmount() < cheapest->RequiredAchievement.GetPurchaseAmount()))
            cheapest = &avatar;
    }
    if (cheapest && cheapest->RequiredAchievement.GetPurchaseAmount() + Reserve <=
                        EconomyManager::Instance()->GetBalance(CurrencyIds::GemsKey))
        PlayerAvatarController().OnClickedBuyButton(cheapest->ID);
}

void MonthPlayer::takeGifts()
{
    FreeCarousel::FreeCarouselManager &gifts = *FreeCarousel::FreeCarouselManager::Instance();
    m_asked = true;
    while (gifts.IsAvailable() && gifts.currentItem() < gifts.offers().size() &&
           gifts.offers()[gifts.currentItem()].offerType != u"IAP") {
        gifts.claim(); // gives nothing while an ad is still loading
        settleInMenu();
    }
    m_asked = false;
}
