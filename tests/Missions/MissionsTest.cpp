/*
 * Checks how weekly sets of missions are drawn, counted, paid and replaced, in a game that can be
 * restarted at a chosen time and in a chosen time zone. The fixture owns one manager: start()
 * builds it anew while the save stays, and initialize() then lets it create a set or keep the
 * saved one. Tests about dates set the clock before they start the game, and read the outcome from
 * the save instead of the manager. The last test needs no game and checks the calendar arithmetic
 * behind the weeks.
 */
#include "Core/Text/TimeUtilities.h"
#include "Engine/Saves.h"
#include "Engine/Texts.h"
#include "Missions/DailyMissionsManager.h"
#include "Missions/MissionClaims.h"
#include "PlayerStats/ProgressFixture.h"
#include "Shell/ChronoManager.h"
#include "Shell/WorldWatch.h"
#include "Support/KilledPlayer.h"

#include <QFile>
#include <QSet>

using namespace Pelmora;
using testing::Contains;
using testing::ElementsAre;
using testing::UnorderedElementsAre;
using Type = AchievementType;

namespace {

// Reward, progress and claim state keep their defaults; a test that needs them sets them on the
// result. Level 1 is open to a new player, whose saved level is 0.
DailyMission mission(Type type, int target, DailyMissionType kind = DailyMissionType::Normal,
                     DailyMissionCategory category = DailyMissionCategory::Default, int level = 1)
{
    DailyMission result;
    result.requiredAchievement = {type, {target}};
    result.DailyMissionType = kind;
    result.DailyMissionCategory = category;
    result.MinimumLevelToUnlock = level;
    return result;
}

class Missions : public ProgressFixture
{
protected:
    void SetUp() override
    {
        // The base comes first because start() already uses its game and its clock.
        ProgressFixture::SetUp();
        start();
    }
    void TearDown() override
    {
        // The manager goes before the base is torn down, the reverse of SetUp(). The two hooks
        // outlive the fixture, so lambdas left in them would change what later tests draw.
        manager.reset();
        EventGameLocks::IsSeltraneLocked = {};
        EventGameLocks::SeltraneHasRoom = {};
        ProgressFixture::TearDown();
    }
    void start() // starts the game and opens its menu
    {
        // The old manager is destroyed before the new one exists, so two of them never answer the
        // same report. Its connection to shown ends with it.
        manager.reset();
        // While this is false, the new manager creates no set by itself. That leaves room to
        // prepare the save before initialize().
        game.IsInitialized = false;
        manager = std::make_unique<DailyMissionsManager>();
        wait(0.1);
        // Connected after the first frames, so values notified during start-up aren't recorded. A
        // restart doesn't clear shown.
        connect(manager.get(), &DailyMissionsManager::OnProgressNotification, this,
                [this](const DailyMission &each) { shown.append(each.CurrentValue); });
    }
    void initialize()
    {
        game.IsInitialized = true;
        wait(0.1);
    }
    static void setClock(int dayOfMarch, int hour, int minute) // in UTC
    {
        FrameLoop::instance().useManualTime(DateTime(2026, 3, dayOfMarch, hour, minute));
    }
    // Read from the save, in the order of the set, and empty as long as no set exists.
    QList<Type> kinds()
    {
        QList<Type> result;
        for (const DailyMission &each : saved().GetActiveDailyMissions())
            result.append(each.requiredAchievement.AchievementType);
        return result;
    }
    // The place counts from 0 and must lie within the active set.
    int progressOf(int place) { return saved().GetActiveDailyMissions()->at(place).CurrentValue; }

    std::unique_ptr<DailyMissionsManager> manager;
    QList<int> shown;
};

// Local time, because weeks change at the player's own midnight.
DateTime day(int year, int month, int date, int hour = 0)
{
    return DateTime(year, month, date, hour, 0, 0, DateTime::Kind::Local);
}

} // namespace

TEST_F(Missions, CountReportsUntilTheyAreDone)
{
    // Two missions share a type to show that a report goes to the first of them and isn't split or
    // counted twice.
    saved().SetActiveDailyMissions({mission(Type::CompleteXDailyWords, 10), mission(Type::CompleteXDailyWords, 20),
                                    mission(Type::PlayXMinutes, 3)});
    // At level 0 the 8 is counted but not shown. The next report of 5 makes 8 + 5 = 13, which
    // passes the target of 10 and isn't cut down to it.
    manager->OnDailyMissionCompleted(Type::CompleteXDailyWords, 8);
    EXPECT_TRUE(shown.isEmpty()) << "players of the first level see nothing of missions";
    saved().SavePlayerLevel(1);
    manager->OnDailyMissionCompleted(Type::CompleteXDailyWords, 5);
    manager->OnDailyMissionCompleted(Type::CompleteXDailyWords, 1); // completed: hides the other one of its type
    // No active mission has this type, so the report must neither change progress nor notify
    // anyone.
    manager->OnDailyMissionCompleted(Type::GetXDiamonds, 1);
    EXPECT_EQ(progressOf(0), 13);
    EXPECT_EQ(progressOf(1), 0);
    EXPECT_THAT(shown, ElementsAre(13));
}

TEST_F(Missions, BeginWithTheFirstReportFromTheSecondLevelOn)
{
    // With a single mission to choose from, the set that the first report creates is known in
    // advance.
    manager->dailyMissionsData.dailyMissions = {mission(Type::CompleteYourFirstWord, 1, DailyMissionType::FTUE)};
    manager->OnDailyMissionCompleted(Type::CompleteYourFirstWord, 1);
    EXPECT_TRUE(kinds().isEmpty());
    saved().SavePlayerLevel(1);
    EXPECT_FALSE(manager->CanEnableTutorial());
    // The game isn't initialized here, so it is the report itself that creates the set, and it
    // also counts towards the new mission: 1 of 1.
    manager->OnDailyMissionCompleted(Type::CompleteYourFirstWord, 1);
    EXPECT_EQ(progressOf(0), 1);
    EXPECT_TRUE(manager->CanEnableTutorial());
    // The list is changed in place, and the manager sees the claim at once. The tutorial needs a
    // mission that is completed but not yet claimed.
    saved().GetActiveDailyMissions()->first().IsClaimed = true;
    EXPECT_FALSE(manager->CanEnableTutorial());
}

TEST_F(Missions, ArePaidOnceWheneverTheGameIsKilled)
{
    DailyMission done = mission(Type::PlayXMinutes, 3);
    done.CurrentValue = 3;
    done.MissionReward = {MissionRewardType::HintBooster, 2};
    saved().SetActiveDailyMissions({done});
    // The claim is repeated with the game killed before a different write each time. Whatever
    // reached the save by then must hold both the reward and the claim mark, or neither.
    const int writes =
        killBeforeEachWrite([] { MissionClaims::claim(0); },
                            [](int write) {
                                finishSaves();
                                // Fresh managers load the save as the next start of the game
                                // would, so nothing still held in memory can hide a lost write.
                                SaveDataManager left;
                                startTask(&left, left.Initialize());
                                EconomyManager wallet;
                                startTask(&wallet, wallet.Initialize());
                                wait(1);
                                const auto missions = left.PlayerStatsDataHandler->GetActiveDailyMissions();
                                // value() gives a default mission if the list is empty, so a lost
                                // set shows up as a failed comparison and not as a crash.
                                EXPECT_EQ(wallet.GetBalance("HINT_REVEAL_LETTER"), missions->value(0).IsClaimed ? 2 : 0)
                                    << write;
                            });
    // With a single write there would be no moment between payment and mark, and the test would
    // prove nothing.
    EXPECT_GT(writes, 1);
}

TEST_F(Missions, AreNewOnMondays)
{
    const WorldWatch world;
    EXPECT_TRUE(kinds().isEmpty()) << "only once the game has started";
    setClock(10, 9, 0); // a Tuesday
    initialize();
    const QList<Type> first = kinds();
    EXPECT_THAT(first, Contains(Type::CompleteYourFirstWord));
    EXPECT_EQ(saved().GetTotalGeneratedWeeklyMissions(), 1);

    // Progress serves as a marker: a set that was drawn again would start at 0.
    saved().SetActiveDailyMissionProgress(first[0], 1);
    // Berlin is one hour ahead of UTC in mid-March, so this is Sunday, 23:59 there, the last
    // minute of the week.
    setClock(15, 22, 59);
    start();
    initialize();
    EXPECT_EQ(progressOf(0), 1) << "still the same week";
    setClock(15, 23, 1); // already Monday in Berlin
    // No restart here: the running manager has to notice the new week by itself.
    wait(2);
    EXPECT_EQ(saved().GetTotalGeneratedWeeklyMissions(), 2) << "in a running game, too";
    // Starting again within the same week must keep the second set, so the total stays at 2.
    start();
    initialize();
    EXPECT_EQ(saved().GetTotalGeneratedWeeklyMissions(), 2);
    EXPECT_EQ(kinds().size(), 10);
    EXPECT_THAT(kinds(), testing::Not(Contains(Type::CompleteYourFirstWord)));
}

TEST_F(Missions, HaveOneChestForEachSetWhateverTheClockSays)
{
    const WorldWatch world;
    setClock(14, 9, 0);
    initialize();
    // The 11th lies in the week of the 14th, so the first set is still there with its chest
    // unopened. The 25th and then the 18th each need a new set, although the 18th is earlier than
    // the 25th.
    for (const int date : {11, 25, 18}) { // back within the week, weeks ahead, and correct again
        setClock(date, 9, 0);
        wait(2);
        // Every mission is claimed before the chest is tried; the second try on the same date must
        // fail.
        for (int place = 0; place < MissionClaims::week().total; ++place) {
            MissionClaims::complete(place);
            MissionClaims::claim(place);
        }
        EXPECT_TRUE(MissionClaims::claimChest()) << date;
        EXPECT_FALSE(MissionClaims::claimChest()) << date;
    }
}

// The phone starts with a wrong clock and gets the right time later.
TEST_F(Missions, OfAHalfDoneWeekStayWhateverThePhonesClockSays)
{
    const WorldWatch world;
    const DateTime tuesday(2026, 3, 10, 9, 0, 0, DateTime::Kind::Utc);
    // A new ChronoManager knows nothing of a time given to the old one, so the game has just the
    // phone's clock to go by until StartClock() is called.
    const auto startWithoutTime = [&](std::unique_ptr<ChronoManager> &clock, int dayOfMarch) {
        clock.reset();
        clock = std::make_unique<ChronoManager>();
        setClock(dayOfMarch, 9, 0);
        start();
        initialize();
    };
    std::unique_ptr<ChronoManager> clock;
    startWithoutTime(clock, 25); // creates the first missions in a future week
    const QList<Type> first = kinds();
    // One claimed mission makes the set half done, and the count of 1 later shows that it wasn't
    // replaced.
    MissionClaims::complete(0);
    EXPECT_TRUE(MissionClaims::claim(0));
    for (const int day : {25, 2, 18, 10}) {
        SCOPED_TRACE(day);
        // The set must survive both the wrong date and the moment when the right time arrives.
        for (const bool isKnown : {false, true}) {
            if (isKnown)
                clock->StartClock(tuesday);
            wait(2);
            EXPECT_EQ(kinds(), first);
            EXPECT_EQ(MissionClaims::week().claimed, 1);
        }
        // From Tuesday, 10:00 in Berlin, to midnight before Monday it is 5 days and 14 hours, or
        // about 5.58 days.
        EXPECT_NEAR(MissionClaims::timeLeft().totalDays(), 5.6, 0.1);
        startWithoutTime(clock, day);
    }
    // A week later by the trusted time is the 17th, past Monday, so now the set is replaced.
    clock->StartClock(tuesday.addDays(7));
    wait(2);
    EXPECT_EQ(saved().GetTotalGeneratedWeeklyMissions(), 2);
}

// Progress on a week's missions is kept until Monday by the calendar of the player's phone.
TEST_F(Missions, StayUntilTheNextMondayOverNewYearAndOnJourneys)
{
    // The set drawn at begin must still be there at each of the stays and be replaced at ends.
    // Each pair is a time and the zone the phone is in.
    struct Flight
    {
        const char *what;
        DateTime begin; // all times are UTC
        QList<std::pair<DateTime, const char *>> stays;
        std::pair<DateTime, const char *> ends;
    };
    const auto utc = [](int year, int month, int day, int hour = 12, int minute = 0) {
        return DateTime(year, month, day, hour, minute, 0, DateTime::Kind::Utc);
    };
    const char *const home = "Europe/Berlin";
    // The zone belongs to the device and not to the fixture, so it is put back at the end.
    const QTimeZone zone = Engine::device().zone;
    // 1 January 2027 is a Friday in the week that began on 28 December. Flying west, 02:00 UTC is
    // still Sunday, 22:00, in New York, and 05:00 UTC is Monday, 01:00, there: neither the return
    // to Sunday nor the second Monday brings a new set. Flying east, 16:00 UTC on Sunday is
    // already Monday, 01:00, in Tokyo, so the set ends there.
    for (const Flight &each : {Flight{"New Year",
                                      utc(2026, 12, 29),
                                      {{utc(2027, 1, 1), home}, {utc(2027, 1, 3), home}},
                                      {utc(2027, 1, 4), home}},
                               {"west across midnight",
                                utc(2026, 6, 21, 22, 30), // half past midnight on Monday at home
                                {{utc(2026, 6, 22, 2), "America/New_York"},
                                 {utc(2026, 6, 22, 5), "America/New_York"},
                                 {utc(2026, 6, 28, 21), home}},
                                {utc(2026, 6, 28, 23), home}},
                               {"east and back",
                                utc(2026, 6, 24),
                                {{utc(2026, 6, 28, 14), "America/New_York"}},
                                {utc(2026, 6, 28, 16), "Asia/Tokyo"}}}) {
        SCOPED_TRACE(each.what);
        // Time and zone are set before the restart, so the new manager sees the new place from its
        // first frame. The result is the running total of sets, which grows by one with each new
        // set.
        const auto wakeUp = [&](const std::pair<DateTime, const char *> &place) {
            FrameLoop::instance().useManualTime(place.first);
            Engine::device().zone = QTimeZone(place.second);
            start();
            initialize();
            return saved().GetTotalGeneratedWeeklyMissions();
        };
        // Without active missions the next start draws a new set, whatever the previous flight
        // left behind.
        saved().SetActiveDailyMissions({});
        // The total carries on from flight to flight, so it is compared with this value and not
        // with a fixed number.
        const int set = wakeUp({each.begin, home});
        for (int place = 0; place < MissionClaims::week().total; ++place) {
            MissionClaims::complete(place);
            MissionClaims::claim(place);
        }
        EXPECT_TRUE(MissionClaims::claimChest());
        for (const auto &place : each.stays) {
            EXPECT_EQ(wakeUp(place), set) << place.first.toIso().toStdString();
            EXPECT_FALSE(MissionClaims::claimChest()) << "once for each set";
        }
        EXPECT_EQ(wakeUp(each.ends), set + 1);
    }
    Engine::device().zone = zone;
}

TEST_F(Missions, AskForNewLevelsOnlyWhereTheyCanBeReached)
{
    const auto isAsked = [this](int level) {
        saved().SavePlayerLevel(level);
        // A large request keeps chance out of the answer: a small one could miss the type although
        // it is allowed.
        const QList<DailyMission> drawn = manager->dailyMissionsData.GenerateRandomMission(99);
        return std::ranges::any_of(drawn, [](const DailyMission &each) {
            return each.requiredAchievement.AchievementType == Type::LevelupXTimes;
        });
    };
    EXPECT_TRUE(isAsked(0));
    EXPECT_TRUE(isAsked(10));
    EXPECT_FALSE(isAsked(60)) << "each takes weeks";
    // Levels count from 0, so with 100 entries this is level 98, and 99 is the last one.
    EXPECT_FALSE(isAsked(int(stats->playerLevelProgressData.levelProgressData.size()) - 2)) << "there is but one left";
}

TEST_F(Missions, AreDrawnFromWhatThePlayerCanPlay)
{
    using Category = DailyMissionCategory;
    // Each entry fails or passes for its own reason: a repeated type, a game that may be missing,
    // a level not yet reached, and a kind reserved for the first week.
    manager->dailyMissionsData.dailyMissions = {
        mission(Type::PlayXMinutes, 1), mission(Type::PlayXMinutes, 2),
        mission(Type::FindXWordsInSeltrane, 1, DailyMissionType::Normal, Category::Seltrane),
        mission(Type::CompleteXWordrunLevel, 1, DailyMissionType::Normal, Category::Wordrun, 3),
        mission(Type::CompleteYourFirstWord, 1, DailyMissionType::FTUE)};
    const auto draw = [this] {
        QSet<Type> kinds;
        // Ten are requested but fewer fit; the draw then returns fewer and doesn't repeat a type.
        for (const DailyMission &each : manager->dailyMissionsData.GenerateRandomMission(10)) {
            EXPECT_FALSE(kinds.contains(each.requiredAchievement.AchievementType)) << "one of a kind";
            kinds.insert(each.requiredAchievement.AchievementType);
        }
        return kinds;
    };
    EXPECT_THAT(draw(), UnorderedElementsAre(Type::PlayXMinutes));
    // Saved level 2 is the third level, which is what the Wordrun mission asks for.
    saved().SavePlayerLevel(2);
    settings["seltrane_enabled"] = "1";
    EXPECT_THAT(draw(), UnorderedElementsAre(Type::PlayXMinutes, Type::CompleteXWordrunLevel))
        << "that game is not there";
    // The setting alone isn't enough. The mission is drawn once the setting is on, the game isn't
    // locked and it has room for the task.
    EventGameLocks::IsSeltraneLocked = [] { return false; };
    EventGameLocks::SeltraneHasRoom = [](const RequiredAchievement &, TimeSpan) { return true; };
    EXPECT_THAT(draw(),
                UnorderedElementsAre(Type::PlayXMinutes, Type::CompleteXWordrunLevel, Type::FindXWordsInSeltrane));
    settings["seltrane_enabled"] = "0";
    EXPECT_EQ(draw().size(), 2);
}

TEST_F(Missions, OfTheGameFillAWeekForNewPlayers)
{
    const DailyMissionsData &data = manager->dailyMissionsData;
    EXPECT_EQ(data.GenerateRandomMission(10).size(), 10);
    QSet<Type> firstWeek;
    for (const DailyMission &each : data.GenerateFTUEMissions()) {
        EXPECT_FALSE(firstWeek.contains(each.requiredAchievement.AchievementType)) << "two would share their progress";
        firstWeek.insert(each.requiredAchievement.AchievementType);
    }
    // A reward needs a positive amount, a currency to be booked in, a title that has a text, and
    // an icon among the program's resources.
    const auto checkReward = [&](const MissionReward &reward) {
        const MissionRewardData look = data.GetMissionRewardDataByType(reward.RewardType);
        EXPECT_GT(reward.RewardAmount, 0);
        EXPECT_FALSE(missionRewardCurrency(reward.RewardType).isEmpty());
        EXPECT_FALSE(text(look.Title).isEmpty()) << look.Title.toStdString();
        EXPECT_TRUE(QFile::exists(QStringLiteral(":/assets/Icons/%1.svg").arg(look.Icon))) << look.Icon.toStdString();
    };
    for (const DailyMission &each : data.dailyMissions) {
        EXPECT_FALSE(each.IsCompleted());
        checkReward(each.MissionReward);
    }
    // An empty list would let the loop below pass without checking anything.
    ASSERT_FALSE(data.weeklyRewards.isEmpty());
    for (const WeeklyReward &chest : data.weeklyRewards) {
        for (const MissionReward &reward : chest.MissionRewards)
            checkReward(reward);
    }
}

TEST(Weeks, GoFromMondayToMonday)
{
    using namespace TimeUtilities;
    struct Case
    {
        DateTime one, other;
        bool same;
    };
    // 10 March 2026 and 11 March 2025 fall into calendar weeks of the same number, so comparing
    // numbers without the year would fail. 31 December and 1 January share a week although their
    // years differ.
    for (const Case &each : {Case{day(2026, 3, 9), day(2026, 3, 15, 23), true},
                             {day(2026, 3, 15), day(2026, 3, 16), false},
                             {day(2026, 3, 10), day(2025, 3, 11), false},
                             {day(2025, 12, 31), day(2026, 1, 1), true},
                             {day(2025, 12, 28), day(2026, 1, 1), false},
                             {day(2026, 1, 1), day(2026, 1, 4), true},
                             {day(2026, 1, 4), day(2026, 1, 5), false}}) {
        EXPECT_EQ(AreDatesInSameWeek(each.one, each.other), each.same) << each.one.toIso().toStdString();
        // The order of the two dates must not matter.
        EXPECT_EQ(AreDatesInSameWeek(each.other, each.one), each.same);
    }
    // On Monday at midnight the answer is the full 7 days, not 0.
    EXPECT_EQ(GetTimeUntilNextMonday(day(2026, 3, 9)).totalDays(), 7);
    EXPECT_EQ(GetTimeUntilNextMonday(day(2026, 3, 15, 18)).totalHours(), 6);
    // Exactly 24 hours don't count as more; 25 hours do, here with the later date given first.
    EXPECT_FALSE(IsDurationGreaterThan24Hours(day(2026, 3, 9), day(2026, 3, 10)));
    EXPECT_TRUE(IsDurationGreaterThan24Hours(day(2026, 3, 10, 1), day(2026, 3, 9)));
}
