#include "Economy/ShareReward.h"

#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Saves.h"
#include "Engine/SettingsFile.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"

namespace Pelmora {

namespace {

struct Setting
{
    int RewardedSharesPerDay = 0;
    PelResource Reward;
    FIELDS(RewardedSharesPerDay, Reward)
};

void beginNewDay(PlayerDataHandler &player)
{
    if (today() == player.GetLastRewardedShareDate().date()) // a later date means that the clock was wrong
        return;
    player.ResetRewardedShareCount();
    player.SetLastRewardedShareDate(today());
    player.ResetRewardedShareDailyBlacklist();
    player.ResetRewardedShareEndlessBlacklist();
}

} // namespace

void rewardShare(GameMode mode, const QString &key)
{
    const auto setting = readSettingsFile<Setting>(QStringLiteral("Sharing.json"));
    PlayerDataHandler &player = saved<PlayerDataHandler>();
    beginNewDay(player);
    const bool isDaily = mode == GameMode::Daily;
    const auto rewarded = isDaily ? player.GetDailyBlacklist() : player.GetEndlessBlacklist();
    if (player.GetRewardedShareCount() >= setting.RewardedSharesPerDay || rewarded->contains(key))
        return;

    // Without a connection, skip the reward without a message. It can be earned another time.
    EconomyManager &economy = *EconomyManager::Instance();
    if (!economy.currencies || !economy.currencies->RequestAdd(setting.Reward))
        return;
    const SaveAsOne together;
    economy.GiveRevisedBundle({setting.Reward}, Category::Share);
    player.IncrementRewardedShareCount();
    if (isDaily)
        player.AddKeyToDailyBlacklist(key);
    else
        player.AddKeyToEndlessBlacklist(key);
}

} // namespace Pelmora
