/*
 * Keeps the points and chests of the calendar's months, separately for each language. A daily win
 * adds points to the month of the played day, while the getters and claims work on the month
 * chosen with ShowMonth(). Points and claims are kept in DailyRewardDataHandler, and the chests
 * are read from the remote config whenever they are needed, so a chest's state is computed and
 * never stored. Changes are announced with changed().
 */
#include "Calendar/DailyRewardPerMonth.h"

#include "Calendar/CalendarSettings.h"
#include "Daily/DailyWordEvents.h"
#include "Economy/EconomyManager.h"
#include "Economy/OwedBundle.h"
#include "Engine/Device.h"
#include "Engine/Saves.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "SaveData/DailyRewardDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

namespace {

constexpr OwedBundle OwedChests{"CalendarChests", Category::DailyReward};

// If the wallet refuses the reward (offline), the chest stays open and pays out later.
void give(const QList<PelResource> &rewards, const QString &box)
{
    // The callback holds its own copy of the rewards, because the caller's list, such as the local
    // one in ClaimAllReward(), may be gone when the answer arrives.
    EconomyManager::Instance()->GiveBundleWithIcon(
        {}, rewards, Category::DailyReward,
        [rewards](CurrencyRequest answer) {
            // The claim has already been saved by now, so the chest can't be claimed again;
            // handing the rewards to OwedChests keeps them from being lost.
            if (!answer)
                OwedChests.GiveAtOnce(rewards);
        },
        box);
}

} // namespace

DailyRewardPerMonth::DailyRewardPerMonth()
{
    // Takes the date from the played day and not from the shown month, since a past day may be
    // played while another month is on display.
    connect(&DailyWordEvents::instance(), &DailyWordEvents::OnDailyWin, this,
            [this](const DateTime &day, int points) { addPoints(day.year(), day.month(), points); });
}

void DailyRewardPerMonth::ShowMonth(int year, int month)
{
    m_shownYear = year;
    m_shownMonth = month;
    emit changed();
}

int DailyRewardPerMonth::year() const
{
    // Zero means that no month was chosen; the value then follows the clock, even into a new
    // month.
    return m_shownYear ? m_shownYear : localNow().year();
}

int DailyRewardPerMonth::month() const
{
    return m_shownMonth ? m_shownMonth : localNow().month();
}

MonthlyRewards DailyRewardPerMonth::rewardsOf(int year, int month)
{
    return readDailyRewardConfig(CalendarSettings::DailyRewardConfig()).GetMonthlyRewards(month, year);
}

int DailyRewardPerMonth::GetPoints() const
{
    return saved<DailyRewardDataHandler>().GetPointsByDate(year(), month(), selectedLanguage());
}

// Points are never taken away, even if the month has lost its chests.
void DailyRewardPerMonth::addPoints(int year, int month, int amount)
{
    const int points = saved<DailyRewardDataHandler>().GetPointsByDate(year, month, selectedLanguage());
    // The highest chest of the month is the upper limit for its points.
    const int most = rewardsOf(year, month).GetMaxPoints();
    // Holds the full amount, even if the limit lets fewer points count.
    pointsAdded = amount;
    // With 8 points, 5 more and a limit of 10, min gives 10 and so does max. If the chests are
    // gone and the limit is 0, min gives 0 and max keeps the 8.
    saved<DailyRewardDataHandler>().SetPointsByDate(year, month, selectedLanguage(),
                                                    std::max(points, std::min(points + amount, most)));
    emit changed();
}

DailyRewardPerMonth::RewardState DailyRewardPerMonth::GetRewardState(const DailyReward &reward) const
{
    // Checked before the claim, so a claimed chest shows as locked if the config later asks for
    // more points than the month has.
    if (GetPoints() < reward.RequiredPoints)
        return RewardState::Locked;
    return saved<DailyRewardDataHandler>().IsRewardClaimed(year(), month(), selectedLanguage(), GetRewardId(reward))
               ? RewardState::Claimed
               : RewardState::Available;
}

bool DailyRewardPerMonth::RewardAvailable() const
{
    const QList<DailyReward> all = rewards().DailyRewards;
    return std::any_of(all.begin(), all.end(),
                       [this](const DailyReward &reward) { return GetRewardState(reward) == RewardState::Available; });
}

// Goes through the saved months of the selected language, whichever month is shown. A month
// without a saved record isn't listed.
QList<DateTime> DailyRewardPerMonth::MonthsWithRewards()
{
    const DailyRewardConfig config = readDailyRewardConfig(CalendarSettings::DailyRewardConfig());
    QList<DateTime> months;
    for (const MonthlyDailyReward &month : saved<DailyRewardDataHandler>().GetMonths(selectedLanguage())) {
        const DateTime firstDay(month.currentYear, month.currentMonth, 1);
        if (firstDay > today())
            continue; // the clock was ahead: it can't be opened yet
        const QList<DailyReward> chests = config.GetMonthlyRewards(month.currentMonth, month.currentYear).DailyRewards;
        // The same condition as Available in GetRewardState(), which can't be used here because it
        // looks at the shown month.
        if (std::any_of(chests.begin(), chests.end(), [&](const DailyReward &chest) {
                return month.points >= chest.RequiredPoints &&
                       !month.claimedRewards.contains(
                           MonthlyRewards::GetRewardId(chest, month.currentMonth, month.currentYear));
            }))
            months.append(firstDay);
    }
    return months;
}

// Doesn't check the state or pay anything; callers do both, within one SaveAsOne.
void DailyRewardPerMonth::saveClaim(const DailyReward &reward)
{
    const QString id = GetRewardId(reward);
    saved<DailyRewardDataHandler>().SetClaimedRewardByDate(year(), month(), selectedLanguage(), id);
    Vantigo::VGAnalytics::NewDesignEvent(QStringLiteral("DailyMode:PrizeProgression:%1Claimed").arg(id), 1);
}

void DailyRewardPerMonth::ClaimReward(const DailyReward &reward)
{
    // A second tap on the same chest ends here, because the first one has already saved the claim.
    if (GetRewardState(reward) != RewardState::Available)
        return;
    {
        // The block puts claim, counter and payment under this one object and closes before
        // changed() is emitted.
        const SaveAsOne together;
        saveClaim(reward);
        saved<DailyRewardDataHandler>().SetClaimedChest(selectedLanguage(), 1);
        give(reward.rewards, reward.iconName);
    }
    emit changed();
}

// Gives all rewards in one grant.
void DailyRewardPerMonth::ClaimAllReward()
{
    QList<PelResource> bundle;
    QString icon;
    {
        const SaveAsOne together;
        for (const DailyReward &reward : rewards().DailyRewards) {
            const RewardState state = GetRewardState(reward);
            // The last chest that isn't locked provides the icon, even if it was claimed before.
            // With chests at 10, 20 and 30 points and 25 points reached, it is the one at 20.
            if (state != RewardState::Locked)
                icon = reward.iconName;
            if (state == RewardState::Available) {
                bundle += reward.rewards;
                saveClaim(reward);
                saved<DailyRewardDataHandler>().SetClaimedChest(selectedLanguage(), 1);
            }
        }
        // Without an available chest nothing is granted, though changed() is still emitted.
        if (!bundle.isEmpty())
            give(bundle, icon);
    }
    emit changed();
}

} // namespace Pelmora
