/*
 * Gives access to the single record of data that belongs to the player and not to a mode. Getters
 * read through read() and setters change the record through edit(), one field at a time. Fields
 * that belong together, such as a rating and the fact that it was submitted, have separate
 * setters, so the caller must set each of them. The functions for lists and marks add their own
 * rules about missing records, repeated entries and empty text.
 */
#pragma once

#include "SaveData/Base/BaseDataHandler.h"
#include "SaveData/PlayerData.h"

namespace Pelmora {

// The player's settings, and other data that doesn't belong to a single mode.
class PlayerDataHandler : public SingleRecordHandler<PlayerData>
{
public:
    // The key must stay equal to PlayerKey in PaymentNotes.h: withPayments() hands a record to
    // this class under that key and looks it up again afterwards.
    explicit PlayerDataHandler(const DataSource &source) : SingleRecordHandler(QStringLiteral("player_data"), source) {}

    // Version, language and device
    bool IsFirstSessionOfNewVersion(); // the first result is kept until the game is closed
    // Falls back to the running version if none is stored.
    QString GetPreviousVersion() const;
    // Call this only after IsFirstSessionOfNewVersion() has run once, or the old version is lost
    // and an update goes unnoticed.
    void SetPreviousVersion(const QString &version) { edit()->previousVersion = version; }
    QString GetLanguage() const { return read()->language; }
    void SetLanguage(const QString &language) { edit()->language = language; }
    QString GetDeviceGuid() const { return read()->deviceGuid; }
    void SetDeviceGuid(const QString &guid) { edit()->deviceGuid = guid; }

    // Times and first day
    DateTime GetFirstSessionDateTime() const { return read()->FirstSessionDateTime; }
    // Also shifts GetTotalTimePlayed(), which counts from this time, and can change the result of
    // IsFirstGameSession().
    void SetFirstSessionDateTime(const DateTime &dateTime) { edit()->FirstSessionDateTime = dateTime; }
    DateTime GetLastPlayTime() const { return read()->LastPlayTime; }
    // A time other than that of the first session makes IsFirstGameSession() false.
    void SetLastPlayTime(const DateTime &dateTime) { edit()->LastPlayTime = dateTime; }
    bool IsFirstGameSession() const;
    // Time since the first session, not only time spent playing.
    TimeSpan GetTotalTimePlayed() const { return localNow() - GetFirstSessionDateTime(); }
    int GetDayZeroWordsCompleted() const { return read()->d0WordsCompleted; }
    // Doesn't check the day. The caller decides whether a word still belongs to the first day.
    void IncrementDayZeroWordsCompleted() { addTo(edit()->d0WordsCompleted); }

    // First-time guidance
    DateTime GetFtueDate() const { return read()->ftueData.date; }
    int GetFtueDailyStatus() const { return read()->ftueData.dailyStatus; }
    // Takes a value of DailyStatus, for example 4 for Finished. The number itself is saved, so
    // reordering that enum would change the meaning of existing records.
    void SetFtueDailyStatus(int status) { edit()->ftueData.dailyStatus = status; }
    int GetFtueEndlessStatus() const { return read()->ftueData.endlessStatus; }
    // Takes a value of EndlessStatus, where Finished is 1 and not 4 as in DailyStatus.
    void SetFtueEndlessStatus(int status) { edit()->ftueData.endlessStatus = status; }
    int GetFtueChallengeStatus() const { return read()->ftueData.challengeStatus; }
    void SetFtueChallengeStatus(int status) { edit()->ftueData.challengeStatus = status; }
    bool GetGameModeTriggerStatus() const { return read()->ftueData.shouldTriggerGameMode; }
    void SetGameModeTriggerStatus(bool shouldTriggerGameMode)
    {
        edit()->ftueData.shouldTriggerGameMode = shouldTriggerGameMode;
    }

    // Consent
    bool GetConsentRequestStatus() const { return read()->consentData.consentRequested; }
    // Kept apart from the answer, because a consent status of false can mean both "declined" and
    // "not asked yet".
    void SetConsentRequestStatus(bool didRequestConsent) { edit()->consentData.consentRequested = didRequestConsent; }
    bool GetConsentStatus() const { return read()->consentData.consentGiven; }
    void SetConsentStatus(bool didGiveConsent) { edit()->consentData.consentGiven = didGiveConsent; }

    // Settings
    bool GetHapticsEnabled() const { return read()->settingsData.hapticsOn; }
    // The three switches are off in a new SettingsData, so whoever wants them on at the first
    // start has to set them.
    void SetHapticsEnabled(bool shouldEnable) { edit()->settingsData.hapticsOn = shouldEnable; }
    bool GetSfxEnabled() const { return read()->settingsData.sfxOn; }
    void SetSfxEnabled(bool shouldEnable) { edit()->settingsData.sfxOn = shouldEnable; }
    bool GetMusicEnabled() const { return read()->settingsData.musicOn; }
    void SetMusicEnabled(bool shouldEnable) { edit()->settingsData.musicOn = shouldEnable; }

    // Rating
    int GetPlayerRating() const { return read()->ratingData.rating; }
    // Saves the stars only. SetPlayerDidRate() records separately that the rating was submitted.
    void SetPlayerRating(int currentRating) { edit()->ratingData.rating = currentRating; }
    bool GetPlayerDidRate() const { return read()->ratingData.submittedRating; }
    void SetPlayerDidRate(bool didRate) { edit()->ratingData.submittedRating = didRate; }
    DateTime GetDateOfLastRatingPrompt() const { return read()->ratingData.lastRatingPrompt; }
    void SetDateOfLastRatingPrompt(const DateTime &date) { edit()->ratingData.lastRatingPrompt = date; }
    bool GetPlayerDismissRatingPopup() const { return read()->ratingData.dismissedRating; }
    // Doesn't change the date of the last prompt, which has its own setter.
    void SetPlayerDismissRatingPopup(bool didDismiss) { edit()->ratingData.dismissedRating = didDismiss; }

    // Announcement, and the reminder to save progress
    bool GetAnnouncementAlreadyTriggered() const { return read()->announcementData.announcementTriggered; }
    // Independent of the flag for a required announcement: setting one doesn't clear the other.
    void SetAnnouncementAlreadyTriggered(bool triggered) { edit()->announcementData.announcementTriggered = triggered; }
    bool GetAnnouncementRequired() const { return read()->announcementData.announcementRequired; }
    void SetAnnouncementRequired(bool required) { edit()->announcementData.announcementRequired = required; }
    bool GetPlayerSawSaveProgressButton() const { return read()->saveProgressData.playerSawSaveProgressButton; }
    void SetPlayerSawSaveProgressButton(bool didSee) { edit()->saveProgressData.playerSawSaveProgressButton = didSee; }
    bool GetPlayerWasLoggedInWithOldGPGS() const { return read()->saveProgressData.playerWasLoggedInWithOldGPGS; }
    void SetPlayerWasLoggedInWithOldGPGS(bool was) { edit()->saveProgressData.playerWasLoggedInWithOldGPGS = was; }

    // Rewarded sharing
    int GetRewardedShareCount() const { return read()->shareData.shareCount; }
    void IncrementRewardedShareCount() { addTo(edit()->shareData.shareCount); }
    // Resets the count alone. To start a new period, the caller also sets the date and clears the
    // two lists of words.
    void ResetRewardedShareCount() { edit()->shareData.shareCount = 0; }
    // Checks for the record itself, because a new ShareData has today's date and would look as if
    // the reset had already happened. The minimum date lies before any day it is compared with.
    DateTime GetLastRewardedShareDate() const { return find() ? find()->shareData.date : DateTime::minimum(); }
    // Stores the date that is given, without resetting the count or the lists.
    void SetLastRewardedShareDate(const DateTime &date) { edit()->shareData.date = date; }
    Live<QStringList> GetDailyBlacklist() const { return blacklist(&ShareData::dailyBlackList); }
    Live<QStringList> GetEndlessBlacklist() const { return blacklist(&ShareData::endlessBlackList); }
    // Appends without checking, so look the key up in GetDailyBlacklist() before rewarding and
    // adding it.
    void AddKeyToDailyBlacklist(const QString &key) { edit()->shareData.dailyBlackList.append(key); }
    void AddKeyToEndlessBlacklist(const QString &key) { edit()->shareData.endlessBlackList.append(key); }
    // Leaves the words of the endless mode in place, which have their own reset.
    void ResetRewardedShareDailyBlacklist() { edit()->shareData.dailyBlackList.clear(); }
    void ResetRewardedShareEndlessBlacklist() { edit()->shareData.endlessBlackList.clear(); }

    // Store cooldowns, and the offer to remove ads
    qint64 GetLastPurchaseTimestampForId(const QString &purchaseId) const;
    // Replaces the last time for this item. The value must be in seconds based on local time, like
    // the saved ones, or cooldowns come out wrong.
    void SetLastPurchaseTimestampForId(const QString &purchaseId, qint64 timestamp);
    DateTime GetRemoveAdsPopupLastSeenDateTime() const { return read()->removeAdsPopupLastSeen; }
    void SetRemoveAdsPopupLastSeenDateTime(const DateTime &lastSeen) { edit()->removeAdsPopupLastSeen = lastSeen; }

    // Rewards that were granted or are owed. An empty text means no mark.
    QString GetRewardMark(const QString &key) const { return read()->rewardMarks.value(key); }
    // Replaces the text of the mark. An empty text removes it, and an equal one changes nothing.
    void SetRewardMark(const QString &key, const QString &text);

private:
    // Shared by both getters for rewarded words: the member pointer picks the list. Without a
    // record the result is an empty Live, and no record is created.
    Live<QStringList> blacklist(QStringList ShareData::*list) const;

    // Empty until the first version check. It isn't part of the record, so it lasts as long as
    // this handler.
    QString _cachedPreviousVersion;
};

} // namespace Pelmora
