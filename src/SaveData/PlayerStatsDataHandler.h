/*
 * Gives access to the single record with the player's profile: names, experience, collections,
 * missions, linked accounts and offers. Plain setters replace a value, counters add to it, and
 * list functions append, in some cases after a check for repeats. Which of these applies can't be
 * told from the name, since "Save..." is used for all three. Lists are returned as Live objects,
 * and some dates are stored in packed form and converted on the way in and out.
 */
#pragma once

#include "SaveData/Base/BaseDataHandler.h"
#include "SaveData/Records/PlayerStats.h"

namespace Pelmora {

// The player's profile. Some of the "Save..." functions add to the saved value, as noted below.
class PlayerStatsDataHandler : public SingleRecordHandler<PlayerStats>
{
public:
    // Names the record in the save, so a different text would no longer find existing profiles.
    static constexpr QLatin1String PlayerStatsDataKey{"player_stats_data"};
    explicit PlayerStatsDataHandler(const DataSource &source) : SingleRecordHandler(PlayerStatsDataKey, source) {}

    // Names, titles, badges
    QString GetPlayerName() const { return read()->playerName; }
    void SavePlayerName(const QString &name); // counts as a name change
    // A name from the account or given on the leaderboards, not counted as a change.
    void TakePlayerName(const QString &name) { edit()->playerName = name; }
    // Undoes the count of one SavePlayerName() call, for example if the change didn't go through.
    // The name itself isn't restored: use TakePlayerName() for that, which doesn't count.
    void TakeBackNameChange() { addTo(edit()->playerNameChangeCount, -1); }
    int GetPlayerNameChangeCount() const { return read()->playerNameChangeCount; }
    QString GetPlayerTitle() const { return valueOr(&PlayerStats::playerTitle, QStringLiteral("")); }
    // Doesn't check that the title is unlocked.
    void SavePlayerTitle(const QString &title) { edit()->playerTitle = title; }
    Live<QList<int>> GetUnlockedTitles() const { return live(&PlayerStats::unlockedTitles); }
    // Takes the number of a title, while the active title is saved as text. Unlocking a title
    // doesn't select it.
    void SaveUnlockedTitle(int id);
    QString GetActiveBadge() const { return valueOr(&PlayerStats::activeBadge, QString()); }
    void SaveActiveBadge(const QString &badge) { edit()->activeBadge = badge; }
    Live<QStringList> GetAllSavedBadges() const { return live(&PlayerStats::unlockedBadges); }
    // Appends without a check, unlike SaveUnlockedTitle(), so saving a badge twice lists it twice.
    void SaveBadge(const QString &badge) { edit()->unlockedBadges.append(badge); }
    Live<QStringList> GetAllClaimedBadges() const { return live(&PlayerStats::claimedBadges); }
    // The badge also stays in the list of unlocked badges. The two lists are kept independently.
    void SaveClaimedBadge(const QString &badge) { edit()->claimedBadges.append(badge); }

    // Experience, level, avatars
    int GetPlayerXP() const { return read()->totalXP; }
    // Expects the new total and not the gain: with 100 saved, a gain of 20 is saved as 120. The
    // level isn't updated along with it.
    void SavePlayerXP(int xp) { edit()->totalXP = xp; }
    int GetPlayerLevel() const { return read()->level; }
    void SavePlayerLevel(int level) { edit()->level = level; }
    // The fallback is 1 here, while the weekly reward uses 0.
    int GetWorldIQ() const { return valueOr(&PlayerStats::worldIQ, 1); }
    void SaveWorldIQ(int value) { edit()->worldIQ = value; }
    int GetPlayerAvatarID() const { return read()->avatarID; }
    void SavePlayerAvatarID(int id) { edit()->avatarID = id; }
    Live<QList<int>> GetAllUnclaimedAvatarIDs() const { return live(&PlayerStats::unclaimedAvatarIDs); }
    // An avatar in this list is waiting to be claimed, and SaveUnlockedAvatarID() ignores it for
    // that long.
    void SaveUnclaimedAvatarID(int id) { edit()->unclaimedAvatarIDs.append(id); }
    // Removes one entry, so an id that was added twice is still waiting after the first call.
    void RemoveUnclaimedAvatarID(int id) { edit()->unclaimedAvatarIDs.removeOne(id); }
    Live<QList<int>> GetAllClaimedAvatarIDs() const { return live(&PlayerStats::claimedAvatarIDs); }
    // Doesn't take the avatar off the unclaimed list. Claiming therefore needs
    // RemoveUnclaimedAvatarID() as well.
    void SaveClaimedAvatarID(int id) { edit()->claimedAvatarIDs.append(id); }
    Live<QList<int>> GetAllUnlockedAvatarIDs() const { return live(&PlayerStats::unlockedAvatarIDs); }
    // The order matters: while 7 is unclaimed, saving 7 as unlocked has no effect. After
    // RemoveUnclaimedAvatarID(7) the same call appends it.
    void SaveUnlockedAvatarID(int id); // does nothing if the avatar is waiting to be claimed
    Live<QList<int>> GetCompletedLevelIDs() const { return live(&PlayerStats::completedLevelIDs); }
    // Appends the level each time, so a level that is completed again appears again unless the
    // caller checks.
    void SaveCompletedLevelID(int level) { edit()->completedLevelIDs.append(level); }
    int GetWeeklyRewardID() const { return valueOr(&PlayerStats::weeklyRewardID, 0); }
    void SaveWeeklyRewardID(int id) { edit()->weeklyRewardID = id; }

    // Counters: the setters add to the saved value
    int GetTotalPurchasedIAPCount() const { return read()->totalPurchasedIAPCount; }
    // Pass the number of new purchases and not the total: with 3 saved, passing 1 makes 4, but
    // passing 4 makes 7.
    void SaveTotalPurchasedIAPCount(int amount) { addTo(edit()->totalPurchasedIAPCount, amount); }
    int GetTotalGameplayTime() const { return read()->totalGameplayTimeInMinutes; }
    // Takes the minutes since the last call. Passing the time of the whole session repeatedly
    // would count its beginning several times.
    void SaveGameplayTime(int minutes) { addTo(edit()->totalGameplayTimeInMinutes, minutes); }
    int GetTotalGeneratedWeeklyMissions() const { return read()->totalGeneratedWeeklyMissions; }
    void SaveTotalGeneratedWeeklyMission(int count) { addTo(edit()->totalGeneratedWeeklyMissions, count); }
    int GetPurchasedGemPackCount() const { return read()->purchasedGemPackCount; }
    // Counts gem packs only. The total of purchases is a separate counter, which this call doesn't
    // raise.
    void SavePurchasedGemPackCount(int count) { addTo(edit()->purchasedGemPackCount, count); }
    // Returns 0 for a currency without an entry.
    int GetTotalResourceUsage(const QString &currencyId) const;
    void SetTotalResourceUsage(const PelResource &resource); // also adds

    // Missions
    Live<QList<DailyMission>> GetActiveDailyMissions() const { return live(&PlayerStats::activeDailyMissions); }
    // Replaces the whole list. Each mission carries its own progress in CurrentValue, so the
    // progress of the old missions is gone unless it is part of the new list.
    void SetActiveDailyMissions(const QList<DailyMission> &missions) { edit()->activeDailyMissions = missions; }
    // Adds to the first mission of this type.
    void SetActiveDailyMissionProgress(AchievementType achievementType, int progress);
    DateTime GetLastMissionResetDate() const;
    // Stored as text, unlike the packed numbers of the weekly dates, so date() below can't read
    // it.
    void SaveMissionResetDate(const DateTime &date);
    DateTime GetLastWeeklyMissionsCompleteTime() const { return date(&PlayerStats::lastWeeklyMissionsCompleteTime); }
    // Packed on saving and unpacked by date(). Both directions must use the same format.
    void SaveLastWeeklyMissionsCompleteTime(const DateTime &time)
    {
        edit()->lastWeeklyMissionsCompleteTime = time.toPacked();
    }
    DateTime GetLastWeeklyRewardClaimTime() const { return date(&PlayerStats::lastWeeklyMissionRewardClaimTime); }
    // Separate from the time of completion, so that a completed week and a claimed reward can be
    // told apart.
    void SaveLastWeeklyRewardClaimTime(const DateTime &time)
    {
        edit()->lastWeeklyMissionRewardClaimTime = time.toPacked();
    }

    // Accounts and devices
    Live<QList<SignInProvider>> GetLinkedProviders() const { return live(&PlayerStats::linkedProviders); }
    // Appends without a check, so linking the same provider twice lists it twice.
    void SetLinkedProvider(SignInProvider provider) { edit()->linkedProviders.append(provider); }
    QString GetLinkedDeviceID() const { return read()->linkedDeviceID; }
    // Replaces the one current device and doesn't add it to the list of all linked devices, which
    // AddNewLinkedDeviceID() does.
    void SetLinkedDeviceID(const QString &id) { edit()->linkedDeviceID = id; }
    Live<QStringList> GetAllLinkedDeviceIDs() const { return live(&PlayerStats::allLinkedDeviceIDs); }
    // Does nothing if the id is already listed.
    void AddNewLinkedDeviceID(const QString &id);
    void RemoveLinkedDeviceID(const QString &id); // uploads immediately, like the next setter
    void SetCanGetForceUpdateReward(bool flag);
    bool GetCanGetForceUpdateReward() const { return read()->canGetForceUpdateReward; }
    bool GetLinkDataToCloudTutorialCompleted() const { return read()->linkDataToCloudTutorialCompleted; }
    void SetLinkDataToCloudTutorialCompleted(bool flag) { edit()->linkDataToCloudTutorialCompleted = flag; }

    // Packs and bundles
    bool GetStarterPackPurchased() const { return read()->starterPackPurchased; }
    // Records the purchase only. The flags of the packs and bundles don't depend on each other,
    // and what a pack contains has to be granted elsewhere.
    void SaveStarterPackPurchased(bool flag) { edit()->starterPackPurchased = flag; }
    bool GetWinterPackPurchased() const { return read()->winterPackPurchased; }
    void SaveWinterPackPurchased(bool flag) { edit()->winterPackPurchased = flag; }
    bool GetValentineDayBundlePurchased() const { return read()->valentineDayBundlePurchased; }
    void SaveValentineDayBundlePurchased(bool flag) { edit()->valentineDayBundlePurchased = flag; }
    bool GetValentineDayBundlePopupShowed() const { return read()->valentineDayBundlePopupShowed; }
    // Tells that the popup was shown, whether or not the bundle was bought.
    void SaveValentineDayBundlePopupShowed(bool flag) { edit()->valentineDayBundlePopupShowed = flag; }
    bool GetStPatrickBundlePurchased() const { return read()->stPatrickBundlePurchased; }
    void SaveStPatrickBundlePurchased(bool flag) { edit()->stPatrickBundlePurchased = flag; }
    bool EasterBundlePurchased() const { return read()->EasterBundlePurchased; }
    void SetEasterBundlePurchased(bool flag) { edit()->EasterBundlePurchased = flag; }
    bool DragonBoatBundlePurchased() const { return read()->DragonBoatBundlePurchased; }
    void SetDragonBoatBundlePurchased(bool flag) { edit()->DragonBoatBundlePurchased = flag; }

    // When an offer was last shown or started. Setters without an argument use the current local time.
    DateTime GetLastStPatrickForcedPopupShowDate() const { return read()->StPatrickBundlePopupShownData; }
    // Each call moves the date to the present, so call it when the popup is really shown.
    void SaveLastStPatrickForcedPopupShowDate() { edit()->StPatrickBundlePopupShownData = localNow(); }
    DateTime EasterBundleForcedPopupShowDate() const { return read()->EasterBundlePopupShownData; }
    // The caller supplies the time here, and it is stored as a DateTime without packing.
    void SetEasterBundleForcedPopupShowDate(const DateTime &time) { edit()->EasterBundlePopupShownData = time; }
    DateTime DragonBoatBundleForcedPopupShowDate() const { return read()->DragonBoatBundlePopupShownData; }
    void SetDragonBoatBundleForcedPopupShowDate(const DateTime &time) { edit()->DragonBoatBundlePopupShownData = time; }
    DateTime GetStarterPackDateTimeWhenAvailable() const { return read()->StarterPackAvailableDataTime; }
    // A second call starts the offer's time again, so call it once, when the pack becomes
    // available.
    void SaveStarterPackDateTimeWhenAvailable() { edit()->StarterPackAvailableDataTime = localNow(); }
    DateTime GetFreeGemPackPurchaseTime() const { return date(&PlayerStats::freeGemPackPurchaseTime); }
    // Stored as a packed number, unlike the other dates of this group.
    void SaveFreeGemPackPurchaseTime(const DateTime &time) { edit()->freeGemPackPurchaseTime = time.toPacked(); }

private:
    // Reads a date that is stored as a packed number, with the member pointer choosing the field.
    // A field that is still 0 gives the minimum date, so something that never happened lies far in
    // the past.
    DateTime date(qint64 PlayerStats::*packed) const { return DateTime::fromPacked((*read()).*packed); }
};

} // namespace Pelmora
