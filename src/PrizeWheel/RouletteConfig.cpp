/*
 * Checks the prize wheel's settings and does its arithmetic: the end of a period, the price of a
 * spin and the section for a number.
 */
#include "PrizeWheel/RouletteConfig.h"

#include <QTime>

namespace Pelmora::Roulette {

std::optional<TimeSpan> RouletteConfig::ResetTime() const
{
    const QTime time = QTime::fromString(resetTime, QStringLiteral("hh:mm"));
    // The length check makes leading zeros mandatory: 08:30 passes, 8:30 doesn't.
    if (!time.isValid() || resetTime.size() != 5)
        return {};
    return TimeSpan::fromSeconds(time.msecsSinceStartOfDay() / 1'000);
}

bool RouletteConfig::IsValid() const
{
    constexpr int FewestSections = 2;
    constexpr int MostSections = 16;
    return ResetTime() && dailySpinsFree >= 0 && sections.size() >= FewestSections && sections.size() <= MostSections;
}

int RouletteConfig::PriceOfPaidSpin(int spinsUsed) const
{
    // With prices 10 and 20, the third and later spins also cost 20. An empty list gives index -1
    // and so the default, 0.
    return dailySpinsPaid.value(std::min(spinsUsed, int(dailySpinsPaid.size()) - 1));
}

DateTime endOfPeriod(const DateTime &start, TimeSpan resetTime)
{
    const DateTime today = start.date() + resetTime;
    // With a reset at 06:00, a start at 05:00 ends the same day and a start at 07:00 the next day.
    return start > today ? today.addDays(1) : today;
}

static int weightOf(const SectionConfig &section)
{
    return std::max(0, section.weight);
}

int sumOfWeights(const QList<SectionConfig> &sections)
{
    int sum = 0;
    for (const SectionConfig &section : sections)
        sum += weightOf(section);
    return sum;
}

// Expects a number from 0 to sumOfWeights() - 1. With weights 3, 0 and 2, the numbers 0 to 2 give
// section 0, and 3 and 4 give section 2.
int sectionAt(const QList<SectionConfig> &sections, int number)
{
    for (int i = 0; i < sections.size(); ++i) {
        if (number < weightOf(sections[i]))
            return i;
        number -= weightOf(sections[i]);
    }
    return 0;
}

} // namespace Pelmora::Roulette
