/*
 * Keeps a running revenue total as text in the preferences. AddRevenue reads the old total, adds
 * the new amount, writes the sum back and then raises the event.
 */
#include "Modules/Tools/VGLTVMeasurement.h"

#include "Engine/Log.h"
#include "Engine/Preferences.h"
#include "Modules/Base/VGSingleton.h"
#include "Modules/Tools/Conversions.h"

namespace Vantigo::inline Tools {

namespace {

struct Revenue : VGSingleton<Revenue>
{
    Event<double> tracked;
};

} // namespace

Event<double> &VGLTVMeasurement::OnNewRevenueTracked()
{
    return Revenue::Instance().tracked;
}

void VGLTVMeasurement::AddRevenue(double revenue)
{
    // Unreadable saved text counts as 0, so the total restarts with this amount.
    const double previous = GetLtvValue();
    const QString total = toText(previous + revenue);
    Preferences::instance().setText(QLatin1String(PP_LTV), total);
    logInfo(QStringLiteral("LTV Stored: - Last Stored LTV: %1- Current Revenue tracked: %2- New LTV stored: %3")
                .arg(toText(previous), toText(revenue), total));
    // Listeners get the single amount, not the total, which has already been stored.
    OnNewRevenueTracked().raise(revenue);
}

QString VGLTVMeasurement::GetLtv()
{
    return Preferences::instance().getText(QLatin1String(PP_LTV), QStringLiteral("0"));
}

double VGLTVMeasurement::GetLtvValue()
{
    return toDouble(GetLtv()).value_or(0);
}

} // namespace Vantigo::inline Tools
