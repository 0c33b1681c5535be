/*
 * Keeps the points, claimed rewards, unlocked days and chest count of the daily calendar in one
 * saved record per language. Getters go through read and, for a single month, readMonth, which
 * adds no entry. Setters go through edit, and those that change a month use ensureMonth, which
 * adds the entry when it is first needed.
 */
#include "SaveData/DailyRewardDataHandler.h"

#include "Core/Text/DebugUtils.h"
#include "SaveData/Base/Statistics.h"

namespace Pelmora {

using DebugUtils::Log;

namespace {
const QString DailyRewardKeyPrefix = QStringLiteral("DailyReward_data_");
}

DailyRewardDataHandler::DailyRewardDataHandler(const DataSource &source)
{
    Log(QStringLiteral("Setting up handler keys for DailyRewardDataHandler"));
    Initialize(source, keptPerLanguage<DailyRewardData>(DailyRewardKeyPrefix));
}

QString DailyRewardDataHandler::GetDailyRewardDataKey(const QString &language)
{
    return languageKey(DailyRewardKeyPrefix, language);
}

// Returns a copy. For a month with no entry the result has 0 points and empty lists, but its year
// and month are the defaults of the struct, not the ones asked for.
MonthlyDailyReward DailyRewardDataHandler::readMonth(int year, int month, const QString &language) const
{
    const auto data = read<DailyRewardData>(GetDailyRewardDataKey(language));
    for (const MonthlyDailyReward &entry : data->monthlyRewards) {
        if (entry.currentYear == year && entry.currentMonth == month)
            return entry;
    }
    return {};
}

// The reference points into data.monthlyRewards, so finish with it before another month is
// appended. At most one entry is added per call, and only after the search has failed.
MonthlyDailyReward &DailyRewardDataHandler::ensureMonth(DailyRewardData &data, int year, int month)
{
    for (MonthlyDailyReward &entry : data.monthlyRewards) {
        if (entry.currentYear == year && entry.currentMonth == month)
            return entry;
    }
    data.AddMonthlyDailyReward({.currentYear = year, .currentMonth = month});
    return data.monthlyRewards.last();
}

QList<MonthlyDailyReward> DailyRewardDataHandler::GetMonths(const QString &language) const
{
    return read<DailyRewardData>(GetDailyRewardDataKey(language))->monthlyRewards;
}

int DailyRewardDataHandler::GetPointsByDate(int year, int month, const QString &language) const
{
    return readMonth(year, month, language).points;
}

void DailyRewardDataHandler::SetPointsByDate(int year, int month, const QString &language, int points)
{
    const auto data = edit<DailyRewardData>(GetDailyRewardDataKey(language));
    ensureMonth(*data, year, month).points = points;
}

bool DailyRewardDataHandler::IsRewardClaimed(int year, int month, const QString &language,
                                             const QString &rewardId) const
{
    return readMonth(year, month, language).claimedRewards.contains(rewardId);
}

void DailyRewardDataHandler::SetClaimedRewardByDate(int year, int month, const QString &language,
                                                    const QString &rewardId)
{
    const auto data = edit<DailyRewardData>(GetDailyRewardDataKey(language));
    // A repeated id is appended again; IsRewardClaimed gives the same answer either way.
    ensureMonth(*data, year, month).claimedRewards.append(rewardId);
}

bool DailyRewardDataHandler::IsUnlockedDayByDate(int year, int month, int day, const QString &language,
                                                 int length) const
{
    // A length with nothing unlocked yields an empty list, so the day counts as locked.
    return readMonth(year, month, language).unlockedDays.value(length).contains(day);
}

void DailyRewardDataHandler::UnlockDayByDate(int year, int month, int day, int length, const QString &language)
{
    const auto data = edit<DailyRewardData>(GetDailyRewardDataKey(language));
    // Indexing creates an empty list the first time a length is used in this month.
    QList<int> &days = ensureMonth(*data, year, month).unlockedDays[length];
    // Unlocking the same day twice leaves a single entry.
    if (!days.contains(day))
        days.append(day);
    Log(QStringLiteral("Unlocking day %1 for difficulty %2 in %3").arg(day).arg(length).arg(language));
}

int DailyRewardDataHandler::GetClaimedChestCount() const
{
    return sum(languageNames(), [this](const QString &language) {
        return read<DailyRewardData>(GetDailyRewardDataKey(language))->claimedChestsCount;
    });
}

void DailyRewardDataHandler::SetClaimedChest(const QString &language, int chestCount)
{
    // With 2 chests stored, passing 3 leaves 5, so pass the newly claimed chests and not the new
    // total.
    addTo(edit<DailyRewardData>(GetDailyRewardDataKey(language))->claimedChestsCount, chestCount);
}

} // namespace Pelmora
