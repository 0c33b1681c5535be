#pragma once

#include "Core/GameEvents/MissionTerms.h"
#include "Engine/Service.h"
#include "Engine/Task.h"
#include "PlayerStats/PlayerLevelProgressData.h"
#include "PlayerStats/ProfileCatalogues.h"

#include <QObject>
#include <QPointer>

namespace Pelmora {

class PlayerLevelController;
class PlayerStatsDataHandler;

// The player's level: won games bring experience, the level widget turns it into levels, and levels open features.
class PlayerStatsManager : public QObject, public Service<PlayerStatsManager>
{
    Q_OBJECT

public:
    explicit PlayerStatsManager(QObject *parent = nullptr); // reads its tables from assets/Settings

    PlayerLevelProgressData playerLevelProgressData;
    BadgeData playerBadgeData;
    PlayerAvatarData playerAvatarData;
    PlayerTitleData playerTitleData;

    // --- Experience ---
    // After a won game of a classic mode. `remainingTries` is the number of guesses used before the right one.
    void OnLevelCompleted(GameMode gameMode, int remainingTries);
    int AddedXPAmountForLastLevel = 0;
    bool CanGetXP() const; // in the running game; true outside of games

    // --- Level ---
    LevelProgressData GetActiveLevelData() const;
    LevelProgressData GetLevelData(int level) const; // by the saved level, which starts at 0
    bool CheckCanLevelUp() const;
    bool IsLevelRising() const; // before the player's eyes
    void OnPlayerLevelUp();     // by one level at most; what is left of the experience counts for the next
    QList<LevelCompleteReward> GetUnclaimedLevelCompleteRewards(); // and marks them as claimed
    QString GetLevelCompleteRewardTypeSprite(LevelCompleteRewardType type) const;
    void OfferLevelRewards(const QList<LevelCompleteReward> &rewards); // the menu grants what is never claimed
    void ClaimLevelRewards();                                          // that were offered
    void GrantLevelReward(const LevelCompleteReward &reward); // what the wallet refuses offline follows in the menu

    // Whether players of this level still wait for a feature. Callers ask first whether levels are switched on at all.
    bool IsFeatureLocked(LockedFeatureType type, int &requiredLevel) const;

    // --- Profile. Pictures are names of icons. ---
    static void KeepWhatIsEarned(); // from now on: saved in the same change with the deed
    bool CanEnablePlayerProfileNotification() const { return GetUnclaimedAvatarCount() + GetUnclaimedBadgeCount() > 0; }
    int GetUnclaimedAvatarCount() const;
    int GetUnclaimedBadgeCount() const;
    int GetUnlockedBadgeCount() const;
    QString GetCurrentSelectedAvatar() const;
    QString GetAvatarByID(int avatarID) const; // by its place; the first one for places that don't exist
    // For players whose choice is not known: the same seed gives the same answer everywhere.
    QString GetRandomAvatar(const QString &randomSeed) const;
    QString GetRandomTitle(const QString &randomSeed) const;

    QPointer<PlayerLevelController> ActiveLevelController; // the level widget shown last

signals:
    // The player did something that can be a mission.
    void OnMissionProgress(Pelmora::AchievementType achievementType, int progress);
    void OnMessageRequested(const QString &message); // a short one, for the menu that is open
    void OnMainMenuUpdated(); // sent by the menu when it is set up: buttons look at their level again

private:
    Task<> countPlayedMinutes();
};

} // namespace Pelmora
