#include "Journey/ClassicJourney.h"

#include "Calendar/DailyRewardPerMonth.h"
#include "Calendar/DailyWordCalendarReworked.h"
#include "Calendar/Results/DailyProgressPopups.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Core/Text/Utils.h"
#include "Daily/DailyWordEvents.h"
#include "Economy/CurrencyIds.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Stage.h"
#include "Engine/WrittenNumbers.h"
#include "Platform/Local/LocalScreen.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/DailyRewardDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/AnnouncementManager.h"
#include "Shell/Notices/MainMenuEvents.h"
#include "Shell/WorldWatch.h"

#include <QLocale>

using namespace Pelmora;

class CalendarJourney : public ClassicJourney
{
protected:
    static void play(const DateTime &date, int length, bool won, int guesses = 3)
    {
        DailyDataHandler &daily = saved<DailyDataHandler>();
        const QString language = GameManager::Instance()->SelectedLanguageName();
        const QStringList words = GameManager::Instance()->DailyWords.value(length);
        const QString answer = words[GameManager::DayIndex(date) % words.size()].toUpper();
        const QString other = words[(GameManager::DayIndex(date) + 1) % words.size()].toUpper();
        daily.SetDailyMaxAttempts(date, language, length, 6);
        for (int i = 1; i <= guesses; ++i)
            daily.SaveAttemptData(date, language, length, answer, i == guesses && won ? answer : other, i == guesses,
                                  i == guesses && won);
    }
    static int gems() { return EconomyManager::Instance()->GetBalance("GEM"); }
};

TEST_F(CalendarJourney, PastDays)
{
    startInMenu("English"); // on 10 March
    EconomyManager::Instance()->Give({"GEM", 12}, Category::Cheat);
    play(today().addDays(-1), 5, true);
    play(today().addDays(-2), 5, false, 2);
    play(today().addDays(-3), 5, false, 6);
    tap("calendar");
    Player::wait(1);
    picture("calendar");
    EXPECT_FALSE(sees("nextMonth"));

    const int day = today().day();
    tap(QString("day%1").arg(day - 4));
    Player::wait(1);
    picture("calendar-unlock");
    EXPECT_TRUE(sees("March 6, 2026"));
    tap("unlockForGems");
    Player::wait(1);
    EXPECT_EQ(gems(), 7);
    EXPECT_TRUE(sees("Play"));
    tap("calendarLength6");
    Player::wait(1);
    EXPECT_TRUE(sees("March 10")) << "the latest day";
    tap(QString("day%1").arg(day - 4));
    Player::wait(1);
    EXPECT_TRUE(sees("unlockForGems")) << "the other lengths of that day stay locked";
    closePopups();

    tap("previousMonth");
    Player::wait(1);
    EXPECT_TRUE(sees("February 10"));
    tap("day20");
    Player::wait(1);
    tap("unlockForAd");
    Player::wait(8);
    const DailyRewardDataHandler &opened = saved<DailyRewardDataHandler>();
    EXPECT_TRUE(opened.IsUnlockedDayByDate(today().year(), today().month() - 1, 20, "English", 6));
    tap("calendarPlay");
    Player::wait(5);
    EXPECT_EQ(GameManager::Instance()->SelectedWordIndex,
              GameManager::DayIndex(DateTime(today().year(), today().month() - 1, 20)));
    Player::pressKey(Qt::Key_Back);
    Player::wait(5);
    EXPECT_TRUE(sees("February 2026")) << "back where the player came from";
    picture("calendar-after-game");
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    EXPECT_TRUE(sees("daily5"));
    EXPECT_FALSE(sees("Leave the game?"));
}

TEST_F(CalendarJourney, ALostDayCostsNoMoreWithTheSeasonPassThanWithout)
{
    startInMenu("English"); // on 10 March
    const DateTime lost = today().addDays(-2);
    const DateTime older = today().addDays(-8);
    for (const bool hasPass : {false, true}) {
        SCOPED_TRACE(hasPass);
        if (hasPass) {
            EconomyManager::Instance()->BuyProduct("SEASON_PASS", {});
            Player::wait(5);
            start();
        }
        Platform::Local::Screen::instance().adsReady = false;
        EconomyManager::Instance()->Give({"GEM", 50}, Category::Cheat);
        const int length = hasPass ? 6 : 5;
        play(lost, length, false, 6);
        play(older, length, false, 6);
        tap("calendar");
        tap(QStringLiteral("calendarLength%1").arg(length));
        for (const auto &[date, price] : {std::pair{lost, 5}, {older, 10}}) {
            const int before = gems();
            tap(QStringLiteral("day%1").arg(date.day()));
            picture(QStringLiteral("calendar-lost-%1-%2").arg(hasPass ? "pass" : "unlock").arg(price));
            tap(hasPass ? "calendarPlay" : "unlockForGems");
            Player::wait(2);
            EXPECT_EQ(gems(), before - price);
            EXPECT_TRUE(sees("Play"));
        }
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
    }
}

TEST_F(CalendarJourney, AnEarlierMonthOffersTheResultOfAWonDay)
{
    startInMenu("English");
    const DateTime won = today().addMonths(-1);
    play(won, 5, true);
    tap("calendar");
    Player::wait(1);
    tap("previousMonth"); // selects the same day of the month
    Player::wait(1);
    picture("calendar-won-before");
    EXPECT_TRUE(sees("View"));
    tap("calendarPlay");
    Player::wait(5);
    EXPECT_EQ(GameManager::Instance()->SelectedWordIndex, GameManager::DayIndex(won));
    picture("calendar-won-before-result");
    Player::pressKey(Qt::Key_Back);
    Player::wait(5);
    EXPECT_TRUE(sees("View"));
}

TEST_F(CalendarJourney, TheResultOfAMissedDayLeadsBack)
{
    startInMenu("English");
    const DateTime missed = today().addDays(-1);
    saved<DailyRewardDataHandler>().UnlockDayByDate(missed.year(), missed.month(), missed.day(), 5, "English");
    tap("calendar");
    Player::wait(1);
    tap(QString("day%1").arg(missed.day()));
    tap("calendarPlay");
    Player::wait(5);
    Player::type(Scenes::instance().find<BaseGameController>()->CorrectWord + '\n');
    Player::wait(10);
    tap("Collect"); // the reward for a new level
    Player::wait(3);
    picture("calendar-missed-day");
    EXPECT_FALSE(sees("Continue"));
    backToMenu();
    Player::wait(3);
    tap("calendarPlay"); // its results
    waitFor(hasResults);
    Player::wait(1);
    Player::pressKey(Qt::Key_Back);
    Player::wait(5);
    EXPECT_TRUE(sees("calendarPlay"));
}

// Many daily words lead back to the calendar.
TEST_F(CalendarJourney, NewsWaitsUntilItIsClosed)
{
    startInMenu("English");
    int shown = 0;
    QObject menu;
    QObject::connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, &menu, [&shown] {
        AnnouncementManager::Instance()->Suggest(Announcement::Need, [&shown] { return ++shown > 0; });
    });
    const auto returnFromAWord = [] {
        GameManager::Instance()->ExitDailyWord(true, today());
        Player::wait(5);
    };
    returnFromAWord();
    EXPECT_TRUE(sees("calendarPlay"));
    tap("calendarPlay"); // another word
    Player::wait(5);
    EXPECT_EQ(shown, 0);
    returnFromAWord();
    EXPECT_EQ(shown, 0);
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    EXPECT_EQ(shown, 1);
}

// Also if the menu has news: the player comes from a word.
TEST_F(CalendarJourney, TheSeasonsBannerOffersThePassAtTheFirstTap)
{
    startInMenu("English");
    bool isToldNews = false;
    QObject menu;
    QObject::connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, &menu, [&isToldNews] {
        AnnouncementManager::Instance()->Suggest(Announcement::Need, [&isToldNews] { return isToldNews = true; });
    });
    GameManager::Instance()->ExitDailyWord(true, today());
    Player::wait(5);
    tap("calendarPass");
    Player::wait(5);
    if (sees("accept")) // closes the introduction to the pass
        tap("accept");
    Player::wait(1);
    EXPECT_TRUE(sees("buySeasonPass"));
    EXPECT_FALSE(isToldNews) << "it would cover the pass";
}

TEST_F(CalendarJourney, Chests)
{
    startInMenu("English");
    DailyRewardPerMonth &month = *DailyRewardPerMonth::Instance();
    for (int i = 0; i < 11; ++i)
        month.AddPoints(5);
    tap("calendar");
    Player::wait(3);
    picture("calendar-chests");
    tap("chest25");
    Player::wait(1);
    EXPECT_EQ(gems(), 10);
    picture("calendar-chest-open");
    start();
    tap("calendar");
    Player::wait(3);
    tap("claimAll");
    Player::wait(1);
    EXPECT_EQ(gems(), 20) << "the first chest was claimed already";
    EXPECT_EQ(saved<DailyRewardDataHandler>().GetClaimedChestCount(), 2);
}

// A new month starts before the player has collected the chest.
TEST_F(CalendarJourney, LastMonthsChestStillHasItsDot)
{
    startInMenu("English");
    const auto dotOf = [this](const char *button) {
        QQuickItem *found = find(button);
        return found && found->property("badge").value<QQuickItem *>()->isVisible();
    };
    emit DailyWordEvents::instance().OnDailyWin(today().addMonths(-1), 25);
    start();
    EXPECT_TRUE(dotOf("calendar"));
    tap("calendar");
    Player::wait(2);
    EXPECT_TRUE(dotOf("previousMonth")) << "the way to it";
    picture("calendar-chest-of-last-month");
    tap("previousMonth");
    Player::wait(2);
    tap("chest25");
    Player::wait(1);
    EXPECT_EQ(gems(), 10);
    start();
    EXPECT_FALSE(dotOf("calendar"));
}

TEST_F(CalendarJourney, PointsGoToTheMonthOfTheirWord)
{
    startInMenu("English");
    DailyRewardPerMonth::Instance()->ShowMonth(today().year(), 1); // the month that was viewed last
    emit DailyWordEvents::instance().OnDailyWin(today(), 5);
    emit DailyWordEvents::instance().OnDailyWin(today().addMonths(-1), 4);
    const DailyRewardDataHandler &rewards = saved<DailyRewardDataHandler>();
    const auto points = [&](int month) { return rewards.GetPointsByDate(today().year(), month, "English"); };
    EXPECT_EQ(points(today().month()), 5);
    EXPECT_EQ(points(today().month() - 1), 4);
    EXPECT_EQ(points(1), 0);
}

TEST_F(CalendarJourney, AnOpenOneHasTheNewDay)
{
    startInMenu("English");
    tap("calendar");
    Player::wait(1);
    const int day = today().day();
    const auto clock = device().utcClock;
    device().utcClock = [clock] { return clock().addDays(1); };
    Player::wait(3);
    picture("calendar-after-midnight");
    tap("calendarPlay");
    Player::wait(5);
    EXPECT_EQ(GameManager::Instance()->SelectedWordIndex, GameManager::DayIndex(today()));
    EXPECT_EQ(today().day(), day + 1);
    device().utcClock = clock;
}

// Midnight passes after the last guess.
TEST_F(CalendarJourney, AWordThatWasPaidForAfterItsDayStaysOpen)
{
    startInMenu("English");
    saved<PlayerDataHandler>().SetFtueDailyStatus(DailyStatus::Finished);
    EconomyManager::Instance()->Give({"GEM", 900}, Category::Cheat);
    Platform::Local::Screen::instance().adsReady = false;
    const auto clock = device().utcClock;
    int days = 0;
    for (const char *payment : {"extraTriesGems", "resetButton"}) {
        SCOPED_TRACE(payment);
        const int day = today().day();
        enter("daily5");
        guessWrong(6);
        Player::wait(2);
        while (!sees(payment)) {
            if (sees("extraTriesDecline"))
                tap("extraTriesDecline");
            Player::wait(3);
        }
        device().utcClock = [clock, passed = ++days] { return clock().addDays(passed); };
        Player::wait(2);
        const int before = gems();
        tap(payment);
        Player::wait(6);
        EXPECT_LT(gems(), before);
        tap("BackButton");
        Player::wait(5);
        if (!sees("calendarPlay"))
            tap("calendar");
        tap(QStringLiteral("day%1").arg(day));
        Player::wait(1);
        picture(QStringLiteral("calendar-yesterday-") + payment);
        EXPECT_TRUE(sees("Play"));
        EXPECT_FALSE(sees("unlockForGems"));
        closePopups();
        if (sees("calendarPlay"))
            Player::pressKey(Qt::Key_Back);
        Player::wait(2);
    }
    device().utcClock = clock;
}

TEST_F(CalendarJourney, WithoutLevelsOnlyTheLocksAreHidden)
{
    startInMenu("English");
    DailyRewardPerMonth::Instance()->AddPoints(25);
    tap("calendar");
    Player::wait(3);
    const QString missed = QString("day%1").arg(today().day() - 3);
    const auto showsLock = [&] { return find(missed)->property("card").value<CalendarDay>().showsLock; };
    EXPECT_TRUE(showsLock());
    publish("PlayerStatsEnabled", "0");
    tellChange(Change::Settings);
    Player::wait(1);
    picture("calendar-without-levels");
    EXPECT_FALSE(showsLock());
    tap("chest25");
    Player::wait(1);
    EXPECT_EQ(gems(), 10);
    closePopups();
    tap(missed);
    Player::wait(1);
    EXPECT_TRUE(sees("unlockForGems"));
}

TEST_F(CalendarJourney, InTheOlderOneAllDaysAreOpen)
{
    startInMenu("English");
    play(today().addDays(-1), 5, true);
    GameManager::Instance()->SelectedDifficulty = 5;
    GameManager::DailyCompleted = true;
    DailyWordCalendarReworked::Open(5, today(), DailyWordCalendarReworked::Kind::Older);
    const QString words = writtenFraction(1, GameManager::ElapsedDays() + 1);
    EXPECT_FALSE(sees(words));
    Player::wait(2);
    EXPECT_TRUE(sees(words)) << "the word that was just won is counted before the player's eyes";
    picture("calendar-older");
    tap(QString("day%1").arg(today().day() - 3));
    Player::wait(1);
    EXPECT_TRUE(sees("Play"));
}

// Gems can't be spent then, so only a free reset is possible.
TEST_F(CalendarJourney, ALostDayIsOverWithoutTheEconomyAndAds)
{
    startInMenu("English");
    play(today(), 5, false, 6);
    publish("enable_economy", "0");
    Platform::Local::Screen::instance().adsReady = false;
    tap("calendar");
    Player::wait(1);
    for (const bool hasAds : {false, true}) {
        Platform::Local::Screen::instance().adsReady = hasAds;
        Player::wait(1.5);
        picture(QStringLiteral("calendar-lost-%1").arg(hasAds ? "ad" : "closed"));
        EXPECT_EQ(find("calendarPlay")->property("iconName"), "UI/video");
        EXPECT_EQ(find("calendarPlay")->isEnabled(), hasAds);
    }
}

TEST_F(CalendarJourney, ALostWordBringsACross)
{
    startInMenu("English");
    tap("daily5");
    Player::wait(6);
    const auto *game = Scenes::instance().find<BaseGameController>();
    const QStringList words = GameManager::Instance()->Dictionary[5].toList();
    for (int i = 0, guesses = 0; guesses < 6; ++i) {
        if (words[i] == game->CorrectWord)
            continue;
        Player::type(words[i] + '\n');
        Player::wait(1.6);
        ++guesses;
    }
    while (sees("extraTriesDecline")) {
        tap("extraTriesDecline");
        Player::wait(1);
    }
    double least = 0;
    double most = 0;
    for (int tenths = 0; tenths < 200; ++tenths) {
        Player::wait(0.05);
        const QQuickItem *cross = find("pointsLoss");
        least = std::min(least, cross ? cross->x() : 0);
        most = std::max(most, cross ? cross->x() : 0);
    }
    picture("daily-lost-points");
    EXPECT_LT(least, -8);
    EXPECT_GT(most, 8);
    ASSERT_TRUE(find("pointsLoss"));
    EXPECT_EQ(find("pointsLoss")->x(), 0);
}

TEST_F(CalendarJourney, TheGoalsHelpLeadsFromTheMenuToTheCalendar)
{
    startInMenu("English");
    createView<DailyProgressHelpPopup>("Calendar/DailyProgressHelp", Stage::instance().layer(Stage::Layer::Popups))
        ->Show();
    Player::wait(1);
    picture("daily-goal-help-menu");
    tap("Play");
    Player::wait(1);
    EXPECT_TRUE(sees("calendarPlay"));
}

TEST_F(CalendarJourney, DailyGoal)
{
    startInMenu("English");
    for (const int length : {4, 5, 6, 7})
        play(today(), length, true);
    start();
    if (!sees("tab_home")) // an event's announcement
        Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    tap("daily5");
    Player::wait(6);
    picture("daily-goal");
    const auto keys = [] { return EconomyManager::Instance()->GetBalance(CurrencyIds::SeltraneToken); };
    const int before = keys();
    tap("collectReward");
    Player::wait(1);
    EXPECT_EQ(keys(), before + 5);
    start();
    if (!sees("tab_home"))
        Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    tap("daily5");
    Player::wait(6);
    EXPECT_FALSE(sees("collectReward")) << "once a day";
    tap("Daily goal");
    Player::wait(1);
    picture("daily-goal-help");
    EXPECT_TRUE(sees("Daily goal reached!"));
}

TEST_F(CalendarJourney, DailyGoalReachedBeforeMidnightIsGivenAfterIt)
{
    startInMenu("English");
    for (const int length : {4, 5, 6, 7})
        play(today(), length, true);
    emit DailyWordEvents::instance().OnDailyWin(today(), 5); // the last of today's words
    const auto keys = [] { return EconomyManager::Instance()->GetBalance(CurrencyIds::SeltraneToken); };
    const int before = keys();
    const auto clock = device().utcClock;
    device().utcClock = [clock] { return clock().addDays(1); };
    start();
    Player::wait(5);
    EXPECT_EQ(keys(), before + 5);
    device().utcClock = clock;
}

TEST_F(CalendarJourney, DamagedSettingsTakeNoRewardAway)
{
    startInMenu("English");
    publish("daily_progress_reward", R"({"id":"GEM","amount":)");
    publish("daily_reward_config", R"({"ListOfMonthlyRewards": [)");
    for (const int length : {4, 5, 6, 7})
        play(today(), length, true);
    emit DailyWordEvents::instance().OnDailyWin(today(), 25);
    EXPECT_TRUE(DailyRewardPerMonth::Instance()->RewardAvailable());
    const int before = gems();
    start();
    Player::wait(5);
    EXPECT_EQ(gems(), before + 10) << "for the daily goal";
}

TEST_F(CalendarJourney, CalendarPictures)
{
    inEveryLook([&](const QString &look) {
        tap("calendar");
        Player::wait(1);
        pictureOfWords("calendar" + look);
    });
}
