/*
 * Presents the rewards of a completed level and lets the player claim them. EnableScreen() keeps
 * the callback and activates the screen, and enabled() starts the coroutine that brings in the
 * medal, the headline, the rewards and finally the claim button. A tap sets a flag that shortens
 * the coroutine's pauses. Claiming hides the screen and then calls the callback.
 */
#include "PlayerStats/PlayerLevelCompleteScreen.h"

#include "Core/Widgets/Clicks.h"
#include "Engine/FrameLoop.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/Notices/AnnouncementManager.h"

namespace Pelmora {

// Both properties share one signal, so it is sent only after both have their new values.
void PlayerLevelRewardController::SetReward(const QString &rewardSprite, int rewardAmount)
{
    m_sprite = rewardSprite;
    m_amount = rewardAmount;
    emit rewardChanged();
    setActive(true);
}

void PlayerLevelCompleteScreen::created()
{
    AddClickListener(m_claimButton, this, [this] { claimAllRewards(); });
}

void PlayerLevelCompleteScreen::EnableScreen(std::function<void()> onScreenClosed)
{
    m_onScreenClosed = std::move(onScreenClosed);
    if (AnnouncementManager *announcements = AnnouncementManager::Instance())
        announcements->LeaveInPeace();
    setActive(true);
}

void PlayerLevelCompleteScreen::enabled()
{
    // childItems() returns a copy of the list, so items can be destroyed during the loop.
    for (QQuickItem *old : m_rewardsParent->childItems())
        destroyItem(old);
    // Reset before the coroutine starts, because its pauses would otherwise end at once after an
    // earlier skip.
    m_isAnimationSkipped = false;
    startTask(this, showRewards());
}

void PlayerLevelCompleteScreen::disabled()
{
    // The tweens go first, because the medal's tween turns the confetti on when it ends.
    for (const Tween &animation : m_animations)
        animation.kill();
    m_animations.clear();
    celebrate(false);
}

Task<> PlayerLevelCompleteScreen::showRewards()
{
    constexpr double HeadlineSeconds = 1.5;
    constexpr double RewardSeconds = 0.5;
    constexpr double BetweenRewards = 0.3;

    PlayerStatsManager *stats = PlayerStatsManager::Instance();
    const int savedLevel = saved<PlayerStatsDataHandler>().GetPlayerLevel();
    // The list is emptied only by claiming. If the screen was hidden before that, the same rewards
    // are shown again and not offered twice.
    if (m_levelCompleteRewards.isEmpty()) {
        // The rewards of the level that was just completed.
        m_levelCompleteRewards = stats->GetLevelData(savedLevel - 1).LevelCompleteRewards;
        stats->OfferLevelRewards(m_levelCompleteRewards);
    }
    m_level = stats->GetActiveLevelData().Level;
    emit levelChanged();

    setOpacity(0);
    m_medal->setScale(0);
    m_headline->setScale(0);
    m_claimButton->setScale(0);
    // Stays disabled until the loop below has ended, because claiming clears the list that the
    // loop walks through over many frames.
    m_claimButton->setEnabled(false);
    animate(fadeTo(this, 1, 0.2));
    animate(scaleTo(m_medal, 1, 0.6).delay(0.15).ease(Ease::OutBack).onEnd([this] { celebrate(true); }));
    animate(scaleTo(m_headline, 1, 0.4).delay(0.5).ease(Ease::OutBack));
    // Long enough for the medal, which is done after 0.15 + 0.6 = 0.75 seconds, and the headline,
    // done after 0.5 + 0.4 = 0.9.
    co_await pauseUnlessSkipped(HeadlineSeconds);

    for (const LevelCompleteReward &reward : std::as_const(m_levelCompleteRewards)) {
        auto *item =
            createView<PlayerLevelRewardController>(QStringLiteral("PlayerStats/PlayerLevelReward"), m_rewardsParent);
        // A reward without a view is missing only on the screen. Claiming doesn't depend on these
        // items.
        if (!item)
            continue;
        item->SetReward(stats->GetLevelCompleteRewardTypeSprite(reward.RewardType), reward.Amount);
        item->setScale(0);
        animate(scaleTo(item, 1, RewardSeconds).ease(Ease::OutBounce));
        // Shorter than the reward's own animation, so the next one appears while this one still
        // grows. With three rewards, the claim button follows after about 1.5 + 3 * 0.3 = 2.4
        // seconds.
        co_await pauseUnlessSkipped(BetweenRewards);
    }
    m_claimButton->setEnabled(true);
    animate(scaleTo(m_claimButton, 1, 0.3).ease(Ease::OutBack));
    // skipAnimation() could complete only the tweens that existed at the tap. Those added since
    // then are completed here.
    if (m_isAnimationSkipped) {
        for (const Tween &animation : m_animations)
            animation.complete();
    }
}

Wait PlayerLevelCompleteScreen::pauseUnlessSkipped(double length)
{
    const double end = FrameLoop::instance().time() + length;
    return until([this, end] { return m_isAnimationSkipped || FrameLoop::instance().time() >= end; });
}

void PlayerLevelCompleteScreen::animate(const Tween &tween)
{
    m_animations.push_back(tween);
}

void PlayerLevelCompleteScreen::skipAnimation()
{
    // Further taps do nothing.
    if (std::exchange(m_isAnimationSkipped, true))
        return;
    for (const Tween &animation : m_animations)
        animation.complete();
    celebrate(true);
}

void PlayerLevelCompleteScreen::celebrate(bool on)
{
    m_celebrates = on;
    emit celebratesChanged();
}

void PlayerLevelCompleteScreen::claimAllRewards()
{
    // The list is cleared after claiming, so that showRewards() loads those of the next level.
    PlayerStatsManager::Instance()->ClaimLevelRewards();
    m_levelCompleteRewards.clear();
    setActive(false);
    // Emptied before the call, because the callback may reach EnableScreen(), which stores a new
    // callback in the same member.
    if (const auto closed = std::exchange(m_onScreenClosed, {}))
        closed(); // may open the screen again, for the next level
}

} // namespace Pelmora
