#pragma once

#include "Engine/Device.h"
#include "SaveData/Base/BaseDataHandler.h"

namespace Pelmora {

// One month of the daily calendar.
struct MonthlyDailyReward
{
    int currentYear = localNow().year();
    int currentMonth = localNow().month();
    int points = 0;
    QStringList claimedRewards = {};
    OrderedMap<int, QList<int>> unlockedDays = {}; // by word length
    FIELDS(currentYear, currentMonth, points, claimedRewards, unlockedDays)
};

struct DailyRewardData
{
    QList<MonthlyDailyReward> monthlyRewards;
    int claimedChestsCount = 0;
    FIELDS(monthlyRewards, claimedChestsCount)

    void AddMonthlyDailyReward(const MonthlyDailyReward &entry) { monthlyRewards.append(entry); }
};

// Points, rewards and unlocked days of the daily calendar, for each language.
class DailyRewardDataHandler : public BaseDataHandler
{
public:
    explicit DailyRewardDataHandler(const DataSource &source);

    static QString GetDailyRewardDataKey(const QString &language);

    QList<MonthlyDailyReward> GetMonths(const QString &language) const; // only months that have an entry
    int GetPointsByDate(int year, int month, const QString &language) const;
    void SetPointsByDate(int year, int month, const QString &language, int points);
    bool IsRewardClaimed(int year, int month, const QString &language, const QString &rewardId) const;
    void SetClaimedRewardByDate(int year, int month, const QString &language, const QString &rewardId);
    // The order of the arguments differs: one takes the language first, the other the length.
    bool IsUnlockedDayByDate(int year, int month, int day, const QString &language, int length) const;
    void UnlockDayByDate(int year, int month, int day, int length, const QString &language);
    int GetClaimedChestCount() const;                              // in all languages
    void SetClaimedChest(const QString &language, int chestCount); // adds to the count

private:
    MonthlyDailyReward readMonth(int year, int month, const QString &language) const;
    static MonthlyDailyReward &ensureMonth(DailyRewardData &data, int year, int month);
};

} // namespace Pelmora
