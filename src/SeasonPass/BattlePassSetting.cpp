/*
 * Answers questions about the track from the loaded lists and changes nothing. Each milestone
 * stores only its own step of experience, so thresholds are sums from the start of the track.
 * Rewards are identified by address, which ties those lookups to the objects inside MileStones.
 */
#include "SeasonPass/BattlePassSetting.h"

#include <algorithm>
#include <numeric>

namespace Pelmora {

namespace {

// Adds up the steps of the first `count` milestones. The clamp lets callers pass any number: with
// steps of 10, 20 and 30, a count of 2 gives 30, 9 gives 60 and -1 gives 0.
int experienceOfFirst(const std::vector<MileStone> &mileStones, int count)
{
    const auto end = mileStones.begin() + std::clamp(count, 0, int(mileStones.size()));
    return std::accumulate(mileStones.begin(), end, 0,
                           [](int sum, const MileStone &mileStone) { return sum + mileStone.RequiredExp; });
}

} // namespace

int BattlePassSetting::GetRequiredExp(int level) const
{
    return experienceOfFirst(MileStones, std::max(1, level)); // level 1 needs no more than level 0
}

// The threshold includes the milestone's own step: with steps of 10 and 20, the second one has
// index 1 and needs 30. The argument must be an element of MileStones.
int BattlePassSetting::GetRequiredExp(const MileStone &mileStone) const
{
    return GetRequiredExp(GetMileStoneLevel(mileStone.free) + 1);
}

int BattlePassSetting::GetRequiredExpUntilLevel(int level) const
{
    int sum = 0;
    for (int below = 0; below < level; ++below)
        sum += GetRequiredExp(below);
    return sum;
}

int BattlePassSetting::GetTotalRequiredExp(int level) const
{
    return experienceOfFirst(MileStones, std::max(0, level) + 1);
}

// Reaching a threshold exactly completes it. The pointers lead into MileStones and hold only until
// that vector changes.
QList<const MileStone *> BattlePassSetting::GetCompletedMilestones(int totalXP) const
{
    QList<const MileStone *> completed;
    for (const MileStone &mileStone : MileStones) {
        if (GetRequiredExp(mileStone) <= totalXP)
            completed.append(&mileStone);
    }
    return completed;
}

int BattlePassSetting::GetRequiredHardCurrency(int level) const
{
    return level >= 0 && level < LastLevel() ? MileStones[level].RequiredCurrency : 0;
}

int BattlePassSetting::GetMileStoneLevel(const BattlePassMileStone &reward) const
{
    for (int level = 0; level < LastLevel(); ++level) {
        if (&MileStones[level].free == &reward || &MileStones[level].premium == &reward)
            return level;
    }
    return -1;
}

QString BattlePassSetting::GetRewardSprite(RewardType type, bool isPremium) const
{
    for (const SpritePerRewardType &sprite : SpritesPerRewardTypes) {
        if (sprite.RewardType == type)
            return isPremium ? sprite.PremiumSprite : sprite.FreeSprite;
    }
    return {};
}

QList<Reward> BattlePassSetting::GetPremiumTotal() const
{
    QList<Reward> total;
    for (const MileStone &mileStone : MileStones) {
        for (const Reward &reward : mileStone.premium.RewardData.Rewards) {
            // Amounts of one kind are merged into its first entry, so 50 and 30 gems become a
            // single entry of 80.
            const auto known = std::ranges::find(total, reward.RewardType, &Reward::RewardType);
            if (known == total.end())
                total.append(reward);
            else
                known->Amount += reward.Amount;
        }
    }
    return total;
}

int BattlePassSetting::GetXPRewardOfGameMode(GameModes mode, int totalGuessCount) const
{
    for (const XPRewardPerGameMode &reward : XpRewardPerGameModes) {
        // Only the classic modes lose a point for each guess: 10 XP with 3 guesses gives 7, and
        // with 12 guesses 0, not -2.
        if (reward.GameMode == mode)
            return std::max(0, mode == GameModes::BaseGameModes ? reward.XP - totalGuessCount : reward.XP);
    }
    return 0;
}

} // namespace Pelmora
