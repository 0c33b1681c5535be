#pragma once

#include "Core/PelResource.h"

#include <QList>
#include <QString>

namespace Pelmora {

// A chest of the calendar, which opens once its month has enough points.
struct DailyReward
{
    QString iconName;
    QString iconName_Open;
    QList<PelResource> rewards;
    int RequiredPoints = 0;
    FIELDS(iconName, iconName_Open, rewards, RequiredPoints)
};

struct MonthlyRewards
{
    int Month = 0;
    int Year = 0;
    QList<DailyReward> DailyRewards;
    FIELDS(Month, Year, DailyRewards)

    int GetMaxPoints() const; // 0 without chests
    // The key under which a claim is saved. It has the month that the player sees, because one record may serve many
    // months.
    static QString GetRewardId(const DailyReward &reward, int month, int year);
};

struct DailyRewardConfig
{
    QList<MonthlyRewards> ListOfMonthlyRewards;
    FIELDS(ListOfMonthlyRewards)

    // Months without a record have the chests of the first one. Without any records there are no chests.
    MonthlyRewards GetMonthlyRewards(int month, int year) const;
};

DailyRewardConfig readDailyRewardConfig(const QString &serializedConfig); // the built-in one if it is unusable

} // namespace Pelmora
