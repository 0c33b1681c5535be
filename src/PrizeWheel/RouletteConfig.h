#pragma once

#include "Core/PelResource.h"
#include "Engine/DateTime.h"
#include "LiveEvents/PelEvent.h"

#include <optional>

namespace Pelmora::Roulette {

enum class PaymentType { Free, RVAd, Paid };

struct SectionConfig
{
    int weight = 0; // probability relative to the other sections
    QString iconName;
    QList<PelResource> bundle;
    FIELDS(weight, iconName, bundle)

    QString Icon() const { return iconName.isEmpty() && !bundle.isEmpty() ? bundle.first().id : iconName; }
};

// A wheel, as defined in remote settings.
struct RouletteConfig
{
    std::optional<PelEventConfig> eventConfig;
    QString resetTime; // "hh:mm" in UTC, when a new period starts
    int dailySpinsFree = 0;
    int dailySpinsRVAd = 0;
    QList<int> dailySpinsPaid; // prices in gems; the last one is used for all further spins
    bool shortCutVisible = false;
    bool skippable = false; // if not, a wheel that opened on its own can't be closed before the free spin is used
    bool doubleRewardAvailable = false;
    bool autoTrigger = false;
    QList<SectionConfig> sections;
    FIELDS(eventConfig, resetTime, dailySpinsFree, dailySpinsRVAd, dailySpinsPaid, shortCutVisible, skippable,
           doubleRewardAvailable, autoTrigger, sections)

    int Id() const { return eventConfig ? eventConfig->id : 0; }
    std::optional<TimeSpan> ResetTime() const; // empty if resetTime is invalid
    bool IsValid() const;
    int PriceOfPaidSpin(int spinsUsed) const;
};

// The end of the period that starts at this time: the next reset, today or tomorrow.
DateTime endOfPeriod(const DateTime &start, TimeSpan resetTime);

// The section that a spin stops at. `number` must be at least 0, and less than the sum of all weights.
int sectionAt(const QList<SectionConfig> &sections, int number);
int sumOfWeights(const QList<SectionConfig> &sections);

} // namespace Pelmora::Roulette
