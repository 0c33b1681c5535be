#pragma once

#include "Modules/RemoteConfig/VGRemoteConfig.h"

#include <cmath>

namespace Vantigo::inline MMP {

// How the revenue of several ads is reported as one. All is 0 until the remote values have come.
struct RevenueScale
{
    int frequency = 0; // ads for one report
    double multiplier = 0;
    double incrementer = 0; // in 1/100000 dollars

    static void addDefaults(const QString &prefix)
    {
        VGRemoteConfig::AddDefaultValue(prefix + QStringLiteral("RevenueEventFrequency"), 1);
        VGRemoteConfig::AddDefaultValue(prefix + QStringLiteral("RevenueAmountMultiplier"), 1);
        VGRemoteConfig::AddDefaultValue(prefix + QStringLiteral("RevenueAmountIncrementer"), 0);
    }
    static RevenueScale read(const QString &prefix)
    {
        return {VGRemoteConfig::GetIntValue(prefix + QStringLiteral("RevenueEventFrequency")),
                VGRemoteConfig::GetDoubleValue(prefix + QStringLiteral("RevenueAmountMultiplier")),
                VGRemoteConfig::GetDoubleValue(prefix + QStringLiteral("RevenueAmountIncrementer"))};
    }

    double amount(double revenue) const { return multiplier * revenue + incrementer / 100'000; }
    // Each report stands for one ad, and names it. Whole numbers alone decide that, also for a multiplier of 1.5.
    bool isOfOneAd() const { return frequency == 1 && std::trunc(multiplier) == 1 && std::trunc(incrementer) == 0; }
};

} // namespace Vantigo::inline MMP
