#include "SaveData/Legacy/SaveDataConverter.h"

#include "SaveData/Base/Languages.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/Legacy/DataManager.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SocialChallengeDataHandler.h"

#include <functional>

namespace Pelmora::Legacy {

namespace {

// Each of these reads all that it needs at once and answers what is left to do, so that a broken file shows before the
// first change.
using Changes = std::function<void()>;

Changes convertPlayerData(DataManager &old, PlayerDataHandler &player)
{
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

Changes convertDailyData(const DataManager &old, DailyDataHandler &daily)
{
    OrderedMap<QString, DateTime> claims;
    for (const QString &language : languageNames()) {
        const DateTime date = old.GetLastDailyProgressClaimedDate(language);
        if (date != DateTime::minimum())
            claims.insert(language, date);
    }
    return [&old, &daily, claims, reset = old.GetResetLevelData()] {
        for (const auto &[language, lengths] : old.LoadedDailySaveData) {
            for (const auto &[length, days] : lengths) {
                const int streak = old.LoadedDailyStreaksData.value(language).value(length);
                const int maxStreak = old.LoadedDailyMaxStreaksData.value(language).value(length);
                daily.PopulateDailyDataAfterConversion(language, length, days, streak, maxStreak);
            }
        }
        for (const auto &[language, date] : claims)
            daily.SetLastDailyProgressClaimedDate(language, date);
        daily.SetLastResetDate(reset.date);
        daily.SetResetPurchaseCount(reset.purchaseCount);
    };
}

Changes convertEndlessData(DataManager &old, EndlessDataHandler &endless)
{
    QList<Changes> changes;
    for (const auto &[name, levelInProgress] : old.LoadedEndlessSaveData) {
        changes.append([&endless, language = name, level = old.GetCurrentEndlessLevel(name), data = levelInProgress,
                        stats = old.GetEndlessStats(name), end = old.HasPlayerReachedEndOfContent(name)] {
            endless.PopulateDataAfterConversion(language, level, data, stats, end);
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
        for (const auto &[type, count] : usage.purchases)
            hints.SetHintsPurchasedByType(type, count);
        hints.SetFreePurchases(usage.freePurchases);
        hints.SetLastHintUsageDate(usage.date);
    };
}

Changes convertChallengesData(const DataManager &old, SocialChallengeDataHandler &challenges)
{
    return [&challenges, sent = old.SocialChallengeData.challengesSentCount] { challenges.SetChallengesSent(sent); };
}

} // namespace

void ConvertSaveData(DataManager &old, SaveDataManager &saveData)
{
    const Changes changes[] = {
        convertPlayerData(old, *saveData.PlayerDataHandler),
        convertDailyData(old, *saveData.DailyDataHandler),
        convertEndlessData(old, *saveData.EndlessDataHandler),
        convertHintsData(old, *saveData.HintsDataHandler),
        convertChallengesData(old, *saveData.SocialChallengeDataHandler),
    };
    for (const Changes &change : changes)
        change();
    old.DeleteOldDataFiles();
}

} // namespace Pelmora::Legacy
