#pragma once

#include "SaveData/DailyData.h"

namespace Pelmora {

// After the list of daily words has changed, a saved day may hold a word that no longer belongs to its date. Such a day
// moves to the latest free date of its word, swaps places with the day that holds the right word, or is removed. Future
// days are left alone. An empty list means that it failed to load, and changes nothing. Returns whether any day
// changed.
bool RepairDailyWords(DailyData &record, const QStringList &words, int todayIndex);

} // namespace Pelmora
