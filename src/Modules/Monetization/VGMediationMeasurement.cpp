/*
 * Keeps two running totals in the preferences: the number of ads seen for each format, and the
 * revenue they brought. Each update reads the stored value, adds to it and writes it back, without
 * a copy in memory. The revenue is also passed on to VGLTVMeasurement.
 */
#include "Modules/Monetization/VGMediationMeasurement.h"

#include "Engine/Preferences.h"
#include "Modules/Monetization/VGMediationManager.h"
#include "Modules/Tools/Conversions.h"
#include "Modules/Tools/VGLTVMeasurement.h"

#include <stdexcept>

namespace Vantigo::inline Monetization {

namespace {

const QString RevenueKey = QStringLiteral("vg_ltv_ad_impression");

VGModule &mediation()
{
    return VGMediationManager::Instance();
}

} // namespace

QString VGMediationImpressionCounter::GetPlayerPrefKey(VGAdType type)
{
    // The position is the numeric value of VGAdType, so the order matters. Past the end, as for
    // the value 5, value() returns an empty text, which the callers take as not counted.
    static const QStringList keys{"count_INT", "count_RV", "count_BN", "count_MREC", "count_APPOPEN"};
    return keys.value(int(type));
}

int VGMediationImpressionCounter::GetTotalCount(VGAdType type)
{
    const QString key = GetPlayerPrefKey(type);
    return key.isEmpty() ? 0 : Preferences::instance().getInt(key);
}

void VGMediationImpressionCounter::IncrementCount(VGAdType type)
{
    const QString key = GetPlayerPrefKey(type);
    if (key.isEmpty())
        return mediation().LogWarning(QStringLiteral("Can't increment count for ad type: ") + nameOf(type));
    const int count = GetTotalCount(type) + 1;
    Preferences::instance().setInt(key, count);
    mediation().Log(
        QStringLiteral("[Measurement][ImprCounter]Incremented count for ad type: %1: %2").arg(nameOf(type)).arg(count));
}

QString VGMediationLtvTracker::GetImpressionLtv()
{
    // The default lets the first addition start from a valid number.
    return Preferences::instance().getText(RevenueKey, QStringLiteral("0"));
}

double VGMediationLtvTracker::GetImpressionLtvValue()
{
    if (const std::optional<double> value = toDouble(GetImpressionLtv()))
        return *value;
    throw std::invalid_argument("The stored revenue of the ads is no number");
}

void VGMediationLtvTracker::SaveImpressionRevenue(const VGAdInfo &ad)
{
    // If the stored text isn't a number, this throws before anything is written, and neither total
    // changes.
    Preferences::instance().setText(RevenueKey, toText(GetImpressionLtvValue() + ad.Revenue));
    VGLTVMeasurement::AddRevenue(ad.Revenue);
    mediation().Log(QStringLiteral("[Measurement][AdLtv]Impression LTV Stored, Total = ") + GetImpressionLtv());
}

} // namespace Vantigo::inline Monetization
