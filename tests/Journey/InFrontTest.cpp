/*
 * Checks what happens to rewards, offers and a friend's link while a video or the store covers the
 * game, or while the game restarts. Static helpers bring the game to a screen with a certain
 * offer, often by writing saved data directly; the tests then press buttons, open the link and
 * look at what was paid and what is shown. Time is the main tool: the network's latency decides
 * how long a video takes to load, and the game's clock is moved to midnight or past the end of a
 * session. Within a test the saved data outlives each openGame(), so counts are often compared
 * with an earlier value.
 */
#include "Accounts/UserAccountManager.h"
#include "Classic/ClassicController.h"
#include "Economy/EconomyManager.h"
#include "Economy/Hints/HintsController.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Preferences.h"
#include "Engine/Texts.h"
#include "Journey/ClassicJourney.h"
#include "Journey/EventMoves.h"
#include "Journey/RandomGuess.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalScreen.h"
#include "PrizeWheel/RouletteManager.h"
#include "Profile/ProfileManager.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/DailyRewardDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/RouletteDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SeltraneDataHandler.h"
#include "SaveData/TrelluneDataHandler.h"
#include "Seltrane/SeltraneManager.h"
#include "Shell/GameManager.h"
#include "Store/ShopManager.h"
#include "Themes/LevelRewards.h"
#include "Trellune/Game/GameplayController.h"
#include "Trellune/TrelluneManager.h"

using namespace Pelmora;
using Platform::Local::network;

namespace {

// What the player does while an ad or the phone's store is in front of the game.
class InFront : public ClassicJourney
{
protected:
    // The screen and the clock are shared by the whole process. Whatever a test did to them has to
    // be undone here, or the next test would start without videos or on another day.
    ~InFront() override
    {
        Platform::Local::Screen::instance().adsReady = true;
        FrameLoop::instance().useManualTime(m_begin);
    }

    // Used for the first start and for later restarts within a test. The choice of a language is
    // answered only if it is shown.
    void openGame()
    {
        start();
        if (sees("languageEN"))
            tap("languageEN");
        Player::wait(3);
        closePopups();
    }

    // --- Screens that offer a video ---
    static int gems() { return EconomyManager::Instance()->GetBalance(CurrencyIds::GemsKey); }
    static void openEndless()
    {
        GameManager::Instance()->EnterEndlessMode();
        Player::wait(8);
        closePopups();
        // Gives the button a name that tap() and find() can use. It belongs to this scene, so the
        // name has to be set after each opening.
        Scenes::instance().find<HintsController>()->findChild<HintButton *>()->setObjectName("hint");
    }
    static void openLetterBoard()
    {
        Seltrane::SeltraneManager &event = *Seltrane::SeltraneManager::Instance();
        saved<SeltraneDataHandler>().RegisterGameplayTutorialAsCompleted();
        event.ForceInitialize();
        // Unlocked and with its tutorial done, the first level can be loaded directly, without the
        // event's own screens.
        event.UnlockLevel(event.CurrentConfig()->levels[0], "EN");
        event.LoadGameplayScene(event.CurrentConfig()->levels[0]);
        Player::wait(8);
        closePopups();
    }
    static void openTowerWithoutLives()
    {
        using namespace Trellune;
        TrelluneManager::Instance()->ForceInitialize();
        saved<TrelluneDataHandler>().SetTutorialAsCompleted();
        saved<TrelluneDataHandler>().SetHelpPopupOpened();
        TrelluneManager::Instance()->LoadLandingPageScene();
        Player::wait(8);
        // Comes last, so that anything the page does to the balance while opening is overwritten.
        // With no lives left, the play button leads to the offer of a video.
        EconomyManager::Instance()->ResetBalance(CurrencyIds::TrelluneToken, Category::Cheat, 0);
    }
    static void showLevelReward()
    {
        // The task isn't waited for: it goes on while the test acts as the player, and the second
        // below lets the popup appear.
        startTask(GameManager::Instance(), LevelRewards::GuessReward({.RewardType = RewardType::Gems, .Amount = 5}));
        Player::wait(1);
    }
    static void showCards()
    {
        const QList<Reward> deck(7, {.RewardType = RewardType::Gems, .Amount = 3});
        startTask(GameManager::Instance(), LevelRewards::CardGame({deck}, {deck}));
        Player::wait(1);
    }
    static void openWheel()
    {
        Roulette::RouletteManager &wheel = *Roulette::RouletteManager::Instance();
        saved<EndlessDataHandler>().SetCurrentLevel("English", 60); // the wheel is locked for newcomers
        Player::wait(61);                                           // its day starts within a minute
        // Uses up whatever number of free spins the day has, so that the next spin has to be paid
        // with a video. This comes after the wait, when the wheel's day has begun.
        while (wheel.FreeSpinsLeft() > 0)
            saved<RouletteDataHandler>().AddSpinFreeUsedToday();
        wheel.OpenRoulettePanel(false);
        Player::wait(2);
    }

    // --- Games whose last move was wrong. The offer to continue appears a moment later. ---
    static void lose(const char *mode)
    {
        saved<PlayerDataHandler>().SetFtueDailyStatus(DailyStatus::Finished); // before that, there is no offer
        // Compares the text; two plain character pointers would be compared by address.
        if (mode == QByteArray("Daily"))
            GameManager::Instance()->StartDailyWord(5, -1);
        else
            GameManager::Instance()->EnterMode(mode);
        Player::wait(6);
        closePopups();
        // Leaves exactly one row. With six rows and no attempt yet, it makes 6 - 1 - 0 = 5
        // guesses; attempts saved by an earlier case lower the number.
        guessWrong(board()->MaxAttempts - 1 - int(board()->Attempts.size()));
        // The last word is typed without waiting, so that the caller decides how soon after the
        // loss something else happens.
        Player::type(wrongWord() + '\n');
    }
    static void loseCrossword()
    {
        using namespace Trellune;
        TrelluneManager::Instance()->ForceInitialize();
        saved<TrelluneDataHandler>().SetTutorialAsCompleted();
        TrelluneManager::Instance()->LoadGameplayScene();
        Player::wait(8);
        auto &game = *Scenes::instance().find<GameplayController>();
        // The argument is the change in swaps, negative if there are several: with 15 left it is
        // -14. The swap below then uses the last one.
        game.EndGamePurchased(1 - game.puzzle().remainingSwaps(), {}); // leaves one swap
        swapCrosswordLetters(1);
    }

    // The link may have to wait for popups and a change of scene, hence the long wait before
    // looking.
    void expectChallenge()
    {
        Player::wait(8);
        if (sees("Collect")) // a reward that was being shown is shown to its end
            closePopups();
        EXPECT_TRUE(sees("Challenge from Ann"));
    }

private:
    // Set when the fixture is created, before a test can move the clock.
    const DateTime m_begin = utcNow();
};

} // namespace

// While the video runs, the player presses back twice and opens a friend's link in between. The
// video must stay until it ends by itself, then pay, and only then may the challenge appear.
TEST_F(InFront, AWatchedVideoIsPaidWhateverTheBackKeyAndAFriendSay)
{
    static const struct
    {
        void (*open)();
        const char *button;
        int (*count)(); // of what the video gives
    } Videos[] = {
        {openEndless, "hint", [] { return saved<HintsDataHandler>().GetFreePurchases(); }},
        {openLetterBoard, "HINT_VQ_REVEAL_RANDOM_WORD",
         [] { return saved<SeltraneDataHandler>().GetHintsUsedRVAds(); }},
        {showLevelReward, "getLevelReward", gems},
        {showCards, "playCards", [] { return int(saved<NormalModeDataHandler>().GetLevelOffer().isPaid); }},
        {openWheel, "wheelSpin", [] { return saved<RouletteDataHandler>().GetSpinsRVAdUsedToday(); }},
    };
    for (const auto &video : Videos) {
        SCOPED_TRACE(video.button);
        openGame();
        video.open();
        // Read after the screen is open, because preparing it may change the count, and compared
        // rather than expected to be 1, because the save carries over between rounds.
        const int before = video.count();
        tap(video.button);
        Player::pressKey(Qt::Key_Back);
        openFriendsChallenge();
        Player::wait(1);
        Player::pressKey(Qt::Key_Back);
        EXPECT_TRUE(sees("closeAd"));
        waitFor([this] { return !sees("closeAd"); });
        Player::wait(0.3);
        EXPECT_GT(video.count(), before);
        expectChallenge();
    }
}

// The video is asked for on one day and watched on the next. It must not use up one of the new
// day's videos, so the counts have to be 0 afterwards.
TEST_F(InFront, AVideoFromBeforeMidnightLeavesTheNewDaysVideos)
{
    static const struct
    {
        void (*open)();
        QStringList taps;
        int (*count)(); // of the day's videos
    } Videos[] = {
        {openEndless, {"hint"}, [] { return saved<HintsDataHandler>().GetFreePurchases(); }},
        {openLetterBoard,
         {"HINT_VQ_REVEAL_RANDOM_WORD"},
         [] { return saved<SeltraneDataHandler>().GetHintsUsedRVAds(); }},
        {openTowerWithoutLives,
         {"trellunePlay", "livesAd"},
         [] { return Trellune::TrelluneManager::Instance()->GetLivesRVAdsPurchases(); }},
        {[] {}, {"calendar", "day5", "unlockForAd"}, [] { return Preferences::instance().getInt("RVCount"); }},
    };
    for (const auto &video : Videos) {
        SCOPED_TRACE(video.taps.last().toStdString());
        openGame();
        video.open();
        // The last button asks for the video; the ones before it just lead there and are tapped
        // while the network is still fast.
        for (const QString &button : video.taps.first(video.taps.size() - 1))
            tap(button);
        // Five seconds of loading leave time to move the clock between the tap and the start of
        // the video.
        network().latency = 5;
        tap(video.taps.last());
        // The clock runs in UTC but the day ends at local midnight, so the time left in the local
        // day is added to the UTC time. At 21:30 local time that is two and a half hours. It is
        // computed in each round, as the previous one has moved the clock.
        const DateTime midnight = utcNow() + (today().addDays(1) - localNow());
        FrameLoop::instance().useManualTime(midnight);
        waitFor([this] { return sees("closeAd"); });
        network().latency = 0.05;
        waitFor([this] { return !sees("closeAd"); });
        Player::wait(2);
        EXPECT_EQ(video.count(), 0);
    }
}

// The player asks to unlock one day and, while the video loads, tries to leave the popup and pick
// the day after it. The video must pay for the day that was asked for.
TEST_F(InFront, AVideoThatTakesItsTimePaysForWhatWasAsked)
{
    openGame();
    tap("calendar");
    const int day = today().day();
    const auto isOpen = [](int each) {
        return saved<DailyRewardDataHandler>().IsUnlockedDayByDate(today().year(), today().month(), each, "English", 5);
    };
    tap("calendarLength5");
    tap(QStringLiteral("day%1").arg(day - 4));
    // Measured while the button is certain to be there. The point lies outside it, up and to the
    // left, and is tapped during loading.
    const QPointF beside = find(QStringLiteral("unlockForAd"))->mapToScene({-60, -900});
    network().latency = 6;
    tap("unlockForAd");
    Player::pressKey(Qt::Key_Back);
    Player::tapAt(beside);
    Player::wait(1);
    // The day may not be found at that moment; then there is nothing to tap, and the test goes on.
    if (QQuickItem *other = find(QStringLiteral("day%1").arg(day - 3)))
        Player::tapAt(other->mapToScene({other->width() / 2, other->height() / 2}));
    picture("waiting-for-video");
    waitFor([this] { return sees("closeAd"); });
    network().latency = 0.05;
    Player::wait(5);
    EXPECT_TRUE(isOpen(day - 4));
    EXPECT_FALSE(isOpen(day - 3));
}

// With 25 s of loading, the game gives up before the video arrives and enables the button again.
// The late video must neither be shown nor paid.
TEST_F(InFront, NobodyMustWatchAVideoThatHeHasGivenUp)
{
    openGame();
    openEndless();
    network().latency = 25;
    tap("hint");
    Player::wait(16);
    EXPECT_TRUE(find("hint")->isEnabled());
    bool isShown = false;
    // Looks ten times a second for 15 s, that is from 16 to 31 s after the tap. The video would
    // arrive at about 25 s, and even a short appearance is noticed.
    for (int tenths = 0; tenths < 150; ++tenths) {
        Player::wait(0.1);
        isShown = isShown || sees("closeAd");
    }
    EXPECT_FALSE(isShown);
    network().latency = 0.05;
    Player::wait(30); // until the next video is loaded
    tap("hint");
    Player::wait(5);
    // Exactly one: the video given up paid nothing, and the second one, with a fast network, paid
    // as usual.
    EXPECT_EQ(saved<HintsDataHandler>().GetFreePurchases(), 1);
}

// A player can leave while the video is loading, with the button or with the back key. Either way
// the game goes on without a hint.
TEST_F(InFront, NobodyMustWaitForAVideo)
{
    for (const bool usesBackKey : {false, true}) {
        openGame();
        openEndless();
        network().latency = 25;
        tap("hint");
        Player::pressKey(Qt::Key_Back); // the video is still loading
        Player::wait(4);
        picture("video-takes-long");
        if (usesBackKey)
            Player::pressKey(Qt::Key_Back);
        else
            tap("leaveAd");
        Player::wait(0.5);
        // The button is looked up first, since it would be missing if leaving had also closed the
        // game.
        EXPECT_TRUE(find("hint") && find("hint")->isEnabled()) << "the same game, without a hint";
        EXPECT_EQ(saved<HintsDataHandler>().GetFreePurchases(), 0);
        // Thirty seconds outlast the latency of 25, so a video that arrives after the player has
        // left would be seen.
        for (int second = 0; second < 30; ++second) {
            Player::wait(1);
            EXPECT_FALSE(sees("closeAd"));
        }
        network().latency = 0.05;
    }
}

// If there is no video, a notice takes the offer's place. The first back press closes just the
// notice and the offer returns; the second one declines the offer.
TEST_F(InFront, WithoutAVideoTheOfferStays)
{
    static constexpr std::pair<void (*)(), const char *> Offers[] = {{showLevelReward, "getLevelReward"},
                                                                     {showCards, "playCards"}};
    for (const auto &[open, button] : Offers) {
        openGame();
        open();
        Platform::Local::Screen::instance().adsReady = false;
        tap(button);
        EXPECT_FALSE(sees(button)) << "a notice says that there is none";
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
        EXPECT_TRUE(sees(button));
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
        EXPECT_FALSE(sees(button));
    }
}

TEST_F(InFront, AFriendWaitsForTheStore)
{
    openGame();
    const int before = gems();
    EconomyManager::Instance()->BuyProduct("HC_S", {});
    Player::wait(0.5);
    // Slowed down only after the purchase has begun. The checks 3 s later have to find the menu
    // unchanged, with no switch under way, as the link has to wait until the store is done.
    network().latency = 4;
    openFriendsChallenge();
    Player::pressKey(Qt::Key_Back);
    Player::wait(3);
    EXPECT_FALSE(GameManager::Instance()->IsSwitching());
    EXPECT_TRUE(Scenes::instance().isLoaded("MainMenuScene"));
    network().latency = 0.05;
    // The gems arrive when the purchase is complete; from then on the challenge may open.
    waitFor([&] { return gems() > before; });
    expectChallenge();
}

TEST_F(InFront, AFriendWaitsForAGameThatBeginsAnew)
{
    for (const double secondsAfter : {0.0, 0.1, 0.9}) { // before the restart, and while the game is starting again
        SCOPED_TRACE(secondsAfter);
        openGame();
        UserAccountManager::Instance()->RestartApp();
        // For 0.0 the wait is left out altogether, so that the link comes directly after the
        // request to restart.
        if (secondsAfter > 0)
            Player::wait(secondsAfter);
        openFriendsChallenge();
        expectChallenge();
    }

    start();
    Player::wait(3);
    emit FrameLoop::instance().paused();
    // The clock jumps four hours between the two signals, which the game takes for a long sleep
    // and answers with the notice that the session has expired. The link has to wait behind it
    // until the player confirms.
    FrameLoop::instance().useManualTime(utcNow().addSeconds(4 * 3600));
    emit FrameLoop::instance().resumed();
    openFriendsChallenge();
    Player::wait(5);
    EXPECT_TRUE(Scenes::instance().isLoaded("MainMenuScene"));
    tap(text("session_expired_button"));
    expectChallenge();
}

TEST_F(InFront, NoScreenCoversThatTheSessionExpired)
{
    openGame();
    ProfileManager &profile = *ProfileManager::Instance();
    profile.TryUpdatePlayerName("Ann");
    Player::wait(1);
    // The name is emptied so that the popup for it has a reason to open. It is requested just
    // before the phone sleeps and would come up together with the notice about the session.
    saved<PlayerStatsDataHandler>().SavePlayerName({});
    profile.OpenChangeNamePopup(); // opens once the account has sent the name, which is after the phone wakes up
    emit FrameLoop::instance().paused();
    FrameLoop::instance().sleep(4 * 3600);
    emit FrameLoop::instance().resumed();
    Player::wait(5);
    // Works only if the button can be reached, that is, if the popup for the name doesn't cover
    // the notice.
    tap(text("session_expired_button"));
    Player::wait(5);
    EXPECT_TRUE(Scenes::instance().isLoaded("MainMenuScene"));
}

// The player has lost, but can still continue. A friend's link must not decline that for them.
TEST_F(InFront, AFriendWaitsForTheAnswerToAnOfferToContinue)
{
    static constexpr struct
    {
        const char *game;
        void (*lose)();
        double seconds; // until the friend's link
        const char *decline;
        // Left out where the test declines the offer; otherwise the button that continues the
        // game.
        const char *accept = nullptr;
    } Cases[] = {
        {"daily", [] { lose("Daily"); }, 3, "extraTriesDecline", "extraTriesAd"},
        {"daily, letters turning", [] { lose("Daily"); }, 0.2, "extraTriesDecline"},
        {"run, buying gems",
         [] {
             lose("WordRun");
             Player::wait(3);
             ShopManager::Instance()->OpenShop({});
         },
         3, "extraTriesDecline"},
        {"run, opened again",
         [] {
             lose("WordRun");
             Player::wait(3);
             GameManager::Instance()->EnterMode("WordRun");
         },
         6, "extraTriesDecline", "extraTriesAd"},
        {"level", [] { lose("NormalMode"); }, 0.8, "extraTriesDecline", "extraTriesAd"},
        {"crossword, at its end", loseCrossword, 0.5, "continueDecline"},
        {"crossword, letters moving", loseCrossword, 0.1, "continueDecline", "continueCurrency"},
    };
    const auto streak = [] { return saved<DailyDataHandler>().GetCurrentStreak("English", 5); };
    openGame();
    // A streak that differs from 0, so that a loss counted too early changes it.
    saved<DailyDataHandler>().SetCurrentStreak("English", 5, 4);
    EconomyManager::Instance()->Give({"GEM", 500}, Category::Cheat);
    for (const auto &each : Cases) {
        SCOPED_TRACE(each.game);
        openGame();
        // Read in each round, because a case that declines the daily offer resets the streak for
        // those after it.
        const int before = streak();
        each.lose();
        Player::wait(each.seconds);
        openFriendsChallenge();
        Player::wait(1);
        openFriendsChallenge(); // taps it again, because nothing happened
        Player::wait(5);
        // In the case with the shop, the offer is hidden below it and must still be there when the
        // shop closes.
        if (ShopManager::Instance()->IsShopOpen()) {
            EXPECT_FALSE(sees(each.decline));
            Player::pressKey(Qt::Key_Back);
            Player::wait(1);
        }
        EXPECT_TRUE(sees(each.decline));
        EXPECT_EQ(streak(), before) << "nothing was declined";
        if (each.accept) {
            tap(each.accept);
            waitFor([this] { return !sees("closeAd"); });
        } else {
            // Declining takes two taps on a button of the same name, with a second in between.
            tap(each.decline);
            Player::wait(1);
            tap(each.decline);
        }
        expectChallenge();
    }
    // The first daily case fills six rows and gains another by a video. The second finds six
    // attempts and seven rows, so it makes 7 - 1 - 6 = 0 guesses and then the final one, the
    // seventh. It declines, which ends the streak.
    EXPECT_EQ(saved<DailyDataHandler>().GetSaveData("English", 5, today())->attempts.size(), 7);
    EXPECT_EQ(streak(), 0) << "the loss was counted";
}
