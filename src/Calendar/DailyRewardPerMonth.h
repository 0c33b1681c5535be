#pragma once

#include "Calendar/DailyRewardConfig.h"
#include "Engine/DateTime.h"
#include "Engine/Service.h"

#include <QObject>

namespace Pelmora {

// The points that daily wins bring, and the chests that they open. A win counts for the month of its word. Everything
// else is about the month last shown by the calendar, or the current one if it wasn't opened yet.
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
    int pointsAdded = 0; // by the last win, even beyond the month's maximum
    int GetPoints() const;
    int GetMaxPoints() const { return rewards().GetMaxPoints(); }

    MonthlyRewards rewards() const { return rewardsOf(year(), month()); }
    QString GetRewardId(const DailyReward &reward) const
    {
        return MonthlyRewards::GetRewardId(reward, month(), year());
    }
    RewardState GetRewardState(const DailyReward &reward) const;
    bool RewardAvailable() const;               // a chest can be claimed
    static QList<DateTime> MonthsWithRewards(); // as the first day of each month
    // A claim is final. If the wallet refuses the reward, it is given later.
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
