#pragma once

#include "Core/PelResource.h"
#include "Engine/Device.h"
#include "SaveData/Records/DailyMission.h"

#include <QStringList>

namespace Pelmora {

enum class SignInProvider { Facebook, GooglePlayGames, Apple, Guest };

// The player's profile, and what they have reached, won and bought in all modes.
struct PlayerStats
{
    QString playerName = QStringLiteral("");
    QString playerTitle = QStringLiteral("Select Title");
    QString activeBadge = QStringLiteral("Yellow");
    QString missionsResetDate = QString::number(localNow().toPacked());
    int playerNameChangeCount = 0;
    int totalXP = 0;
    int worldIQ = 0;
    int level = 0;
    int avatarID = 0;
    int weeklyRewardID = -1;
    int totalPurchasedIAPCount = 0;
    int totalGameplayTimeInMinutes = 0;
    int totalGeneratedWeeklyMissions = 0;
    int purchasedGemPackCount = 0;
    qint64 lastWeeklyMissionsCompleteTime = 0; // packed date, like the next one
    qint64 lastWeeklyMissionRewardClaimTime = 0;
    bool starterPackPurchased = false;
    bool winterPackPurchased = false;
    bool valentineDayBundlePurchased = false;
    bool valentineDayBundlePopupShowed = false;
    bool linkDataToCloudTutorialCompleted = false;
    QList<SignInProvider> linkedProviders;
    QString linkedDeviceID = QStringLiteral("");
    QStringList allLinkedDeviceIDs; // oldest first; the last one currently owns the profile
    bool canGetForceUpdateReward = false;
    bool stPatrickBundlePurchased = false;
    DateTime StPatrickBundlePopupShownData;
    bool EasterBundlePurchased = false;
    DateTime EasterBundlePopupShownData;
    bool DragonBoatBundlePurchased = false;
    DateTime DragonBoatBundlePopupShownData;
    DateTime StarterPackAvailableDataTime;
    qint64 freeGemPackPurchaseTime = 0; // packed date
    QList<int> completedLevelIDs;       // levels whose rewards were granted
    QStringList unlockedBadges;
    QStringList claimedBadges;
    QList<int> unlockedTitles;
    QList<int> unclaimedAvatarIDs;
    QList<int> claimedAvatarIDs;
    QList<int> unlockedAvatarIDs;
    QList<DailyMission> activeDailyMissions;
    QList<PelResource> resourceUsages; // total spent, by currency

    FIELDS(playerName, playerTitle, activeBadge, missionsResetDate, playerNameChangeCount, totalXP, worldIQ, level,
           avatarID, weeklyRewardID, totalPurchasedIAPCount, totalGameplayTimeInMinutes, totalGeneratedWeeklyMissions,
           purchasedGemPackCount, lastWeeklyMissionsCompleteTime, lastWeeklyMissionRewardClaimTime,
           starterPackPurchased, winterPackPurchased, valentineDayBundlePurchased, valentineDayBundlePopupShowed,
           linkDataToCloudTutorialCompleted, linkedProviders, linkedDeviceID, allLinkedDeviceIDs,
           canGetForceUpdateReward, stPatrickBundlePurchased, StPatrickBundlePopupShownData, EasterBundlePurchased,
           EasterBundlePopupShownData, DragonBoatBundlePurchased, DragonBoatBundlePopupShownData,
           StarterPackAvailableDataTime, freeGemPackPurchaseTime, completedLevelIDs, unlockedBadges, claimedBadges,
           unlockedTitles, unclaimedAvatarIDs, claimedAvatarIDs, unlockedAvatarIDs, activeDailyMissions, resourceUsages)
};

} // namespace Pelmora
