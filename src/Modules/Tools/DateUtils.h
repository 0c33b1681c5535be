#pragma once

#include "Engine/DateTime.h"
#include "Modules/Base/Event.h"

#include <QString>

namespace Vantigo::inline Tools {

// Dates as they are stored and sent: "03/15/2024 14:05:09", in the device's time.
class DateUtils
{
public:
    static QString ToInvariant(const DateTime &date);
    static DateTime ConvertInvariant(const QString &text); // else as ConvertSimple()
    static DateTime ConvertSimple(const QString &text);    // as the device's language writes it; else now
};

} // namespace Vantigo::inline Tools
