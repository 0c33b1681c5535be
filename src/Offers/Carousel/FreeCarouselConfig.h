#pragma once

#include "Core/Core.h"
#include "Economy/RewardManager.h"
#include "Engine/DateTime.h"
#include "MainMenu/Testing/CheatModeManager.h"

#include <optional>

namespace Pelmora::FreeCarousel {

struct FreeCarouselOfferData
{
    int offerNo = 0;    // for messages
    QString offerType;  // "Free", "RV" for an ad, "IAP" for real money
    QString purchaseID; // one of the settings' prices
    QList<RewardItemData> rewards;
    FIELDS(offerNo, offerType, purchaseID, rewards)
};

struct FreeCarouselConfig
{
    int id = 0; // another one begins with the first offer
    QString iconID;
    QString startDate;
    QString endDate;
    QList<FreeCarouselOfferData> offers;
    FIELDS(id, iconID, startDate, endDate, offers)
};

// assets/Settings/FreeCarousel.json
struct FreeCarouselSettings
{
    struct Icon
    {
        QString id;
        QString icon;
        FIELDS(id, icon)
    };
    struct Price
    {
        QString priceId;
        QString catalogID;                       // what is bought
        QList<RewardItemData> usualRewards = {}; // for a payment of which no trail knows any more
        FIELDS(priceId, catalogID, usualRewards)
    };
    QList<Icon> iconData;
    QList<Price> priceData;
    float showInfoBubbleDuration = 2.5F;
    ConfigSource configSource = ConfigSource::Firebase; // in test builds
    FreeCarouselConfig testConfig;
    FIELDS(iconData, priceData, showInfoBubbleDuration, configSource, testConfig)

    QString GetIcon(const QString &id) const; // null when there is none, as the next one
    QString GetCatalogId(const QString &priceId) const;
};

// What the list of remote settings says for a moment (UTC).
struct Choice
{
    std::optional<FreeCarouselConfig> config; // the first that covers it; none when that one is broken
    std::optional<DateTime> nextStart;        // of the next one after it
};
Choice GetConfig(const QByteArray &list, const FreeCarouselSettings &settings, const DateTime &now);

bool IsConfigValid(const FreeCarouselConfig &config, const FreeCarouselSettings &settings);

} // namespace Pelmora::FreeCarousel
