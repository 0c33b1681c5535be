/*
 * Decides whether a starter pack is on offer and for how long, and hands out a sold pack.
 * refresh() saves the date on which the offer starts, timeLeft() counts down from it, and bundle()
 * returns the chosen pack only while the player qualifies and time is left. redeem() ends the
 * offer by saving the purchase, which mayBeOffered() then checks.
 */
#include "Offers/Bundles/StarterPackManager.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Text/TimeUtilities.h"
#include "Offers/Bundles/Bundles.h"
#include "Offers/OffersSettings.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"

namespace Pelmora {

namespace {

constexpr int FirstLevel = 2;

} // namespace

bool StarterPackManager::mayBeOffered() const
{
    return OffersSettings::starterPackEnabled() && !saved<PlayerStatsDataHandler>().GetStarterPackPurchased() &&
           PlayerStatsManager::Instance()->GetActiveLevelData().Level >= FirstLevel;
}

void StarterPackManager::refresh()
{
    if (!mayBeOffered()) {
        // Stays set until the game is closed, so the pack doesn't open by itself later in a
        // session in which it was unavailable at first.
        _showPopupFailedOnNewSession = true;
        return;
    }
    if (saved<PlayerDataHandler>().GetLanguage().isEmpty())
        return;
    const DateTime since = saved<PlayerStatsDataHandler>().GetStarterPackDateTimeWhenAvailable();
    // An existing date is otherwise kept, so that further visits to the menu don't extend the
    // offer.
    if (since == DateTime::minimum() || TimeUtilities::WasClockAhead(since))
        saved<PlayerStatsDataHandler>().SaveStarterPackDateTimeWhenAvailable();
    if (!chosenPack())
        DebugUtils::LogError(QStringLiteral("[StarterPack] Invalid starter pack index/data. Index: %1, Data length: %2")
                                 .arg(OffersSettings::StarterPackBundle())
                                 .arg(bundles().starterPacks.size()));
}

const RewardBundleConfig *StarterPackManager::chosenPack() const
{
    const QList<RewardBundleConfig> &packs = bundles().starterPacks;
    // The setting counts from 1: 1 selects packs[0], while 0 gives place -1 and thus null.
    const int place = OffersSettings::StarterPackBundle() - 1;
    return place >= 0 && place < packs.size() ? &packs[place] : nullptr;
}

const RewardBundleConfig *StarterPackManager::bundle() const
{
    const std::optional<TimeSpan> left = timeLeft();
    return mayBeOffered() && left && *left >= TimeSpan() ? chosenPack() : nullptr;
}

// Both dates use the device's clock.
std::optional<TimeSpan> StarterPackManager::timeLeft() const
{
    const DateTime since = saved<PlayerStatsDataHandler>().GetStarterPackDateTimeWhenAvailable();
    if (since == DateTime::minimum())
        return {};
    // With a duration of 3 days, this is 2 days after one day and negative after the third, which
    // bundle() treats as over.
    return TimeSpan::fromDays(OffersSettings::StarterPackDuration()) - TimeUtilities::GetTimeSince(since);
}

void StarterPackManager::redeem(const QString &catalogId)
{
    // Searches all packs instead of only the chosen one, so a purchase still counts if the setting
    // has changed or the time has run out.
    for (const RewardBundleConfig &pack : bundles().starterPacks) {
        if (pack.CatalogID != catalogId)
            continue;
        saved<PlayerStatsDataHandler>().SaveStarterPackPurchased(true);
        giveSoldRewards(pack.Rewards, Category::StarterPack);
        return;
    }
}

} // namespace Pelmora
