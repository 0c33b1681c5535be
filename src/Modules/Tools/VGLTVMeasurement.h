#pragma once

#include "Modules/Base/Event.h"

#include <QString>

namespace Vantigo::inline Tools {

// The player's total ad revenue in US dollars.
class VGLTVMeasurement
{
public:
    static constexpr const char *PP_LTV = "vg_ltv";

    static Event<double> &OnNewRevenueTracked();
    static void AddRevenue(double revenue);
    static QString GetLtv();     // as saved
    static double GetLtvValue(); // 0 if the saved text isn't a number
};

} // namespace Vantigo::inline Tools
