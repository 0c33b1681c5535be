#pragma once

#include "Core/PelResource.h"
#include "Engine/DateTime.h"
#include "Engine/Service.h"
#include "Engine/Task.h"
#include "SeasonPass/BattlePassSetting.h"

#include <QObject>

#include <functional>
#include <optional>

namespace Pelmora {

class CountdownIndicator;
class SimplePopup;

// The remote setting of the season.
struct BattlePassConfigData
{
    bool IsEnabled = false;
    QString EndTime; // UTC unless it names a time zone
};

// The season pass: won games raise its level, and each level has a reward for all and one for premium players.
class BattlePassManager : public QObject, public Service<BattlePassManager>
{
    Q_OBJECT

public:
    explicit BattlePassManager(QObject *parent = nullptr);

    BattlePassSetting battlePassSetting;
    BattlePassIAPSetting battlePassIAPSetting;

    // Call it after a won game; gives the points for it. Classic modes pass the number of wrong guesses, event games 0.
    int OnLevelComplete(GameModes mode, int totalGuessCount);

    // --- The season ---
    std::optional<BattlePassConfigData> GetActiveConfigData() const; // empty when no season is announced
    std::optional<DateTime> GetEndTime() const;                      // of the announced one, in UTC
    void ShowTimeLeft(CountdownIndicator &countdown) const;          // shows nothing while the end is far away
    bool IsConfigAvailable() const;                                  // a season is running
    bool IsSeasonOn() const;                                         // and the pass is switched on
    // Clears the player's pass, but only once the season was switched off. Rewards that were reached but not collected
    // are still owed.
    void ForgetEndedSeason();

    // --- The player's progress ---
    bool IsPremium() const;
    QString GetPremiumPrice() const; // empty if the store has none
    int GetRewardProgressLevel() const;
    double GetLevelProgress() const; // from 0 to 1 on the way to the next one
    bool IsMilestoneUnlocked(const MileStone &mileStone) const;
    bool IsFreeMilestoneClaimed(const BattlePassMileStone &reward) const;
    bool IsPremiumMilestoneClaimed(const BattlePassMileStone &reward) const;
    int GetUnClaimedRewardCount() const;

    // --- What the player does ---
    void ClaimReward(const BattlePassMileStone &reward, bool isPremium, std::function<void()> onRewardClaimed);
    void IncreaseRewardProgress();                    // skips the rest of the level for gems
    void GetXp(int xpCountToAdd);                     // gives the points to the player
    void OnPurchasePremium(SimplePopup *popupToHide); // after the payment
    void GetPremiumFinalRewards();

    // --- The screens, in the main menu ---
    void Open() { emit OnOpenRequested(); }
    void CloseBattlePassPanel() { emit OnCloseRequested(); }
    void OpenBattlePassPopup() // sells the premium track, over the open board
    {
        m_isOfferDue = false;
        emit OnPurchasePopupRequested();
    }

signals:
    // For the screens of the pass
    void OnLevelSkipped();
    void OnPremiumActivated();
    void OnFinalRewardClaimed();
    void OnOpenRequested();
    void OnCloseRequested();
    void OnPurchasePopupRequested();

private:
    void activatePremium();
    void raiseLevelIfReached();
    QList<PelResource> unclaimedRewards() const;
    bool isFinalGiftReady() const;
    bool offersPremiumAfter(int index) const;
    Task<> offerPremiumSoon();

    bool m_isOfferDue = false; // of the premium track, once all gifts are collected
};

inline BattlePassManager &seasonPass()
{
    return *BattlePassManager::Instance();
}

} // namespace Pelmora
