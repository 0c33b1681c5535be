/*
 * Runs the offer of a season, with everything that differs between seasons kept in a table of
 * values and functions. The rewards come from the bundle settings under the season's name, while a
 * text from OffersSettings says whether the season is enabled and when it ends. isRunning()
 * combines the switch, that text and the clock, and availability also requires that the bundle
 * wasn't bought. Purchases and popup times are kept in PlayerStatsDataHandler, through the
 * functions in the table.
 */
#include "Offers/Bundles/SeasonalRewardManager.h"

#include "Core/Text/RemoteDate.h"
#include "Core/Text/TimeUtilities.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Json.h"
#include "Offers/Bundles/Bundles.h"
#include "Offers/OffersSettings.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"

namespace Pelmora {

namespace {

using Stats = PlayerStatsDataHandler;

bool isLongAgo(const DateTime &last, int hours)
{
    // With 24 hours, a popup 30 hours ago counts as long ago and one 5 hours ago doesn't. A saved
    // time that is ahead of the clock counts as well; otherwise a wrong clock could hold the popup
    // back until that time is reached.
    return TimeUtilities::WasClockAhead(last) || TimeUtilities::GetTimeSince(last).totalHours() >= hours;
}

} // namespace

const QList<Season> &seasons()
{
    using namespace OffersSettings;
    // The name must match the key of the season in Bundles.json, because the constructor finds the
    // rewards with it. `isOn` and `config` are functions that are called anew each time, so
    // changed settings take effect during the run. Valentine differs from the others: it doesn't
    // end by the clock, its popup opens on its own only once and ignores the hours, and it names a
    // gift box. The others wait for the given number of hours between popups.
    static const QList<Season> All{
        {.name = QStringLiteral("Valentine"),
         .shopKey = QStringLiteral("valentine_pack"),
         .isOn = ValentineDaysBundleEnabled,
         .config = ValentineDayBundleConfig,
         .zoneIfNone = DateTime::Kind::Utc,
         .category = Category::ValentineDayBundle,
         .boxes = {QStringLiteral("GIFT_BOX_PINK")},
         .endsByClock = false,
         .isPurchased = [](const Stats &saved) { return saved.GetValentineDayBundlePurchased(); },
         .savePurchase = [](Stats &saved) { saved.SaveValentineDayBundlePurchased(true); },
         .mayOpenAgain = [](const Stats &saved, int) { return !saved.GetValentineDayBundlePopupShowed(); },
         .saveOpened = [](Stats &saved) { saved.SaveValentineDayBundlePopupShowed(true); }},
        {.name = QStringLiteral("StPatrick"),
         .shopKey = QStringLiteral("stpatrick_pack"),
         .isOn = StPatrickBundleEnabled,
         .config = StPatrickBundleConfig,
         .zoneIfNone = DateTime::Kind::Local,
         .category = Category::StPatrickBundle,
         .endsByClock = true,
         .isPurchased = [](const Stats &saved) { return saved.GetStPatrickBundlePurchased(); },
         .savePurchase = [](Stats &saved) { saved.SaveStPatrickBundlePurchased(true); },
         .mayOpenAgain = [](const Stats &saved,
                            int hours) { return isLongAgo(saved.GetLastStPatrickForcedPopupShowDate(), hours); },
         .saveOpened = [](Stats &saved) { saved.SaveLastStPatrickForcedPopupShowDate(); }},
        {.name = QStringLiteral("Easter"),
         .shopKey = QStringLiteral("easter_pack"),
         .isOn = EasterBundleEnabled,
         .config = EasterBundleConfig,
         .zoneIfNone = DateTime::Kind::Local,
         .category = Category::EasterBundle,
         .endsByClock = true,
         .isPurchased = [](const Stats &saved) { return saved.EasterBundlePurchased(); },
         .savePurchase = [](Stats &saved) { saved.SetEasterBundlePurchased(true); },
         .mayOpenAgain = [](const Stats &saved,
                            int hours) { return isLongAgo(saved.EasterBundleForcedPopupShowDate(), hours); },
         .saveOpened = [](Stats &saved) { saved.SetEasterBundleForcedPopupShowDate(localNow()); }},
        {.name = QStringLiteral("DragonBoat"),
         .shopKey = QStringLiteral("dragon_boat_pack"),
         .isOn = DragonBoatBundleEnabled,
         .config = DragonBoatBundleConfig,
         .zoneIfNone = DateTime::Kind::Local,
         .category = Category::DragonBoatBundle,
         .endsByClock = true,
         .isPurchased = [](const Stats &saved) { return saved.DragonBoatBundlePurchased(); },
         .savePurchase = [](Stats &saved) { saved.SetDragonBoatBundlePurchased(true); },
         .mayOpenAgain = [](const Stats &saved,
                            int hours) { return isLongAgo(saved.DragonBoatBundleForcedPopupShowDate(), hours); },
         .saveOpened = [](Stats &saved) { saved.SetDragonBoatBundleForcedPopupShowDate(localNow()); }},
    };
    return All;
}

SeasonalRewardManager::SeasonalRewardManager(const Season &season)
    : m_season(season), rewardBundleConfig(bundles().seasons.value(season.name))
{}

const std::optional<SeasonalRewardData> &SeasonalRewardManager::data() const
{
    const QString text = m_season.config();
    // Parses the text only when it has changed, since this is called several times for each check
    // of the offer. The returned reference shows the new content after a change, so don't keep it.
    // The result can be empty, and callers must check that.
    if (text != m_text) {
        m_text = text;
        m_data = parseJson<SeasonalRewardData>(text.toUtf8(), {.ignoreCase = true});
    }
    return m_data;
}

std::optional<DateTime> SeasonalRewardManager::endTime() const
{
    // The season's zone is for dates that don't name one: UTC for Valentine, the player's local
    // time for the others.
    return data() ? readRemoteDate(data()->EndTime, m_season.zoneIfNone) : std::nullopt;
}

bool SeasonalRewardManager::IsBundlePurchased() const
{
    return m_season.isPurchased(saved<PlayerStatsDataHandler>());
}

bool SeasonalRewardManager::isRunning() const
{
    // The order matters: data() must be known to have a value before IsEnabled is read.
    if (!m_season.isOn() || !data() || !data()->IsEnabled)
        return false;
    const std::optional<DateTime> end = endTime();
    // If the season ends by the clock, a missing or unreadable end time means that it isn't
    // running. Otherwise the end time plays no part, and only the switches above end the season.
    return !m_season.endsByClock || (end && *end > utcNow());
}

bool SeasonalRewardManager::IsBundleAvailable() const
{
    return isRunning() && !IsBundlePurchased();
}

std::optional<TimeSpan> SeasonalRewardManager::timeLeft() const
{
    const std::optional<DateTime> end = endTime();
    // Negative once the end has passed, which can happen while a season that doesn't end by the
    // clock is still on offer. Use isRunning() to find out whether it is over.
    return end ? std::optional(*end - utcNow()) : std::nullopt;
}

bool SeasonalRewardManager::wantsToOpen() const
{
    // Says nothing about whether there is a bundle to show; OffersManager checks that before it
    // asks.
    return m_season.mayOpenAgain(saved<PlayerStatsDataHandler>(), rewardBundleConfig.ShowStartupPopupEachXHours);
}

void SeasonalRewardManager::openedByItself()
{
    // Saves what mayOpenAgain() reads: a flag for Valentine, the time of this popup for the
    // others.
    m_season.saveOpened(saved<PlayerStatsDataHandler>());
}

void SeasonalRewardManager::redeem(const QString &catalogId)
{
    // All offers are told about each purchase, so ids of other products are normal here.
    if (catalogId != rewardBundleConfig.CatalogID)
        return;
    // Doesn't ask whether the season is still running, so a payment that is completed after its
    // end is honoured too. From here on IsBundleAvailable() is false.
    m_season.savePurchase(saved<PlayerStatsDataHandler>());
    GetBundleContent();
}

void SeasonalRewardManager::GetBundleContent()
{
    giveSoldRewards(rewardBundleConfig.Rewards, m_season.category, m_season.boxes);
}

} // namespace Pelmora
