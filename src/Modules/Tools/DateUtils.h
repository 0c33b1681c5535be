#pragma once

#include "Engine/DateTime.h"
#include "Modules/Base/Event.h"

#include <QString>

namespace Vantigo::inline Tools {

// Converts dates for saving and sending: "03/15/2024 14:05:09", in the device's time zone.
class DateUtils
{
public:
    static QString ToInvariant(const DateTime &date);
    static DateTime ConvertInvariant(const QString &text); // falls back to ConvertSimple()
    static DateTime ConvertSimple(const QString &text);    // in the format of the device's language; falls back to now
};

} // namespace Vantigo::inline Tools
