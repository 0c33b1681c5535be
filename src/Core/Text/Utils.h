#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

#include <optional>

// The keys under which days are saved.
namespace Pelmora::Utils {

QString GetFormattedDateFromDateTime(const DateTime &date, bool hasDivider); // "20260310", with dividers "2026-03-10"
// From "20260310"; empty if the text has another format.
std::optional<DateTime> GetDateTimeFromFormattedDate(const QString &day);

} // namespace Pelmora::Utils
