/*
 * Moves the game's clock to dates long after the scheduled events and checks that events, shop and
 * missions still work and start over cleanly. A test begins with beginAt, which prepares an
 * advanced player, and then either restarts the game at another date or lets it sleep with the
 * game open. Some tests play through the screens, while others finish levels directly in the
 * managers where only the resulting state matters. The clock is shared by the whole process, so
 * the fixture sets it back at the end.
 */
#include "Journey/EventMoves.h"
#include "Journey/Journey.h"
#include "Journey/OldHand.h"
#include "Journey/ShownPages.h"

#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Missions/DailyMissionsManager.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/FreeCarouselDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/TrelluneDataHandler.h"
#include "Seltrane/LandingPage/LandingPageController.h"
#include "Seltrane/SeltraneManager.h"
#include "Shell/GameManager.h"
#include "Trellune/TrelluneManager.h"

#include <gmock/gmock.h>

using namespace Pelmora;

namespace {

DateTime at(int year, int month, int day, int hour = 12, int minute = 0)
{
    return DateTime(year, month, day, hour, minute, 0, DateTime::Kind::Utc);
}

// The game long after its last scheduled event.
class YearsAhead : public Journey
{
protected:
    // Runs before the base class is taken down, so the clock is back at the time the fixture was
    // made when the rest is cleaned up.
    ~YearsAhead() override { FrameLoop::instance().useManualTime(m_began); }

    static Trellune::TrelluneManager &tower() { return *Trellune::TrelluneManager::Instance(); }
    static Seltrane::SeltraneManager &letterBoard() { return *Seltrane::SeltraneManager::Instance(); }
    static int balance(const QString &currency) { return EconomyManager::Instance()->GetBalance(currency); }

    void beginAt(const DateTime &time)
    {
        FrameLoop::instance().useManualTime(time);
        startInMenu("English");
        // The save is changed in a running game, so comeBackAt restarts it once more to bring
        // everything up from the new data.
        becomeOldHand(12);
        saved<BattlePassDataHandler>().SetIsTutorialShown(true);
        comeBackAt(time);
    }
    // The clock moves only while the game is stopped, so the new start finds the new date as after
    // a long absence.
    void comeBackAt(const DateTime &time)
    {
        stop();
        FrameLoop::instance().useManualTime(time);
        start();
        closePopups();
    }
    // Unlike comeBackAt, this keeps all managers alive: the clock jumps between the pause and the
    // resume signal, and the running game has to notice by itself that an event has ended.
    static void sleepUntil(const DateTime &time) // the game stays open
    {
        emit FrameLoop::instance().paused();
        FrameLoop::instance().useManualTime(time);
        emit FrameLoop::instance().resumed();
        Player::wait(3);
    }
    void closePopups()
    {
        // Ends after two looks in a row that find the menu, 1.5 seconds apart, because another
        // popup may follow a closed one. Menu, popup, menu, menu counts 1, 0, 1, 2 and then stops.
        // After 20 tries it gives up, and the assertion below decides.
        for (int calm = 0, tries = 0; calm < 2 && tries < 20; ++tries) {
            collect();
            calm = isInMenu() ? calm + 1 : 0;
            if (calm == 0)
                Player::pressKey(Qt::Key_Back);
            Player::wait(1.5);
        }
        ASSERT_TRUE(isInMenu());
    }
    // Takes prizes that are on offer. Closing popups does this before pressing Back, so a reward
    // screen is answered with its own button.
    void collect()
    {
        for (const char *button : {"collectResult", "Collect"}) {
            if (sees(button))
                tap(button);
        }
    }
    void enter(const QString &button)
    {
        tap(button);
        Player::wait(5);
    }
    void leaveResult(const QString &button)
    {
        // The button may be hidden or disabled until the prizes are taken, so each round of
        // waiting collects first.
        waitFor([&] {
            collect();
            return sees(button) && find(button)->isEnabled();
        });
        Player::wait(1);
        enter(button);
    }

    // --- From the game's page and back to it ---
    void playCrossword()
    {
        enter("trellunePlay");
        swapCrosswordLetters();
        Player::wait(1);
        leaveResult("levelGoOn");
    }
    void playLetterBoard()
    {
        using namespace Seltrane;
        const auto *page = Scenes::instance().find<LandingPage::LandingPageController>();
        ASSERT_TRUE(page);
        Player::tap(page->boardController->GetButtonTiles()[0]); // buys the tile
        Player::wait(1.5);
        // The first tap only paid for the tile; this one opens its level.
        Player::tap(page->boardController->GetButtonTiles()[0]);
        Player::wait(6);
        traceBoardWords();
        Player::wait(0.2);
        leaveResult("continue");
        Player::wait(3);
    }

    // --- Without the screens ---
    static void finishLetterBoard(int levels)
    {
        // Counting starts at the levels already completed, so the number is a total and not an
        // addition: 9 followed by 12 finishes three more levels. Each level is reported as
        // finished and then saved as progress, without a board on the screen.
        for (int level = int(letterBoard().GetCompletedLevels().size()); level < levels; ++level) {
            letterBoard().LevelFinished("ABCD", 1, 1, 0);
            letterBoard().SaveProgress(0, 1, level);
        }
    }
    static void winTopOfTower()
    {
        // Puts the player on the last level by its index, which is one less than the number of
        // levels, and then wins that level the regular way so that the prize becomes due.
        Trellune::saves().RegisterVictory("English", tower().Config()->levelCount() - 1, 0);
        tower().LevelFinished(true, tower().MakePuzzle());
    }
    // Asks for 99 missions so that the random choice leaves none out, and keeps those of one game.
    // Their order stays random, so tests compare counts or contents only.
    static QList<AchievementType> drawnMissions(DailyMissionCategory game) // all that can be drawn
    {
        QList<AchievementType> kinds;
        for (const DailyMission &each : DailyMissionsManager::Instance()->dailyMissionsData.GenerateRandomMission(99)) {
            if (each.DailyMissionCategory == game)
                kinds.append(each.requiredAchievement.AchievementType);
        }
        return kinds;
    }

private:
    // Initialised with the fixture, before a test sets the clock by hand.
    DateTime m_began = utcNow();
};

} // namespace

TEST_F(YearsAhead, EverythingIsStillThere)
{
    beginAt(at(2026, 3, 10));
    for (const int year : {2029, 2036, 2045}) {
        SCOPED_TRACE(year);
        comeBackAt(at(year, 12, 14));
        picture(QStringLiteral("years-ahead-%1").arg(year));
        const std::pair<const char *, const char *> ways[] = {
            {"eventTrellune", "trellunePlay"}, {"freeCarousel", "claimOffer"}, {"seasonPass", "seasonLevel"}};
        for (const auto &[button, onItsPage] : ways) {
            enter(button);
            EXPECT_TRUE(sees(onItsPage)) << button;
            closePopups();
        }
        enter("eventSeltrane");
        // The letter board is recognised by its page controller, as its page is a scene of its
        // own.
        EXPECT_TRUE(Scenes::instance().find<Seltrane::LandingPage::LandingPageController>());
        closePopups();

        const auto &boardEvents = Leaderboard::LeaderboardManager::Instance()->events().CurrentRunningEventConfigs();
        ASSERT_FALSE(boardEvents.isEmpty());
        // It isn't enough that a leaderboard event is listed; its end must lie ahead of the moved
        // clock.
        EXPECT_GT(boardEvents.first().endTimestamp, utcNow().toUnixSeconds());

        // The Christmas pack is looked for two days later than the rest, so each year needs a
        // second visit.
        comeBackAt(at(year, 12, 16));
        enter("tab_shop");
        EXPECT_TRUE(sees("buyCHRISTMAS_PACK"));
    }
}

// The last scheduled events end on 3 January 2028.
TEST_F(YearsAhead, TheCrosswordGoesOnWhereItsListBeginsAgain)
{
    // Ten minutes before the last event ends, so that a level can be won in it first. The game
    // then sleeps until one minute past midnight.
    beginAt(at(2028, 1, 2, 23, 50));
    enter("eventTrellune");
    playCrossword();
    EXPECT_EQ(tower().GetCurrentLevel(), 1);
    sleepUntil(at(2028, 1, 3, 0, 1));
    // The event that ended during the sleep is announced, and has to be dismissed before the new
    // one can be entered.
    enter("endOfEvent");
    closePopups();
    enter("eventTrellune");
    EXPECT_EQ(tower().GetCurrentLevel(), 0);
    playCrossword();
    EXPECT_EQ(tower().GetCurrentLevel(), 1);
    picture("years-ahead-tower");
}

TEST_F(YearsAhead, TheLetterBoardGoesOnWhereItsListBeginsAgain)
{
    beginAt(at(2028, 1, 2, 23, 50));
    enter("eventSeltrane");
    playLetterBoard();
    EXPECT_EQ(letterBoard().GetCompletedLevels().size(), 1);
    sleepUntil(at(2028, 1, 3, 0, 1));
    enter("endOfEvent");
    closePopups();
    enter("eventSeltrane");
    EXPECT_EQ(letterBoard().GetCompletedLevels().size(), 0);
    // The tokens start over together with the levels; what was left from the ended event must not
    // be carried on.
    EXPECT_EQ(balance(CurrencyIds::SeltraneToken), letterBoard().CurrentConfig()->initialBalance);
    playLetterBoard();
    EXPECT_EQ(letterBoard().GetCompletedLevels().size(), 1);
    picture("years-ahead-letter-board");
}

// The player has seen no other event in between.
TEST_F(YearsAhead, WhoComesBackToTheSameEventBeginsAfresh)
{
    beginAt(at(2026, 1, 10));
    // Runs once in each of the two visits. The checks at its beginning are the point of the test:
    // the second visit must find no levels from the first.
    const auto winAllPrizes = [this] {
        ASSERT_TRUE(tower().Config() && letterBoard().CurrentConfig());
        EXPECT_EQ(tower().GetCurrentLevel(), 0);
        EXPECT_TRUE(letterBoard().GetCompletedLevels().isEmpty());
        const int gems = balance("GEM");
        winTopOfTower();
        finishLetterBoard(12);
        // Pays the owed prizes without showing them, as no reward screen is open here.
        Trellune::TowerPrize.Give(OwedBundle::Show::Unseen);
        Seltrane::EventGifts.Give(OwedBundle::Show::Unseen);
        Player::wait(2);
        // At least 250 + 40 + 150 = 440 gems are expected; other gifts of the board may add more.
        EXPECT_GE(balance("GEM") - gems, 250 + 40 + 150) << "the tower's prize, and the board's last two gifts";
    };
    winAllPrizes();
    comeBackAt(at(2028, 1, 8));
    winAllPrizes();

    // The carousel gets its own pair of dates, three years apart. Claiming moves it from item 0 to
    // item 1, and the later visit must find it at 0 again.
    comeBackAt(at(2026, 2, 10));
    enter("freeCarousel");
    enter("claimOffer");
    EXPECT_EQ(saved<FreeCarouselDataHandler>().GetCurrentItemID(), 1);
    comeBackAt(at(2029, 2, 10));
    EXPECT_EQ(saved<FreeCarouselDataHandler>().GetCurrentItemID(), 0);
}

TEST_F(YearsAhead, MissionsAskOnlyForWhatTheEventsOfTheWeekHave)
{
    using enum AchievementType;
    using Game = DailyMissionCategory;
    using testing::UnorderedElementsAre;
    beginAt(at(2026, 3, 23)); // the last week of the events
    EXPECT_EQ(drawnMissions(Game::Seltrane).size(), 5);
    EXPECT_EQ(drawnMissions(Game::Trellune).size(), 3);

    // With 9 of 12 levels done, three are left: enough for a mission about completing levels, but
    // no longer for those about panels and gifts.
    finishLetterBoard(9);
    EXPECT_THAT(drawnMissions(Game::Seltrane), testing::Contains(CompleteXSeltraneLevels)) << "three of three";
    EXPECT_THAT(drawnMissions(Game::Seltrane),
                testing::Each(testing::Not(testing::AnyOf(RevealXPanelsInSeltrane, OpenXGiftsInSeltrane))));
    finishLetterBoard(12);
    winTopOfTower();
    // All 12 levels are done, so a mission for the letter board could not be fulfilled any more
    // and none may be drawn.
    EXPECT_THAT(drawnMissions(Game::Seltrane), testing::IsEmpty());
    EXPECT_THAT(drawnMissions(Game::Trellune), UnorderedElementsAre(CompleteXTrelluneLevels, FindXWordsOnTrellune))
        << "its levels go on above the top";

    comeBackAt(at(2026, 3, 29, 23, 30)); // the phone already shows Monday, and the next events are about to start
    // The running events are finished, yet the full 5 and 3 missions are back, as they are drawn
    // for the events that start next.
    EXPECT_EQ(drawnMissions(Game::Seltrane).size(), 5);
    EXPECT_EQ(drawnMissions(Game::Trellune).size(), 3);

    // Before the first events there is nothing to ask for; with both running, it is 5 + 3 = 8
    // missions.
    for (const auto &[day, missions] : {std::pair(at(2025, 12, 22), 0), {at(2026, 1, 5), 8}}) { // the first events
        comeBackAt(day);
        EXPECT_EQ(drawnMissions(Game::Seltrane).size() + drawnMissions(Game::Trellune).size(), missions);
    }
}
