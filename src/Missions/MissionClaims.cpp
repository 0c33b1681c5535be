/*
 * Completes and claims missions and the weekly chest, and decides when a week ends. Claims check
 * the saved state, offer the reward to the wallet, and mark it as claimed only if the wallet
 * accepts; then they emit OnMissionClaimed. The calendar functions compare the saved creation date
 * with the current local day, based on the server's time once it is known. That date also tells
 * whether the chest has been claimed, so both halves depend on it.
 */
#include "Missions/MissionClaims.h"

#include "Core/Text/TimeUtilities.h"
#include "Economy/GiveOrRefuse.h"
#include "Engine/Device.h"
#include "Engine/Saves.h"
#include "Missions/DailyMissionsManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/ChronoManager.h"

namespace Pelmora::MissionClaims {

namespace {

QList<DailyMission> missions()
{
    return saved<PlayerStatsDataHandler>().GetActiveDailyMissions();
}

bool isClaimable(const DailyMission &mission)
{
    return mission.IsCompleted() && !mission.IsClaimed;
}

PelResource resourceOf(const MissionReward &reward)
{
    return {missionRewardCurrency(reward.RewardType), reward.RewardAmount};
}

QList<PelResource> chest()
{
    QList<PelResource> bundle;
    // GetWeeklyReward() draws anew at each call, so the whole chest has to come from this single
    // call.
    for (const MissionReward &reward : DailyMissionsManager::Instance()->GetWeeklyReward().MissionRewards)
        bundle.append(resourceOf(reward));
    return bundle;
}

template<typename Change>
void change(int place, Change change)
{
    // Changes a copy of the list and saves it as a whole. The place must be a valid index, as it
    // isn't checked here.
    QList<DailyMission> all = missions();
    change(all[place]);
    saved<PlayerStatsDataHandler>().SetActiveDailyMissions(all);
}

} // namespace

void complete(int place)
{
    if (place >= missions().size() || missions()[place].IsCompleted())
        return;
    change(place,
           [](DailyMission &mission) { mission.CurrentValue = mission.requiredAchievement.Objectives.value(0); });
}

// Giving the reward may itself advance a mission, so the list is read again afterwards.
bool claim(int place)
{
    const DailyMission mission = missions().value(place);
    if (!isClaimable(mission))
        return false;
    {
        // Groups the reward with the mark that it was claimed, as one without the other would lose
        // the reward or allow a second one.
        const SaveAsOne together;
        const QList<PelResource> bundle = {resourceOf(mission.MissionReward)};
        if (!giveOrRefuse([&](const auto &answer) {
                EconomyManager::Instance()->GiveRevisedBundle(bundle, Category::WeeklyMissions, answer);
            }))
            return false;
        change(place, [](DailyMission &claimed) { claimed.IsClaimed = true; });
        // Counts from the save, so it has to follow the change above to include this mission.
        if (week().isComplete())
            saved<PlayerStatsDataHandler>().SaveLastWeeklyMissionsCompleteTime(localNow());
    }
    // Sent after the group of saves has ended, so that listeners find the mission claimed.
    emit DailyMissionsManager::Instance()->OnMissionClaimed();
    return true;
}

bool hasClaimable()
{
    const QList<DailyMission> all = missions();
    return std::any_of(all.begin(), all.end(), isClaimable);
}

// The chest counts as claimed if its claim time isn't before the creation of the missions. A new
// set clears that time, which closes the chest's old claim. claimChest() never saves a time before
// the creation date, as the comparison would then fail.
Week week()
{
    const QList<DailyMission> all = missions();
    const auto isClaimed = [](const DailyMission &mission) { return mission.IsClaimed; };
    return {int(std::count_if(all.begin(), all.end(), isClaimed)), int(all.size()),
            saved<PlayerStatsDataHandler>().GetLastWeeklyRewardClaimTime() >=
                saved<PlayerStatsDataHandler>().GetLastMissionResetDate()};
}

double Week::progress() const
{
    constexpr int UsualMissions = 10;
    // Claimed missions alone fill less than 0.9 of the bar; the rest comes with the last one. With
    // 10 missions, 5 claimed give 0.45 and 9 give 0.81, then 10 give 1. With fewer than 10 the
    // last step is larger.
    return isComplete() ? 1 : 0.9 * claimed / std::max(UsualMissions, total);
}

int Week::daysDone() const
{
    // 1 and 2 claimed missions give 1 mark, 3 give 2, and 9 or 10 give 5. Larger sets stay at 5.
    return std::min((claimed + 1) / 2, Days);
}

bool claimChest()
{
    if (!week().isChestOpen())
        return false;
    const QList<PelResource> bundle = chest();
    {
        const SaveAsOne together;
        if (!giveOrRefuse([&](const auto &answer) {
                EconomyManager::Instance()->GiveRevisedBundle({QStringLiteral("GIFT_BOX_BLUE")}, bundle,
                                                              Category::WeeklyMissions, answer);
            }))
            return false;
        // The clock may have been ahead at the start of the week.
        saved<PlayerStatsDataHandler>().SaveLastWeeklyRewardClaimTime(
            std::max(calendarNow(), saved<PlayerStatsDataHandler>().GetLastMissionResetDate()));
    }
    emit DailyMissionsManager::Instance()->OnMissionClaimed();
    return true;
}

static DateTime serverOrPhoneNow() // UTC
{
    const ChronoManager *clock = ChronoManager::Instance();
    return clock && clock->IsStarted() ? clock->ServerTime() : utcNow();
}

bool isDayKnown()
{
    const ChronoManager *clock = ChronoManager::Instance();
    // Without a ChronoManager there is no server time to wait for, so the phone's day is accepted.
    return !clock || clock->IsStarted();
}

DateTime calendarNow()
{
    return serverOrPhoneNow().toLocal().withKind(DateTime::Kind::None);
}

static constexpr double LongestJourney = 2; // days that the calendar can go back when the player travels

// Waits for the server's time, as the phone's clock can't correct itself. If today is the 10th, a
// creation date of the 12th is kept as a possible journey, and one of the 13th becomes today.
void correctDay()
{
    const ChronoManager *clock = ChronoManager::Instance();
    PlayerStatsDataHandler &saves = saved<PlayerStatsDataHandler>();
    if (clock && clock->IsStarted() &&
        saves.GetLastMissionResetDate().date() > calendarNow().date().addDays(LongestJourney))
        saves.SaveMissionResetDate(calendarNow());
}

bool isWeekOver()
{
    const DateTime drawn = saved<PlayerStatsDataHandler>().GetLastMissionResetDate();
    const DateTime monday = TimeUtilities::GetMonday(drawn);
    const DateTime now = calendarNow().date();
    const DateTime thisMonday = TimeUtilities::GetMonday(now);
    const bool wasClockAhead = drawn.date() > now.addDays(LongestJourney);
    // A later Monday alone doesn't end the week. Missions made on Monday the 8th go on when a
    // flight west sets the calendar to Sunday the 7th, but missions dated the 20th are over if
    // today is the 10th.
    return monday < thisMonday || (monday > thisMonday && wasClockAhead);
}

TimeSpan timeLeft()
{
    const DateTime day = isWeekOver() ? calendarNow() : saved<PlayerStatsDataHandler>().GetLastMissionResetDate();
    // Missions made on Wednesday the 10th end on Monday the 8th + 7 = the 15th. This is a local
    // day, while the current time is in UTC, hence instant() below.
    const DateTime end = TimeUtilities::GetMonday(day).addDays(7).withKind(DateTime::Kind::None);
    return TimeSpan(end.instant() - serverOrPhoneNow().ticks());
}

} // namespace Pelmora::MissionClaims
