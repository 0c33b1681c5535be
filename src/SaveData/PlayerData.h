#pragma once

#include "Core/Core.h"
#include "Engine/Device.h"
#include "Engine/OrderedMap.h"
#include "Engine/Record.h"

#include <QStringList>

namespace Pelmora {

// Progress of the first-time guidance in the main menu. Saved as numbers.
struct DailyStatus
{
    enum { StartCheck, FirstGame, CalendarCongrats, CalendarDifficulty, Finished };
};
struct EndlessStatus
{
    enum { Highlight, Finished };
};
struct ChallengeStatus
{
    enum { Highlight, Finished };
};

struct FTUEData
{
    DateTime date = today();
    int dailyStatus = 0;
    int endlessStatus = 0;
    int challengeStatus = 0;
    bool shouldTriggerGameMode = true;
    FIELDS(date, dailyStatus, endlessStatus, challengeStatus, shouldTriggerGameMode)
};

struct ConsentData
{
    bool consentRequested = false;
    bool consentGiven = false;
    FIELDS(consentRequested, consentGiven)
};

struct SettingsData
{
    bool hapticsOn = false;
    bool musicOn = false;
    bool sfxOn = false;
    FIELDS(hapticsOn, musicOn, sfxOn)
};

struct RatingData
{
    bool submittedRating = false;
    int rating = 0; // stars
    bool dismissedRating = false;
    DateTime lastRatingPrompt;
    FIELDS(submittedRating, rating, dismissedRating, lastRatingPrompt)
};

struct SaveProgressData
{
    bool playerWasLoggedInWithOldGPGS = false;
    bool playerSawSaveProgressButton = false;
    FIELDS(playerWasLoggedInWithOldGPGS, playerSawSaveProgressButton)
};

// Sharing a result is rewarded a few times a day, and only once for each word.
struct ShareData
{
    DateTime date = today(); // of the last reset
    int shareCount = 0;
    QStringList dailyBlackList; // words already rewarded
    QStringList endlessBlackList;
    FIELDS(date, shareCount, dailyBlackList, endlessBlackList)
};

struct AnnouncementData
{
    bool announcementTriggered = false;
    bool announcementRequired = false;
    FIELDS(announcementTriggered, announcementRequired)
};

struct PurchasesData
{
    // When each store item was last collected, by id. In seconds since 1970, based on local time.
    OrderedMap<QString, qint64> LastPurchaseTimestamps;
    FIELDS(LastPurchaseTimestamps)
};

struct PlayerData
{
    QString language;
    QString previousVersion;
    QString deviceGuid;
    DateTime FirstSessionDateTime = localNow();
    DateTime LastPlayTime = FirstSessionDateTime;
    int d0WordsCompleted = 0; // on the player's first day
    ConsentData consentData;
    FTUEData ftueData;
    SettingsData settingsData;
    RatingData ratingData;
    SaveProgressData saveProgressData;
    ShareData shareData;
    AnnouncementData announcementData;
    PurchasesData purchasesData;
    DateTime removeAdsPopupLastSeen;
    OrderedMap<QString, QString> rewardMarks; // see RewardMarks.h
    FIELDS(language, previousVersion, deviceGuid, FirstSessionDateTime, LastPlayTime, d0WordsCompleted, consentData,
           ftueData, settingsData, ratingData, saveProgressData, shareData, announcementData, purchasesData,
           removeAdsPopupLastSeen, rewardMarks)

    void loaded() { LastPlayTime = localNow(); }
};

} // namespace Pelmora
