#include "SeasonPass/BattlePassPanel.h"

#include "Economy/GiveOrRefuse.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SeasonPass/BattlePassManager.h"
#include "Shell/GameManager.h"
#include "Shell/GlobalTimerManager.h"

#include <algorithm>

namespace Pelmora {

namespace {

BattlePassManager &pass()
{
    return *BattlePassManager::Instance();
}

const BattlePassSetting &setting()
{
    return pass().battlePassSetting;
}

const BattlePassDataHandler &saved()
{
    return *SaveDataManager::Instance()->BattlePassDataHandler;
}

} // namespace

BattlePassPanel::BattlePassPanel(QQuickItem *parent) : View(parent)
{
    connect(&pass(), &BattlePassManager::OnLevelSkipped, this, &BattlePassPanel::changed);
    connect(&pass(), &BattlePassManager::OnPremiumActivated, this, &BattlePassPanel::changed);
    connect(&pass(), &BattlePassManager::OnFinalRewardClaimed, this, &BattlePassPanel::changed);
}

void BattlePassPanel::created()
{
    GlobalTimerManager::Instance()->Subscribe(1, this, &BattlePassPanel::UpdateTimer, true);
}

void BattlePassPanel::UpdateTimer()
{
    pass().ShowTimeLeft(*countdownIndicator);
    if (isActive() && !pass().IsSeasonOn())
        close();
}

void BattlePassPanel::Open()
{
    setActive(true);
    UpdateTimer();
    emit changed();
    int row = 0;
    while (row < std::min(level(), count() - 1) && saved().IsMileStoneFreeClaimed(row) &&
           (!isPremium() || saved().IsMileStonePremiumClaimed(row)))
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
    return pass().GetRewardProgressLevel();
}

int BattlePassPanel::points()
{
    return saved().GetBattlePassXP() - setting().GetRequiredExpUntilLevel(level());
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
    return pass().IsPremium();
}

int BattlePassPanel::finalPoints()
{
    return saved().GetPremiumRewardProgressXp();
}

int BattlePassPanel::finalPointsNeeded()
{
    return setting().PremiumRewardXPCost;
}

// --- What the player does ---

void BattlePassPanel::close()
{
    pass().CloseBattlePassPanel();
}

void BattlePassPanel::skipLevel()
{
    pass().IncreaseRewardProgress();
}

void BattlePassPanel::offerPremium()
{
    pass().OpenBattlePassPopup();
}

void BattlePassPanel::collectFinalReward()
{
    if (finalPoints() < finalPointsNeeded() || !canGiveNow())
        return;
    pass().GetPremiumFinalRewards();
    emit changed();
}

void BattlePassPanel::getMorePoints()
{
    close();
    const QString name = QStringLiteral("NormalMode");
    for (const ModeRecord &mode : GameManager::Instance()->modes()) {
        if (mode.name == name && mode.mayEnter())
            return GameManager::Instance()->EnterMode(name);
    }
}

} // namespace Pelmora
