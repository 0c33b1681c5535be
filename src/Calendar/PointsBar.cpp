#include "Calendar/PointsBar.h"

#include "Engine/Preferences.h"
#include "Modules/Analytics/VGAnalytics.h"

namespace Pelmora {

using RewardState = DailyRewardPerMonth::RewardState;

void PointsBar::created()
{
    View::created();
    connect(DailyRewardPerMonth::Instance(), &DailyRewardPerMonth::changed, this, &PointsBar::changed);
}

QVariantList PointsBar::chests()
{
    const DailyRewardPerMonth &month = *DailyRewardPerMonth::Instance();
    QVariantList chests;
    for (const DailyReward &reward : month.rewards().DailyRewards) {
        const RewardState state = month.GetRewardState(reward);
        chests.append(QVariantMap{{"points", reward.RequiredPoints},
                                  {"icon", state == RewardState::Claimed ? reward.iconName_Open : reward.iconName},
                                  {"available", state == RewardState::Available},
                                  {"claimed", state == RewardState::Claimed}});
    }
    return chests;
}

void PointsBar::claim(int index)
{
    const QList<DailyReward> rewards = DailyRewardPerMonth::Instance()->rewards().DailyRewards;
    if (index < rewards.size())
        DailyRewardPerMonth::Instance()->ClaimReward(rewards[index]);
}

void PointsBar::GainPoints(int day)
{
    m_gaining.stop();
    m_filling.kill();
    m_gaining = startTask(this, GainPointRoutine(day));
}

Task<> PointsBar::GainPointRoutine(int day)
{
    const DailyRewardPerMonth &month = *DailyRewardPerMonth::Instance();
    const QString key = QStringLiteral("Y_%1M_%2D_%3Diff_OldPoints").arg(month.year()).arg(month.month()).arg(day);
    const int points = month.GetPoints();
    m_points = std::min(Preferences::instance().getInt(key), points);
    emit pointsChanged();
    if (int(m_points) == points)
        co_return;
    Preferences::instance().setInt(key, points);

    co_await seconds(0.3); // until the calendar has opened
    const QList<DailyReward> rewards = month.rewards().DailyRewards;
    for (int i = 0; i < rewards.size(); ++i) {
        if (month.GetRewardState(rewards[i]) != RewardState::Available)
            continue;
        if (rewards[i].RequiredPoints > m_points)
            co_await finished(fillTo(rewards[i].RequiredPoints));
        emit chestOpened(i);
        Vantigo::VGAnalytics::NewDesignEvent(
            QStringLiteral("DailyMode:PrizeProgression:%1Available").arg(month.GetRewardId(rewards[i])), 1);
    }
    co_await finished(fillTo(points));
}

Tween PointsBar::fillTo(int points)
{
    const double share = std::abs(points - m_points) / std::max(1, maxPoints());
    m_filling = tweenValue(this, m_points, points, std::max(0.2, share), [this](double value) {
        m_points = value;
        emit pointsChanged();
    });
    return m_filling;
}

} // namespace Pelmora
