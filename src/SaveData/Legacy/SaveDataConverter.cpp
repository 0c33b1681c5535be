/*
 * Moves the old progress into the current save handlers in two phases. First the convert functions
 * collect values from the old data, each returning a function with its changes, and then
 * ConvertSaveData() runs these in order and removes the old files. The handlers may already
 * contain newer progress, so the changes merge by date, maximum or level instead of simply
 * overwriting. The old data must be loaded beforehand, since the daily, endless and hints parts
 * use the Loaded members.
 */
#include "SaveData/Legacy/SaveDataConverter.h"

#include "Core/Text/DebugUtils.h"
#include "SaveData/Base/Languages.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/Legacy/DataManager.h"
#include "SaveData/MainDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SocialChallengeDataHandler.h"

#include <algorithm>
#include <functional>

namespace Pelmora::Legacy {

namespace {

// Each of these functions reads everything it needs and returns the changes to make. A broken file is therefore noticed
// before anything is changed.
using Changes = std::function<void()>;

Changes convertPlayerData(DataManager &old, PlayerDataHandler &player)
{
    // The captures call the getters now, while the old file can still be given up on. The returned
    // function uses these copies and doesn't read the file again.
    return [&player, language = old.GetLanguage(), consent = old.GetConsentStatus(),
            consentRequest = old.GetConsentRequestStatus(), haptics = old.HapticsEnabled(), sfx = old.SfxEnabled(),
            didRate = old.CheckIfPlayerDidRate(), rating = old.GetPlayerRating(),
            dismissedRating = old.GetPlayerDismissedRatingPopup(), lastPrompt = old.GetDateTimeOfLastRatingPrompt(),
            firstSession = old.GetFirstSessionDateTime(), loggedIn = old.PlayerLoggedInGooglePlayGames(),
            version = old.PreviousSessionVersion] {
        player.SetLanguage(language);
        player.SetConsentStatus(consent);
        player.SetConsentRequestStatus(consentRequest);
        player.SetHapticsEnabled(haptics);
        player.SetSfxEnabled(sfx);
        player.SetPlayerDidRate(didRate);
        player.SetPlayerRating(rating);
        player.SetPlayerDismissRatingPopup(dismissedRating);
        player.SetDateOfLastRatingPrompt(lastPrompt);
        player.SetFirstSessionDateTime(firstSession);
        player.SetPlayerWasLoggedInWithOldGPGS(loggedIn);
        player.SetPreviousVersion(version.isEmpty() ? QStringLiteral("0.0.0") : version);
    };
}

// The player can choose settings again, so broken ones must not block the rest of the progress.
Changes convertReadablePlayerData(DataManager &old, PlayerDataHandler &player)
{
    try {
        // The try block covers reading the values. The returned function runs later, outside it.
        return convertPlayerData(old, player);
    } catch (const FileError &error) {
        // If there is nothing but settings, no other progress is held up, so the error goes on,
        // the conversion stops and the old files stay.
        if (!old.HasProgress())
            throw;
        DebugUtils::LogException(error);
        // Returns a function that does nothing rather than an empty Changes, because calling an
        // empty std::function throws.
        return [] {};
    }
}

// A day still in progress isn't lost, so it doesn't break a streak.
bool isLost(const DailyLevels::Entry &day)
{
    return !day.second->didWin && day.second->isFinished();
}

// Merges the old days with those played here before the old files could be read.
void joinDays(DailyDataHandler &daily, const QString &language, int length, const DailyLevels &oldDays, int oldStreak,
              int oldMaxStreak)
{
    const DailyLevels daysHere = daily.GetSaveData(language, length)->DailyLevels;
    const int streakHere = daily.GetCurrentStreak(language, length);
    DailyLevels all = oldDays;
    // Here insert() replaces an existing entry, so for a date in both saves the day played here
    // wins.
    for (const auto &[date, day] : daysHere)
        all.insert(date, day);

    const bool goesOn = std::ranges::none_of(daysHere, isLost);
    // With 10 old days and 3 here, 13 in total means that no date is shared. A total of 12 means
    // that one day is in both.
    const bool hasOldOnes = all.size() < oldDays.size() + daysHere.size(); // then the streak here already includes them
    // With an old streak of 5 and 3 here, the result is 8 if no date is shared and no day here was
    // lost. After a loss, or with shared dates, it is 3. With no days here it stays 5.
    const int streak = daysHere.isEmpty() ? oldStreak : hasOldOnes || !goesOn ? streakHere : oldStreak + streakHere;
    // The joined streak can beat both records: maximums of 6 and 3 with a joined streak of 8 give
    // 8.
    const int maxStreak = std::max({oldMaxStreak, daily.GetMaxStreak(language, length), streak});
    daily.PopulateDailyDataAfterConversion(language, length, all, streak, maxStreak);
}

Changes convertDailyData(const DataManager &old, DailyDataHandler &daily)
{
    OrderedMap<QString, DateTime> claims;
    for (const QString &language : languageNames()) {
        const DateTime date = old.GetLastDailyProgressClaimedDate(language);
        // The minimum date stands for a language that has no claim, so there is nothing to carry
        // over.
        if (date != DateTime::minimum())
            claims.insert(language, date);
    }
    // Keeps a reference to old and goes through its loaded maps only when it runs, so old must
    // still exist and be filled then. The claims and the reset data are read beforehand, because
    // reading them can throw.
    return [&old, &daily, claims, reset = old.GetResetLevelData()] {
        for (const auto &[language, lengths] : old.LoadedDailySaveData) {
            for (const auto &[length, days] : lengths) {
                const int streak = old.LoadedDailyStreaksData.value(language).value(length);
                const int maxStreak = old.LoadedDailyMaxStreaksData.value(language).value(length);
                joinDays(daily, language, length, days, streak, maxStreak);
            }
        }
        // The later date wins, so a claim made here isn't moved back.
        for (const auto &[language, date] : claims)
            daily.SetLastDailyProgressClaimedDate(language,
                                                  std::max(date, daily.GetLastDailyProgressClaimedDate(language)));
        // A newer reset here keeps its own date and count. This return ends the whole function, so
        // steps that don't depend on the reset belong above it.
        if (reset.date < daily.GetLastResetDate())
            return;
        daily.SetLastResetDate(reset.date);
        daily.SetResetPurchaseCount(reset.purchaseCount);
    };
}

// Restores levels from the old save for players who restarted before it could be read.
void catchUp(EndlessDataHandler &endless, const QString &language, int level, const EndlessLevelData &inProgress,
             const OrderedMap<int, int> &stats)
{
    // With level 12 here and 20 in the old save, the player moves to 20. At level 20 or above
    // nothing is written, so progress made here isn't set back.
    if (endless.GetCurrentLevel(language) >= level)
        return;
    endless.SetCurrentLevel(language, level);
    for (const QString &attempt : inProgress.attempts)
        endless.SaveAttempt(language, level, attempt);
    for (const auto &[wonLevel, attempts] : stats)
        endless.SaveStats(language, wonLevel, attempts);
}

Changes convertEndlessData(DataManager &old, EndlessDataHandler &endless)
{
    QList<Changes> changes;
    for (const auto &[name, levelInProgress] : old.LoadedEndlessSaveData) {
        // Reads the level, statistics and end flag of this language now, so that a value of the
        // wrong type throws before the first change is made.
        changes.append([&endless, language = name, level = old.GetCurrentEndlessLevel(name), data = levelInProgress,
                        stats = old.GetEndlessStats(name), end = old.HasPlayerReachedEndOfContent(name)] {
            endless.PopulateDataAfterConversion(language, level, data, stats, end);
            catchUp(endless, language, level, *data, stats);
        });
    }
    return [changes] {
        for (const Changes &change : changes)
            change();
    };
}

Changes convertHintsData(const DataManager &old, HintsDataHandler &hints)
{
    return [&hints, usage = old.HintsUsageData] {
        // On the same date the old counts replace those here.
        if (usage.date < hints.GetLastHintUsageDate()) // the counts are those of one day
            return;
        for (const auto &[type, count] : usage.purchases)
            hints.SetHintsPurchasedByType(type, count);
        hints.SetFreePurchases(usage.freePurchases);
        hints.SetLastHintUsageDate(usage.date);
    };
}

Changes convertChallengesData(const DataManager &old, SocialChallengeDataHandler &challenges)
{
    return [&challenges, sent = old.SocialChallengeData.challengesSentCount] {
        // Takes the larger count instead of the sum, so 5 and 2 give 5, and repeating the
        // conversion after a failed start can't inflate it.
        challenges.SetChallengesSent(std::max(sent, challenges.GetChallengesSent()));
    };
}

} // namespace

void ConvertSaveData(DataManager &old, SaveDataManager &saveData)
{
    // Must come before the converters: some of the old getters store missing defaults, and that
    // would make the old files look newly written.
    const bool hasNewerSettings =
        old.LastWritten().instant() < saveData.MainDataHandler->GetLastDataSaveDateTime().instant();
    // The elements are evaluated from first to last, and the loop starts after the last one. A
    // FileError in any of them leaves the handlers unchanged.
    const Changes changes[] = {
        hasNewerSettings ? Changes([] {}) : convertReadablePlayerData(old, *saveData.PlayerDataHandler),
        convertDailyData(old, *saveData.DailyDataHandler),
        convertEndlessData(old, *saveData.EndlessDataHandler),
        convertHintsData(old, *saveData.HintsDataHandler),
        convertChallengesData(old, *saveData.SocialChallengeDataHandler),
    };
    for (const Changes &change : changes)
        change();
    // Comes last, so that an exception in a change leaves the old files in place for another
    // attempt.
    old.DeleteOldDataFiles();
}

} // namespace Pelmora::Legacy
