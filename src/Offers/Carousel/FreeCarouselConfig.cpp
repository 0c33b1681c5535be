/*
 * Reads a list of trails from JSON, picks the one that runs at a given time and checks that it can
 * be shown and sold. GetConfig() first compares the dates and then passes its pick to
 * IsConfigValid(), which needs an icon for the trail and valid types, products and rewards for its
 * offers. The lookups return an empty string if nothing matches, and the checks treat that as a
 * failure.
 */
#include "Offers/Carousel/FreeCarouselConfig.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Text/RemoteDate.h"
#include "Economy/RewardDataUtilities.h"
#include "Engine/Json.h"

#include <algorithm>

namespace Pelmora::FreeCarousel {

namespace {

bool refuse(const QString &reason)
{
    DebugUtils::LogError(reason);
    return false;
}

bool isValid(const FreeCarouselOfferData &offer, const FreeCarouselSettings &settings)
{
    // "IAP" has to stay last, because the product check below finds it with Types.last().
    static const QStringList Types{QStringLiteral("Free"), QStringLiteral("RV"), QStringLiteral("IAP")};
    if (!Types.contains(offer.offerType))
        return refuse(QStringLiteral("Invalid offerType: %1 in offer %2").arg(offer.offerType).arg(offer.offerNo));
    if (offer.offerType == Types.last() && settings.GetCatalogId(offer.purchaseID).isEmpty())
        return refuse(QStringLiteral("Invalid purchaseID: %1 in offer %2").arg(offer.purchaseID).arg(offer.offerNo));
    for (const RewardItemData &reward : offer.rewards) {
        // Unlimited lives are accepted by their key alone; other types must be convertible to a
        // reward.
        if (reward.itemType != RewardManager::UnlimitedLivesRewardKey &&
            !RewardDataUtilities::GetRewardFromPelResource({reward.itemType, reward.itemAmount}))
            return refuse(QStringLiteral("Invalid reward ID: %1 in offer %2").arg(reward.itemType).arg(offer.offerNo));
    }
    return true;
}

} // namespace

QString FreeCarouselSettings::GetIcon(const QString &id) const
{
    const auto found = std::find_if(iconData.begin(), iconData.end(), [&](const Icon &each) { return each.id == id; });
    if (found != iconData.end())
        return found->icon;
    DebugUtils::Log(QStringLiteral("No icon found for ID: ") + id);
    return {};
}

QString FreeCarouselSettings::GetCatalogId(const QString &priceId) const
{
    const auto found =
        std::find_if(priceData.begin(), priceData.end(), [&](const Price &each) { return each.priceId == priceId; });
    if (found != priceData.end())
        return found->catalogID;
    if (!priceId.isEmpty()) // free gifts have no price
        DebugUtils::Log(QStringLiteral("No price mapping found for ID: ") + priceId);
    return {};
}

bool IsConfigValid(const FreeCarouselConfig &config, const FreeCarouselSettings &settings)
{
    if (settings.GetIcon(config.iconID).isEmpty())
        return refuse(QStringLiteral("No matching icon ID found for config ID: ") + config.iconID);
    // Stops at the first invalid offer, so only that one is logged. A single bad offer rejects the
    // whole trail, while an empty list of offers passes.
    return std::all_of(config.offers.begin(), config.offers.end(),
                       [&](const FreeCarouselOfferData &offer) { return isValid(offer, settings); });
}

Choice GetConfig(const QByteArray &list, const FreeCarouselSettings &settings, const DateTime &now)
{
    Choice choice;
    QList<FreeCarouselConfig> configs;
    // An empty text isn't reported as a parsing error; it is caught by the check for an empty list
    // below.
    if (const JsonResult read = readJson(list, configs, {.ignoreCase = true}); !read && !list.isEmpty()) {
        DebugUtils::LogError(QStringLiteral("Deserialization of config failed. Exception: %1.").arg(read.error));
        return choice;
    }
    if (configs.isEmpty()) {
        DebugUtils::LogError(QStringLiteral("No configs were loaded, aborting."));
        return choice;
    }
    for (const FreeCarouselConfig &config : std::as_const(configs)) {
        const auto start = readRemoteDate(config.startDate, DateTime::Kind::Utc);
        const auto end = readRemoteDate(config.endDate, DateTime::Kind::Utc);
        if (!start || !end) {
            DebugUtils::LogError(QStringLiteral("Unreadable dates in config %1").arg(config.id));
            // Skips only this trail, so one bad date doesn't disable the others.
            continue;
        }
        // The start is included and the end isn't: if one trail ends at the moment the next one
        // starts, only the second matches. If several overlap, the first in the list wins.
        if (!choice.config && *start <= now && now < *end)
            choice.config = config;
        // Finds the earliest future start whatever the order of the list. On the 10th, starts on
        // the 20th and the 15th give the 15th.
        if (*start > now && (!choice.nextStart || *start < *choice.nextStart))
            choice.nextStart = start;
    }
    if (!choice.config) {
        DebugUtils::Log(QStringLiteral("No config with proper dates found."));
    } else if (!IsConfigValid(*choice.config, settings)) {
        DebugUtils::LogError(QStringLiteral("Config with proper dates failed the validation."));
        // No other trail is tried instead, but nextStart is kept so that the caller can still wait
        // for the next one.
        choice.config.reset();
    }
    return choice;
}

} // namespace Pelmora::FreeCarousel
