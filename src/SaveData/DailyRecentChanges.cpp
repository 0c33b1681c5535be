/*
 * Chooses between saving the whole daily file and saving only recent changes, and builds and
 * merges that smaller set. IsWholeFileDue reads the change marks that WholeFileSaved clears.
 * RecentChanges builds the set from LoadedData, and TakeRecentChanges lays such a set back over
 * LoadedData.
 */
#include "SaveData/DailyDataHandler.h"

// Saving a guess must not rewrite years of history: changed days are saved in a separate file until there are many.
namespace Pelmora {

bool DailyDataHandler::IsWholeFileDue() const
{
    constexpr qsizetype QuicklyWritten = 400; // days
    constexpr qsizetype MostBeside = 100;
    // Exactly 100 changed days can still go beside; the 101st makes the whole file due.
    if (m_changedAnyDay || m_changedDays.size() > MostBeside)
        return true;
    return sum(records(), [](const auto &record) { return record->DailyLevels.size(); }) < QuicklyWritten;
}

void DailyDataHandler::WholeFileSaved()
{
    m_changedAnyDay = false;
    m_changedDays.clear();
}

SavedRecords DailyDataHandler::RecentChanges() const
{
    SavedRecords recent = LoadedData;
    for (auto &[key, saved] : recent) {
        if (saved.type != &savedType<DailyData>)
            continue;
        const auto record = saved.as<DailyData>();
        // The live record is empty only while it is copied, so its days must go back before
        // anything else reads it.
        DailyLevels days = std::exchange(record->DailyLevels, {}); // avoids copying them
        saved.value = std::make_shared<DailyData>(*record);
        record->DailyLevels = std::move(days);
    }
    for (const auto &[key, date] : std::as_const(m_changedDays)) {
        if (const auto day = BaseDataHandler::read<DailyData>(key)->DailyLevels.value(date))
            recent[key].as<DailyData>()->DailyLevels.insert(date, day);
    }
    return recent;
}

void DailyDataHandler::TakeRecentChanges(const SavedRecords &recent)
{
    for (const auto &[key, saved] : recent) {
        if (saved.type == &savedType<DailyData>) {
            const auto record = saved.as<DailyData>();
            // The loaded days are taken out first and the recent ones laid over them, so history
            // that the recent set lacks survives when the record is replaced below.
            DailyLevels days = std::exchange(ensure<DailyData>(key)->DailyLevels, {});
            for (auto &[date, day] : record->DailyLevels)
                days.insert(date, std::move(day));
            record->DailyLevels = std::move(days);
        }
        LoadedData.insert(key, saved);
    }
    // Keeps the whole file due until WholeFileSaved is called.
    m_changedAnyDay = true;
}

} // namespace Pelmora
