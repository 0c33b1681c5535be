#pragma once

#include "Modules/RemoteConfig/VGRemoteConfig.h"

#include <cmath>

namespace Vantigo::inline MMP {

// How the revenue of several ads is combined into one report. All values are 0 until the remote values are known.
struct RevenueScale
{
    int frequency = 0; // number of ads per report
    double multiplier = 0;
    double incrementer = 0; // in 1/100000 dollars

    static void addDefaults(const QString &prefix)
    {
        VGRemoteConfig::AddDefaultValue(prefix + Frequency, 1);
        VGRemoteConfig::AddDefaultValue(prefix + Multiplier, 1);
        VGRemoteConfig::AddDefaultValue(prefix + Incrementer, 0);
    }
    static RevenueScale read(const QString &prefix)
    {
        return {VGRemoteConfig::GetIntValue(prefix + Frequency), VGRemoteConfig::GetDoubleValue(prefix + Multiplier),
                VGRemoteConfig::GetDoubleValue(prefix + Incrementer)};
    }

    double amount(double revenue) const { return multiplier * revenue + incrementer / 100'000; }
    // Whether each report is about a single ad, and can name it. Decimals are ignored, so a multiplier of 1.5 counts as
    // 1.
    bool isOfOneAd() const { return frequency == 1 && std::trunc(multiplier) == 1 && std::trunc(incrementer) == 0; }

private:
    inline static const QString Frequency = QStringLiteral("RevenueEventFrequency");
    inline static const QString Multiplier = QStringLiteral("RevenueAmountMultiplier");
    inline static const QString Incrementer = QStringLiteral("RevenueAmountIncrementer");
};

} // namespace Vantigo::inline MMP
