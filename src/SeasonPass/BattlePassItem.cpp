/*
 * Computes what one reward of the pass board shows and claims it on request. mileStone() turns the
 * index and the track into an entry of the pass settings, and the other getters build on it. They
 * keep no results, so changed() is what makes the bindings read them again. ClaimReward() sets
 * m_asked before it goes to the manager, and letAskAgain() clears it.
 */
#include "SeasonPass/BattlePassItem.h"

#include "Economy/GiveOrRefuse.h"
#include "Engine/WrittenNumbers.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "SeasonPass/BattlePassManager.h"
#include "Shell/WorldWatch.h"

#include <QPointer>

namespace Pelmora {

namespace {

constexpr int LevelOfAvatar = 35; // the level that the avatar's achievement requires

} // namespace

BattlePassItem::BattlePassItem(QQuickItem *parent) : QQuickItem(parent)
{
    connect(&seasonPass(), &BattlePassManager::OnLevelSkipped, this, &BattlePassItem::changed);
    connect(&seasonPass(), &BattlePassManager::OnPremiumActivated, this, &BattlePassItem::changed);
    connect(&seasonPass(), &BattlePassManager::OnOpenRequested, this, &BattlePassItem::letAskAgain);
    keepUpToDate(this, Change::Line, [this] { letAskAgain(); });
}

const BattlePassMileStone *BattlePassItem::mileStone() const
{
    const BattlePassSetting &setting = seasonPass().battlePassSetting;
    // Valid indices run from 0 to LastLevel() - 1. Anything else gives null, which the getters
    // turn into empty values or false.
    if (m_index < 0 || m_index >= setting.LastLevel())
        return nullptr;
    const MileStone &each = setting.MileStones[m_index];
    return m_isPremium ? &each.premium : &each.free;
}

QString BattlePassItem::icon() const
{
    const BattlePassMileStone *shown = mileStone();
    if (!shown || shown->RewardData.Rewards.isEmpty())
        return {};
    if (shown->RewardData.Rewards.size() > 1)
        return QStringLiteral("GameResources/CHEST_GOLD");
    return seasonPass().battlePassSetting.GetRewardSprite(shown->RewardData.Rewards.first().RewardType, m_isPremium);
}

QString BattlePassItem::amount() const
{
    const BattlePassMileStone *shown = mileStone();
    return shown && shown->RewardData.Rewards.size() == 1 ? writtenTimes(shown->RewardData.Rewards.first().Amount)
                                                          : QString();
}

QVariantList BattlePassItem::rewards() const
{
    QVariantList shown;
    if (const BattlePassMileStone *of = mileStone()) {
        for (const Reward &reward : of->RewardData.Rewards)
            shown.append(
                QVariantMap{{"icon", seasonPass().battlePassSetting.GetRewardSprite(reward.RewardType, m_isPremium)},
                            {"text", writtenTimes(reward.Amount)}});
    }
    return shown;
}

bool BattlePassItem::IsRewardClaimed() const
{
    const BattlePassMileStone *shown = mileStone();
    return shown &&
           (m_isPremium ? seasonPass().IsPremiumMilestoneClaimed(*shown) : seasonPass().IsFreeMilestoneClaimed(*shown));
}

bool BattlePassItem::canClaim() const
{
    // The index counts from 0 and the level from 1: at level 3, the indices 0 to 2 can be claimed.
    return mileStone() && !IsRewardClaimed() && !isLocked() && seasonPass().GetRewardProgressLevel() > m_index;
}

bool BattlePassItem::isLocked() const
{
    // A premium reward that was already claimed doesn't show as locked, even without the premium
    // track.
    return m_isPremium && !seasonPass().IsPremium() && !IsRewardClaimed();
}

bool BattlePassItem::bringsAvatar() const
{
    return m_isPremium && m_index + 1 == LevelOfAvatar;
}

// Lets the player claim the reward again after the wallet has refused it.
void BattlePassItem::letAskAgain()
{
    m_asked = false;
    emit changed();
}

void BattlePassItem::ClaimReward()
{
    if (m_asked || !canClaim())
        return;
    // Set before canGiveNow(), so a refused tap also blocks further ones until letAskAgain() runs.
    m_asked = true;
    emit changed();
    if (!canGiveNow())
        return;
    // Built now, because the item may be gone when the answer comes. Index 0 on the free track
    // gives FreeMilestoneLevelStep1.
    const QString event =
        (m_isPremium ? QStringLiteral("PremiumMilestoneLevelStep%1") : QStringLiteral("FreeMilestoneLevelStep%1"))
            .arg(m_index + 1);
    seasonPass().ClaimReward(*mileStone(), m_isPremium, [self = QPointer(this), event] {
        Vantigo::VGAnalytics::NewDesignEvent(event);
        // Null if the item was destroyed in the meantime; the event above is sent all the same.
        if (self)
            emit self->changed();
    });
}

} // namespace Pelmora
