#pragma once

#include "Calendar/DailyRewardConfig.h"
#include "Engine/DateTime.h"
#include "Engine/Service.h"

#include <QObject>

namespace Pelmora {

// The points that daily wins bring, and the chests that open with them. A win counts for the month of its word; the
// rest is about the month that the calendar showed last, or this one before it was opened.
class DailyRewardPerMonth : public QObject, public Service<DailyRewardPerMonth>
{
    Q_OBJECT

public:
    enum class RewardState { Available, Claimed, Locked };

    DailyRewardPerMonth();

    void ShowMonth(int year, int month);
    int year() const;
    int month() const;

    void AddPoints(int amount) { addPoints(year(), month(), amount); }
    int pointsAdded = 0; // by the last win, also beyond the most that a month can have
    int GetPoints() const;
    int GetMaxPoints() const { return rewards().GetMaxPoints(); }

    MonthlyRewards rewards() const { return rewardsOf(year(), month()); }
    QString GetRewardId(const DailyReward &reward) const
    {
        return MonthlyRewards::GetRewardId(reward, month(), year());
    }
    RewardState GetRewardState(const DailyReward &reward) const;
    bool RewardAvailable() const;               // some chest waits to be claimed
    static QList<DateTime> MonthsWithRewards(); // the same in every month, by its first day
    // A claim stays, whatever the wallet answers; what it refused is given later.
    void ClaimReward(const DailyReward &reward);
    void ClaimAllReward();

signals:
    void changed();

private:
    static MonthlyRewards rewardsOf(int year, int month);
    void addPoints(int year, int month, int amount);
    void saveClaim(const DailyReward &reward);

    int m_shownYear = 0;
    int m_shownMonth = 0;
};

} // namespace Pelmora
