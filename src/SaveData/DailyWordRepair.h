#pragma once

#include "SaveData/DailyData.h"

namespace Pelmora {

// After the list of daily words changed, a saved day can hold a word that its date no longer has. Such a day moves to
// the latest free date of its word, changes places with the day that holds the right word, or goes. Days to come are
// left alone, and so is everything when the list is empty: then it failed to load. Answers whether any day
// changed.
bool RepairDailyWords(DailyData &record, const QStringList &words, int todayIndex);

} // namespace Pelmora
