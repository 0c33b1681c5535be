#pragma once

#include "SaveData/Base/BaseDataHandler.h"

namespace Pelmora {

struct BattlePassData
{
    bool IsPremium = false;
    bool IsTutorialShown = false;
    int CurrentLevel = 0;
    int PremiumRewardProgressXP = 0; // earned since the last milestone of the premium track
    int BattlePassXP = 0;            // total for the season
    DateTime purchaseDate;
    QList<int> PurchasedRewardProgressLevels; // bought with gems
    QList<int> ClaimedPremiumRewardLevels;
    OrderedMap<int, bool> ClaimedMileStonesFree; // by milestone level
    OrderedMap<int, bool> ClaimedMileStonesPremium;
    FIELDS(IsPremium, IsTutorialShown, CurrentLevel, PremiumRewardProgressXP, BattlePassXP, purchaseDate,
           PurchasedRewardProgressLevels, ClaimedPremiumRewardLevels, ClaimedMileStonesFree, ClaimedMileStonesPremium)
};

// The season pass.
class BattlePassDataHandler : public SingleRecordHandler<BattlePassData>
{
public:
    explicit BattlePassDataHandler(const DataSource &source)
        : SingleRecordHandler(QStringLiteral("battlepass_data"), source)
    {}

    bool IsPremium() const { return read()->IsPremium; }
    void SetIsPremium(bool flag) { edit()->IsPremium = flag; }
    bool IsTutorialShown() const { return read()->IsTutorialShown; }
    void SetIsTutorialShown(bool flag) { edit()->IsTutorialShown = flag; }
    int GetCurrentLevel() const { return read()->CurrentLevel; }
    void SetCurrentLevel(int level) { edit()->CurrentLevel = level; }
    int GetBattlePassXP() const { return read()->BattlePassXP; }
    // Adds to the total, like the next setter.
    void SetBattlePassXP(int addedXP) { addTo(edit()->BattlePassXP, addedXP); }
    void SetPremiumRewardProgressXp(int xp) { addTo(edit()->PremiumRewardProgressXP, xp); }
    int GetPremiumRewardProgressXp() const { return read()->PremiumRewardProgressXP; }
    void ResetPremiumRewardProgressXp() { edit()->PremiumRewardProgressXP = 0; }
    DateTime GetPurchasedDate() const { return read()->purchaseDate; }
    void SetPurchaseDate(const DateTime &date) { edit()->purchaseDate = date; }

    Live<QList<int>> GetPurchasedRewardProgressLevels() const
    {
        return live(&BattlePassData::PurchasedRewardProgressLevels);
    }
    void SavePurchasedRewardProgressLevels(int level) { edit()->PurchasedRewardProgressLevels.append(level); }
    Live<QList<int>> GetClaimedPremiumRewardLevels() const { return live(&BattlePassData::ClaimedPremiumRewardLevels); }
    void SaveClaimedPremiumRewardLevel(int level) { edit()->ClaimedPremiumRewardLevels.append(level); }
    bool IsMileStoneFreeClaimed(int level) const { return read()->ClaimedMileStonesFree.value(level); }
    void SetMileStoneFreeClaimed(int level, bool flag) { edit()->ClaimedMileStonesFree[level] = flag; }
    bool IsMileStonePremiumClaimed(int level) const { return read()->ClaimedMileStonesPremium.value(level); }
    void SetMileStonePremiumClaimed(int level, bool flag) { edit()->ClaimedMileStonesPremium[level] = flag; }
};

} // namespace Pelmora
