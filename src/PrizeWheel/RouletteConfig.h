#pragma once

#include "Core/PelResource.h"
#include "Engine/DateTime.h"
#include "LiveEvents/PelEvent.h"

#include <optional>

namespace Pelmora::Roulette {

enum class PaymentType { Free, RVAd, Paid };

struct SectionConfig
{
    int weight = 0; // how often it comes, beside the others
    QString iconName;
    QList<PelResource> bundle;
    FIELDS(weight, iconName, bundle)

    QString Icon() const { return iconName.isEmpty() && !bundle.isEmpty() ? bundle.first().id : iconName; }
};

// One wheel, as the remote setting describes it.
struct RouletteConfig
{
    std::optional<PelEventConfig> eventConfig;
    QString resetTime; // "hh:mm" in UTC: then a new period begins
    int dailySpinsFree = 0;
    int dailySpinsRVAd = 0;
    QList<int> dailySpinsPaid; // prices in gems; the last goes on
    bool shortCutVisible = false;
    bool skippable = false; // else one that opened by itself stays until its free spin was taken
    bool doubleRewardAvailable = false;
    bool autoTrigger = false;
    QList<SectionConfig> sections;
    FIELDS(eventConfig, resetTime, dailySpinsFree, dailySpinsRVAd, dailySpinsPaid, shortCutVisible, skippable,
           doubleRewardAvailable, autoTrigger, sections)

    int Id() const { return eventConfig ? eventConfig->id : 0; }
    std::optional<TimeSpan> ResetTime() const; // empty when it is no time of a day
    bool IsValid() const;
    int PriceOfPaidSpin(int spinsUsed) const;
};

// The end of the period that begins at this time: the next reset, today or tomorrow.
DateTime endOfPeriod(const DateTime &start, TimeSpan resetTime);

// The section where a spin ends, for a number from 0 up to, but not including, the sum of all weights.
int sectionAt(const QList<SectionConfig> &sections, int number);
int sumOfWeights(const QList<SectionConfig> &sections);

} // namespace Pelmora::Roulette
