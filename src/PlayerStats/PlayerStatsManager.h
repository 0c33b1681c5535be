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

// The player's level. Won games give experience, the level widget turns it into levels, and levels unlock features.
class PlayerStatsManager : public QObject, public Service<PlayerStatsManager>
{
    Q_OBJECT

public:
    explicit PlayerStatsManager(QObject *parent = nullptr); // loads its tables from assets/Settings

    PlayerLevelProgressData playerLevelProgressData;
    BadgeData playerBadgeData;
    PlayerAvatarData playerAvatarData;
    PlayerTitleData playerTitleData;

    // --- Experience ---
    // Call it after winning a game in a classic mode. `remainingTries` is the number of wrong guesses before the right
    // one.
    void OnLevelCompleted(GameMode gameMode, int remainingTries);
    int AddedXPAmountForLastLevel = 0;
    bool CanGetXP() const; // in the current game; true outside of games

    // --- Level ---
    LevelProgressData GetActiveLevelData() const;
    LevelProgressData GetLevelData(int level) const; // by saved level, which starts at 0
    bool CheckCanLevelUp() const;
    bool IsLevelRising() const; // the player is watching the level rise
    void OnPlayerLevelUp();     // by one level at most; the remaining experience counts towards the next one
    QList<LevelCompleteReward> GetUnclaimedLevelCompleteRewards(); // also marks them as claimed
    QString GetLevelCompleteRewardTypeSprite(LevelCompleteRewardType type) const;
    void OfferLevelRewards(const QList<LevelCompleteReward> &rewards); // unclaimed rewards are granted in the menu
    void ClaimLevelRewards();                                          // those that were offered
    void GrantLevelReward(const LevelCompleteReward &reward);          // if offline, it is granted later in the menu

    // Whether the player's level is too low for a feature. Doesn't check whether levels are enabled at all.
    bool IsFeatureLocked(LockedFeatureType type, int &requiredLevel) const;

    // --- Profile. Pictures are icon names. ---
    static void KeepWhatIsEarned(); // from now on, saves earned items together with the progress that earned them
    bool CanEnablePlayerProfileNotification() const { return GetUnclaimedAvatarCount() + GetUnclaimedBadgeCount() > 0; }
    int GetUnclaimedAvatarCount() const;
    int GetUnclaimedBadgeCount() const;
    int GetUnlockedBadgeCount() const;
    QString GetCurrentSelectedAvatar() const;
    QString GetAvatarByID(int avatarID) const; // by position in the list; the first avatar if there is none
    // For players whose choice is unknown. The same seed gives the same result on every device.
    QString GetRandomAvatar(const QString &randomSeed) const;
    QString GetRandomTitle(const QString &randomSeed) const;

    QPointer<PlayerLevelController> ActiveLevelController; // the level widget that was shown last

signals:
    void OnMessageRequested(const QString &message); // a short message to show in the current menu
    void OnMainMenuUpdated(); // sent by the menu when it is set up, so that buttons check the level again

private:
    Task<> countPlayedMinutes();
};

} // namespace Pelmora
