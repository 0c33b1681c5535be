/*
 * Makes one move in the game, leaves at a chosen time after it, and checks that the player gets
 * back to a working menu with the right balances. moments() combines the moves in All with a way
 * to leave and a delay, and each combination becomes a test of its own. The test looks its move up
 * by name, runs it on itself through the Moves base class, waits, and then presses the back key or
 * opens a friend's challenge. Moves must return right after the last touch, because the delay
 * counts from there.
 */
#include "Economy/Hints/HintsController.h"
#include "Journey/Belongings.h"
#include "Journey/ClassicJourney.h"
#include "Journey/Deals.h"
#include "Journey/EventMoves.h"
#include "Journey/OldHand.h"
#include "Journey/RandomGuess.h"

#include "Classic/ClassicController.h"
#include "Core/Popups/PopUpLayer.h"
#include "Economy/CurrencyIds.h"
#include "Economy/EconomyManager.h"
#include "MainMenu/MainMenuController.h"
#include "PrizeWheel/RouletteManager.h"
#include "SaveData/FtueTutorialDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/RouletteDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/TrelluneDataHandler.h"
#include "SaveData/WordRunDataHandler.h"
#include "Seltrane/SeltraneManager.h"
#include "Shell/GameManager.h"
#include "Shell/ShellSources.h"
#include "Store/ShopManager.h"
#include "Trellune/TrelluneManager.h"

using namespace Pelmora;

namespace {

// The moves. Each returns right after the player's last touch, before its effects are shown.
class Moves : public ClassicJourney
{
public:
    // --- With a board and a keyboard ---
    void guessIn(const char *mode)
    {
        // The newline submits the guess.
        open(mode);
        Player::type(wrongWord() + '\n');
    }
    void winIn(const char *mode)
    {
        open(mode);
        Player::type(board()->CorrectWord + '\n');
    }
    void loseIn(const char *mode)
    {
        open(mode);
        // All wrong guesses but the last go through guessWrong(). With 6 attempts that makes five,
        // and the sixth is typed here, so that the method returns right after it.
        guessWrong(board()->MaxAttempts - 1);
        Player::type(wrongWord() + '\n');
    }
    void hint()
    {
        open("Endless");
        Player::tap(Scenes::instance().find<HintsController>()->findChild<HintButton *>());
    }
    void nextWord()
    {
        open("Endless");
        // The win is only the way there: the delay counts from the tap on Continue.
        winLevel();
        touch("Continue");
    }
    void levelUp()
    {
        saved<PlayerStatsDataHandler>().SavePlayerXP(2'000);
        winIn("Endless");
    }
    void chapterChest()
    {
        saved<WordRunDataHandler>().SaveLevelAfterWin("English", 3, 1, 3);
        winIn("WordRun");
    }
    void firstLesson()
    {
        // start() has marked the content of the languages as finished, so this is taken back for
        // English before the tutorial opens.
        saved<FtueTutorialDataHandler>().SetPlayerReachedEndOfContent("English", false);
        winIn("FTUETutorial");
    }
    void winChallenge()
    {
        // The link leads to the board here, not open(), so the waiting and the closing of popups
        // are done by hand.
        openFriendsChallenge();
        Player::wait(4);
        closePopups();
        Player::type("table\n");
    }
    void writeChallenge()
    {
        GameManager::Instance()->EnterMode("SendChallenge");
        Player::wait(4);
        Player::type("table\n");
    }
    void shopOverGame()
    {
        open("Endless");
        ShopManager::Instance()->OpenShop({});
    }

    // --- Rewards of the levels: the first gives a reward, the second a theme piece, the third the card game ---
    void winLadderLevel(int level)
    {
        saved<NormalModeDataHandler>().SaveLevelAfterWin("English", level, 1, level);
        winIn("NormalMode");
    }
    // The delay counts from the tap on the offer, not from the win. Level and offer must fit
    // together, as 1 with getLevelReward and 3 with playCards in All, or touch() waits a minute
    // for a button that doesn't come.
    void watchFor(int level, const char *offer)
    {
        winLadderLevel(level);
        touch(offer);
    }
    void turnCard()
    {
        // The offer is saved as paid and with no card open, so the cards can be reached without
        // playing a level or watching an ad first.
        saved<NormalModeDataHandler>().SaveLevelOffer(
            {.guesses = 3, .isCardGame = true, .isPaid = true, .openCards = {}});
        GameManager::Instance()->EnterNormalMode();
        Player::wait(10);
        touch("card0");
    }

    // --- The wheel ---
    void openWheel() { Roulette::RouletteManager::Instance()->OpenRoulettePanel(false); }
    void spin()
    {
        openWheel();
        touch("wheelSpin");
    }
    void spinForAd()
    {
        Player::wait(61); // the wheel's day starts within a minute
        // Uses up the free spins, so that the spin below is one without them. This comes after the
        // wait, so that it counts for the day that has just started.
        while (Roulette::RouletteManager::Instance()->FreeSpinsLeft() > 0)
            saved<RouletteDataHandler>().AddSpinFreeUsedToday();
        spin();
    }
    void collectPrize()
    {
        spin();
        // touch() waits for the button, so the turning of the wheel is over before the delay
        // begins.
        touch("wheelCollect");
    }

    // --- The event games ---
    void swapLetters(bool wins)
    {
        using namespace Trellune;
        TrelluneManager::Instance()->LoadGameplayScene();
        Player::wait(8);
        swapCrosswordLetters(wins ? -1 : 1);
    }
    void towerTop()
    {
        Trellune::TrelluneManager &tower = *Trellune::TrelluneManager::Instance();
        // With 10 levels, a victory with the number 9 is registered first. Then LevelFinished()
        // reports another win without a puzzle being played, and the landing page is loaded last.
        saved<TrelluneDataHandler>().RegisterVictory("English", tower.Config()->levelCount() - 1, 0);
        tower.LevelFinished(true, tower.MakePuzzle());
        tower.LoadLandingPageScene();
    }
    void traceWords(bool wins)
    {
        openLetterBoard();
        traceBoardWords(wins ? -1 : 1);
    }
    void letterBoardHint()
    {
        openLetterBoard();
        touch(CurrencyIds::SeltraneRandomWordHint);
        Player::wait(0.5); // the word starts to glow
    }
    void revealPicture()
    {
        Seltrane::SeltraneManager &event = *Seltrane::SeltraneManager::Instance();
        // The level is unlocked and reported as finished without opening its board. The move ends
        // with the loading of the landing page.
        event.UnlockLevel(event.CurrentConfig()->levels[0], "EN");
        event.LevelFinished("ABCD", 30, 1, 0);
        event.LoadLandingPageScene();
    }

protected:
private:
    // Returns once the mode can be played: winIn() and loseIn() read the board right afterwards.
    void open(const char *mode)
    {
        // Compares the characters; == on two plain C strings would compare their addresses.
        if (mode == QByteArray("Daily"))
            GameManager::Instance()->StartDailyWord(5, -1);
        else
            GameManager::Instance()->EnterMode(mode);
        // The board can exist before it has its word, and winIn() would then type nothing but the
        // newline.
        waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
        Player::wait(2.5);
        closePopups();
    }
    // Differs from tap() in that it doesn't wait after the touch, which would shift each moment by
    // 0.6 s, and in that it waits up to a minute for the button. The item is looked up again after
    // the pause, since the screen may have changed meanwhile.
    void touch(const QString &button)
    {
        waitFor([&] { return sees(button); });
        Player::wait(1);
        Player::tap(find(button));
    }
    static void openLetterBoard()
    {
        Seltrane::SeltraneManager &event = *Seltrane::SeltraneManager::Instance();
        event.UnlockLevel(event.CurrentConfig()->levels[0], "EN");
        event.LoadGameplayScene(event.CurrentConfig()->levels[0]);
        Player::wait(8);
    }
};

// One row of the table below. The lambdas there capture nothing, so they convert to plain function
// pointers and the table can be constexpr.
struct Move
{
    // Also part of the test's name, so it must be unique and made of letters, digits and
    // underscores only.
    const char *name;
    void (*make)(Moves &);
    // The last delay that moments() tries when it tries them all.
    double seconds;        // until everything that follows has finished
    bool mayBring = false; // may give more than is owed at that moment
};

constexpr Move All[] = {
    {"DailyGuess", [](Moves &player) { player.guessIn("Daily"); }, 1.5},
    {"DailyWin", [](Moves &player) { player.winIn("Daily"); }, 9},
    {"DailyLoss", [](Moves &player) { player.loseIn("Daily"); }, 3},
    {"EndlessHint", [](Moves &player) { player.hint(); }, 1},
    {"EndlessWin", [](Moves &player) { player.winIn("Endless"); }, 5},
    {"EndlessNext", [](Moves &player) { player.nextWord(); }, 1.5},
    {"LevelUp", [](Moves &player) { player.levelUp(); }, 9, true},
    {"WordRunChest", [](Moves &player) { player.chapterChest(); }, 9},
    {"WordRunLoss", [](Moves &player) { player.loseIn("WordRun"); }, 3},
    {"LadderLoss", [](Moves &player) { player.loseIn("NormalMode"); }, 3},
    {"LadderReward", [](Moves &player) { player.winLadderLevel(1); }, 5},
    {"LadderPiece", [](Moves &player) { player.winLadderLevel(2); }, 7},
    {"LadderCards", [](Moves &player) { player.winLadderLevel(3); }, 5},
    {"CardTurn", [](Moves &player) { player.turnCard(); }, 1},
    {"RewardVideo", [](Moves &player) { player.watchFor(1, "getLevelReward"); }, 5, true},
    {"CardVideo", [](Moves &player) { player.watchFor(3, "playCards"); }, 5},
    {"FirstLesson", [](Moves &player) { player.firstLesson(); }, 5, true},
    {"ChallengeWin", [](Moves &player) { player.winChallenge(); }, 3},
    {"ChallengeWritten", [](Moves &player) { player.writeChallenge(); }, 1},
    {"ShopOverGame", [](Moves &player) { player.shopOverGame(); }, 1.5},
    {"WheelOpens", [](Moves &player) { player.openWheel(); }, 1.5},
    {"WheelSpin", [](Moves &player) { player.spin(); }, 7},
    {"WheelVideo", [](Moves &player) { player.spinForAd(); }, 5, true},
    {"WheelPrize", [](Moves &player) { player.collectPrize(); }, 2},
    {"CrosswordSwap", [](Moves &player) { player.swapLetters(false); }, 1},
    {"CrosswordWin", [](Moves &player) { player.swapLetters(true); }, 7},
    {"TowerTop", [](Moves &player) { player.towerTop(); }, 11},
    {"LetterBoardWord", [](Moves &player) { player.traceWords(false); }, 1.5},
    {"LetterBoardHint", [](Moves &player) { player.letterBoardHint(); }, 2.5},
    {"LetterBoardWin", [](Moves &player) { player.traceWords(true); }, 5},
    {"LetterBoardPicture", [](Moves &player) { player.revealPicture(); }, 7},
};

enum class Way { Back, Link };

struct Moment
{
    // Must be the name of a row in All, because the test uses the row it finds without checking
    // that there is one.
    std::string move;
    Way way;
    int milliseconds; // after the move
};

// Close together right after the move, further apart later.
std::vector<Moment> moments()
{
    // Read while the tests are registered, so the variable must be set before the program starts.
    if (qgetenv("LEAVING") != "all")
        return {
            {"CrosswordSwap", Way::Back, 100}, {"LadderReward", Way::Link, 5'000},  {"EndlessNext", Way::Link, 0},
            {"EndlessNext", Way::Link, 1'000}, {"CardTurn", Way::Back, 1'000},      {"RewardVideo", Way::Link, 1'000},
            {"WheelSpin", Way::Link, 1'000},   {"LetterBoardHint", Way::Back, 300}, {"LetterBoardWord", Way::Back, 0}};
    std::vector<Moment> all;
    for (const Move &move : All) {
        // The steps grow from 100 to 300 to 500 ms. A move of 1.5 seconds is left at 0, 100, 200,
        // 300, 400, 700, 1000 and 1500 ms, which makes 16 moments with both ways.
        for (int time = 0; time <= move.seconds * 1'000; time += time < 400 ? 100 : time < 1'000 ? 300 : 500) {
            all.push_back({move.name, Way::Back, time});
            all.push_back({move.name, Way::Link, time});
        }
    }
    return all;
}

class Leaving : public Moves, public testing::WithParamInterface<Moment>
{
protected:
    // Gets past what may hold the challenge up, in the order in which it can appear: an ad, the
    // offer of extra tries, a reward. After that the challenge must be visible with no popup open.
    void expectChallenge()
    {
        waitFor([this] { return !sees("closeAd"); }); // the challenge waits until the ad is closed
        Player::wait(6);
        if (sees("extraTriesDecline")) { // it also waits for the answer to this offer
            closePopups();
            Player::wait(6);
        }
        if (sees("Collect")) // a reward that was being shown is shown to its end
            closePopups();
        EXPECT_FALSE(IsPopupOpen());
        EXPECT_TRUE(sees("Challenge from Ann"));
        if (HasFailure())
            picture("instead-of-challenge");
    }
    // Presses the back key until the menu is there, no switch is under way and no popup is open.
    // If that is so from the start, no key is pressed. After 25 rounds of at least 2 s it gives
    // up.
    void goBackToMenu()
    {
        const auto isThere = [] {
            return MainMenuController::Instance() && !GameManager::Instance()->IsSwitching() && !IsPopupOpen();
        };
        for (int presses = 0; presses < 25 && !isThere(); ++presses) {
            if (sees("accept") && sees("refuse")) // the question whether to leave
                tap("accept");
            else
                Player::pressKey(Qt::Key_Back);
            Player::wait(2);
        }
        ASSERT_TRUE(isThere()) << "the back key doesn't lead to the menu";
    }
};

} // namespace

// LEAVING=all in the environment tries every moment of every move.
TEST_P(Leaving, LeadsToAMenuThatAnswers)
{
    const Moment &moment = GetParam();
    // Compares the std::string with each name by content.
    const Move &move = *std::ranges::find(All, moment.move, &Move::name);
    startInMenu("English");
    becomeOldHand(12);
    shellSources().isFirstDay = [] { return false; }; // with banners, and ads between games
    // The event moves read the settings of these managers directly, so both must be ready before
    // any move is made.
    Trellune::TrelluneManager::Instance()->ForceInitialize();
    Seltrane::SeltraneManager::Instance()->ForceInitialize();
    move.make(*this);
    // Divided as a double: 100 ms must give 0.1 s, where whole numbers would give 0.
    Player::wait(moment.milliseconds / 1'000.0);
    if (qEnvironmentVariableIsSet("LEAVING_PICTURES"))
        picture(QStringLiteral("moment-%1-%2").arg(move.name).arg(moment.milliseconds));
    // Taken at the moment of leaving, after the move and its delay, so the check below covers only
    // what changes from here on.
    const Belongings had = Belongings::inGame();

    if (moment.way == Way::Link) {
        openFriendsChallenge();
        expectChallenge();
    } else {
        Player::pressKey(Qt::Key_Back);
        Player::wait(2);
    }
    // Both ways end here, so the checks below are the same for them.
    goBackToMenu();
    Player::wait(4);
    closePopups();

    EXPECT_FALSE(Belongings::inGame().isOwed());
    for (const QLatin1String currency : {CurrencyIds::GemsKey, CurrencyIds::HintRandomLetter,
                                         CurrencyIds::HintKeyboardKeys, CurrencyIds::ExchangeChipKey}) {
        // From 100 gems, 100 passes, 120 passes only for a move that may bring more, and 90 fails
        // for each move.
        const int more = EconomyManager::Instance()->GetBalance(currency) - had.balance(currency);
        EXPECT_TRUE(more == 0 || (more > 0 && move.mayBring)) << more << ' ' << currency.data();
    }
    // A menu that is visible but doesn't react would pass everything above, so a button has to
    // open its popup.
    tap("settings");
    EXPECT_TRUE(IsPopupOpen());
    if (HasFailure())
        picture(QStringLiteral("leaving-%1-%2-%3").arg(move.name).arg(int(moment.way)).arg(moment.milliseconds));
}

INSTANTIATE_TEST_SUITE_P(Moments, Leaving, testing::ValuesIn(moments()), [](const auto &info) {
    // Gives names such as EndlessNext_Link_1000. They must differ, so a move, way and delay may be
    // combined only once in moments().
    return info.param.move + (info.param.way == Way::Back ? "_Back_" : "_Link_") +
           std::to_string(info.param.milliseconds);
});
