#pragma once

#include "Modules/Base/Event.h"

#include <QString>

namespace Vantigo::inline Tools {

// What the player's ads have brought in all, in US dollars.
class VGLTVMeasurement
{
public:
    static constexpr const char *PP_LTV = "vg_ltv";

    static Event<double> &OnNewRevenueTracked();
    static void AddRevenue(double revenue);
    static QString GetLtv();     // as it is stored
    static double GetLtvValue(); // 0 when what is stored is no number
};

} // namespace Vantigo::inline Tools
