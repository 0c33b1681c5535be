#pragma once

#include "Core/Core.h"
#include "Economy/RewardManager.h"
#include "Engine/DateTime.h"
#include "MainMenu/Testing/CheatModeManager.h"

#include <optional>

namespace Pelmora::FreeCarousel {

struct FreeCarouselOfferData
{
    int offerNo = 0;    // only for log messages
    QString offerType;  // "Free", "RV" (rewarded ad) or "IAP" (real money)
    QString purchaseID; // priceId of one of the settings' prices
    QList<RewardItemData> rewards;
    FIELDS(offerNo, offerType, purchaseID, rewards)
};

struct FreeCarouselConfig
{
    int id = 0; // a new id starts at the first gift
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
        QString catalogID;                       // product in the catalogue
        QList<RewardItemData> usualRewards = {}; // for payments that no longer match a trail
        FIELDS(priceId, catalogID, usualRewards)
    };
    QList<Icon> iconData;
    QList<Price> priceData;
    float showInfoBubbleDuration = 2.5F;
    ConfigSource configSource = ConfigSource::Firebase; // only used in test builds
    FreeCarouselConfig testConfig;
    FIELDS(iconData, priceData, showInfoBubbleDuration, configSource, testConfig)

    QString GetIcon(const QString &id) const; // null if there is none, like the next one
    QString GetCatalogId(const QString &priceId) const;
};

// Result of searching the remote settings for a trail at a given time (UTC).
struct Choice
{
    std::optional<FreeCarouselConfig> config; // the first one that includes this time; empty if it is invalid
    std::optional<DateTime> nextStart;        // start of the next one after that
};
Choice GetConfig(const QByteArray &list, const FreeCarouselSettings &settings, const DateTime &now);

bool IsConfigValid(const FreeCarouselConfig &config, const FreeCarouselSettings &settings);

} // namespace Pelmora::FreeCarousel
