/*
 * Feeds the board of the season pass. The getters compute their values from the manager's settings
 * and the saved progress at each read, so changed() is enough to refresh the board. Player actions
 * go on to the manager, and so does closing, which is sent out as a request. UpdateTimer() keeps
 * the countdown current and closes the board once the season is off.
 */
#include "SeasonPass/BattlePassPanel.h"

#include "Economy/GiveOrRefuse.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SeasonPass/BattlePassManager.h"
#include "Shell/GlobalTimerManager.h"
#include "Shell/ModeEntry.h"
#include "Shell/WorldWatch.h"

#include <algorithm>

namespace Pelmora {

namespace {

const BattlePassSetting &setting()
{
    return seasonPass().battlePassSetting;
}

} // namespace

BattlePassPanel::BattlePassPanel(QQuickItem *parent) : View(parent)
{
    connect(&seasonPass(), &BattlePassManager::OnLevelSkipped, this, &BattlePassPanel::changed);
    connect(&seasonPass(), &BattlePassManager::OnPremiumActivated, this, &BattlePassPanel::changed);
    connect(&seasonPass(), &BattlePassManager::OnFinalRewardClaimed, this, &BattlePassPanel::changed);
}

void BattlePassPanel::created()
{
    GlobalTimerManager::Instance()->Subscribe(1, this, &BattlePassPanel::UpdateTimer, true);
    // The price comes from the store and can change after the board was created.
    keepUpToDate(this, Change::Store, [this] { emit changed(); });
}

void BattlePassPanel::UpdateTimer()
{
    seasonPass().ShowTimeLeft(*countdownIndicator);
    // The subscription isn't tied to the board being open; without isActive(), a hidden board
    // would ask to be closed too.
    if (isActive() && !seasonPass().IsSeasonOn())
        close();
}

void BattlePassPanel::Open()
{
    // Must come before UpdateTimer(), which closes only an active board. Opened without a season,
    // it thus asks to close again right away.
    setActive(true);
    UpdateTimer();
    emit changed();
    int row = 0;
    // Passes the rows with nothing left to collect. At level 5 with the first three rows
    // collected, it stops at row 3; with all five collected, at row 5, the next to reach, or at
    // the last row. Premium rewards count only for premium players.
    while (row < std::min(level(), count() - 1) && saved<BattlePassDataHandler>().IsMileStoneFreeClaimed(row) &&
           (!isPremium() || saved<BattlePassDataHandler>().IsMileStonePremiumClaimed(row)))
        ++row;
    emit opened(row);
}

// --- What is shown ---

int BattlePassPanel::count()
{
    return setting().LastLevel();
}

int BattlePassPanel::level()
{
    return seasonPass().GetRewardProgressLevel();
}

int BattlePassPanel::points()
{
    // Can exceed pointsNeeded(), because a win raises the level by one at most.
    return saved<BattlePassDataHandler>().GetBattlePassXP() - setting().GetRequiredExpUntilLevel(level());
}

int BattlePassPanel::pointsNeeded()
{
    return setting().GetRequiredExp(level());
}

int BattlePassPanel::priceOfLevel()
{
    return setting().GetRequiredHardCurrency(level());
}

bool BattlePassPanel::isPremium()
{
    return seasonPass().IsPremium();
}

QString BattlePassPanel::price()
{
    return seasonPass().GetPremiumPrice();
}

QVariantList BattlePassPanel::premiumTotal()
{
    QVariantList shown;
    for (const Reward &reward : setting().GetPremiumTotal())
        shown.append(
            QVariantMap{{"icon", setting().GetRewardSprite(reward.RewardType, false)}, {"amount", reward.Amount}});
    return shown;
}

int BattlePassPanel::finalPoints()
{
    return saved<BattlePassDataHandler>().GetPremiumRewardProgressXp();
}

int BattlePassPanel::finalPointsNeeded()
{
    return setting().PremiumRewardXPCost;
}

// --- What the player does ---

void BattlePassPanel::close()
{
    seasonPass().CloseBattlePassPanel();
}

void BattlePassPanel::skipLevel()
{
    seasonPass().IncreaseRewardProgress();
}

void BattlePassPanel::offerPremium()
{
    seasonPass().OpenBattlePassPopup();
}

void BattlePassPanel::collectFinalReward()
{
    // The manager doesn't compare the points itself, so this check has to come first.
    if (finalPoints() < finalPointsNeeded() || !canGiveNow())
        return;
    seasonPass().GetPremiumFinalRewards();
    emit changed();
}

void BattlePassPanel::getMorePoints()
{
    close();
    enterModeFromMenu(QStringLiteral("NormalMode"));
}

} // namespace Pelmora
