#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

#include <optional>

// The keys under which days are saved.
namespace Pelmora::Utils {

QString GetFormattedDateFromDateTime(const DateTime &date, bool hasDivider); // "20260310", with dividers "2026-03-10"
std::optional<DateTime> GetDateTimeFromFormattedDate(const QString &day);    // from "20260310"; empty for anything else

} // namespace Pelmora::Utils
