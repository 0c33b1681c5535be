#pragma once

#include "Economy/RewardData.h"

#include <QString>

#include <vector>

namespace Pelmora {

// How the pass groups the games. GameMode also tells the classic modes apart.
class BattlePassTerms
{
    Q_GADGET

public:
    enum class GameModes { BaseGameModes, Trellune, Seltrane }; // the first are all classic modes
    Q_ENUM(GameModes)
};
using GameModes = BattlePassTerms::GameModes;

struct XPRewardPerGameMode
{
    GameModes GameMode = GameModes::BaseGameModes;
    int XP = 0;
    FIELDS(GameMode, XP)
};

struct SpritePerRewardType
{
    QString FreeSprite; // icon names
    QString PremiumSprite;
    Pelmora::RewardType RewardType = Pelmora::RewardType::Gems;
    FIELDS(FreeSprite, PremiumSprite, RewardType)
};

// One reward of the pass. The setting finds it by its address: pass the one in the setting, not a copy.
struct BattlePassMileStone
{
    Pelmora::RewardData RewardData;
    FIELDS(RewardData)
};

struct MileStone
{
    BattlePassMileStone free;
    BattlePassMileStone premium;
    int RequiredExp = 0;
    int RequiredCurrency = 100; // gems to skip the level
    FIELDS(free, premium, RequiredExp, RequiredCurrency)
};

// The track of the season: assets/Settings/BattlePass.json. Milestone i is level i + 1 on the screen.
struct BattlePassSetting
{
    std::vector<MileStone> MileStones;
    QList<XPRewardPerGameMode> XpRewardPerGameModes;
    QList<SpritePerRewardType> SpritesPerRewardTypes;
    RewardData FinalPremiumRewardData; // given repeatedly after the last milestone
    int PopupCooldownLevel = 0;        // offers the premium track at every n-th level claimed; -1: all, 0: never
    int PremiumRewardXPCost = 0;
    FIELDS(MileStones, XpRewardPerGameModes, SpritesPerRewardTypes, FinalPremiumRewardData, PopupCooldownLevel,
           PremiumRewardXPCost)

    int LastLevel() const { return int(MileStones.size()); }
    int GetRequiredExp(int level) const; // to complete a level
    int GetRequiredExp(const MileStone &mileStone) const;
    int GetRequiredExpUntilLevel(int level) const; // experience of the season at which a level begins
    int GetTotalRequiredExp(int level) const;
    QList<const MileStone *> GetCompletedMilestones(int totalXP) const;
    int GetRequiredHardCurrency(int level) const;
    int GetMileStoneLevel(const BattlePassMileStone &reward) const; // index of its milestone; -1 if there is none
    QString GetRewardSprite(RewardType type, bool isPremium) const;
    QList<Reward> GetPremiumTotal() const; // of all milestones, with one entry for each kind
    int GetXPRewardOfGameMode(GameModes mode, int totalGuessCount) const;
};

// The premium track in the store.
struct BattlePassIAPSetting
{
    QString PurchaseID;      // the store's, for the price
    QString CloudPurchaseID; // the catalogue's, to buy it
    QList<Reward> Rewards;   // given with the purchase
    FIELDS(PurchaseID, CloudPurchaseID, Rewards)
};

} // namespace Pelmora
