/*
 * Plays the crossword event through its screens as a player would, with taps, swipes and the back
 * key, and checks what is seen, saved and paid. The fixture's helpers open the event, wait until
 * the tower or the board takes input, and ask the solver for the moves to win or search for
 * useless ones to lose. Many tests set the clock shortly before the event's end and let it pass at
 * an awkward moment, because the old event must stay until the player has been told. Starting the
 * game again in the middle of a test shows what was saved. The later tests measure speed, tap at
 * random and take pictures.
 */
#include "Challenge/PlayChallengeController.h"
#include "Core/GameEvents/GameEventsManager.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/NumberForms.h"
#include "Engine/Texts.h"
#include "Journey/FrameTimes.h"
#include "Journey/Journey.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Accounts.h"
#include "Platform/Services.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "Profile/ProfileManager.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/TrelluneDataHandler.h"
#include "Shell/AdManager.h"
#include "Shell/GameManager.h"
#include "Shell/ShellSources.h"
#include "Shell/WorldWatch.h"
#include "Store/ShopManager.h"
#include "Support/CrosswordSolver.h"
#include "Trellune/Game/GameplayController.h"
#include "Trellune/Landing/LandingPageController.h"
#include "Trellune/Landing/LeaderboardPanel.h"
#include "Trellune/Landing/TowerController.h"
#include "Trellune/TrelluneSettings.h"
#include "Trellune/Widgets/VisualLivesController.h"
#include "Trellune/Widgets/VisualRewardController.h"

using namespace Pelmora;
using namespace Pelmora::Trellune;

namespace {

class TrelluneJourney : public Journey
{
protected:
    // This and page() give null while their scene isn't loaded, and the waits below use that to
    // follow a change of scene. Ask again after each change instead of keeping the pointer.
    static GameplayController *game() { return Scenes::instance().find<GameplayController>(); }
    static LandingPageController *page() { return Scenes::instance().find<LandingPageController>(); }
    static TrelluneManager &event() { return *TrelluneManager::Instance(); }
    static int lives() { return event().GetCurrentLivesCount(); }

    // The menu with the event, which normally opens after a few classic games.
    void openEvent(const QString &language = QStringLiteral("English"))
    {
        startInMenu(language);
        // This starts the event without the classic games. The menu was built before that, so it
        // is loaded again to show the event.
        event().ForceInitialize();
        GameManager::Instance()->LoadMainMenuScene();
        Player::wait(4);
    }
    void skipTutorial()
    {
        // Needs the announcement to be on the screen. Tutorial and help are marked as seen before
        // the tap, as that tap would otherwise lead into them.
        event().TutorialCompleted();
        saves().SetHelpPopupOpened();
        tap("announcementGo");
        waitForPage();
    }
    void waitForPage()
    {
        // The button can be visible before it takes taps, so both are asked for.
        waitFor([this] { return page() && sees("trellunePlay") && find("trellunePlay")->isEnabled(); });
        Player::wait(1);
    }

    // --- On the board ---
    void startLevel()
    {
        tap("trellunePlay");
        waitForBoard();
    }
    static void waitForBoard()
    {
        // Gives up after 200 steps of 0.1 s, about 20 s.
        for (int i = 0; i < 200 && !(game() && !game()->IsInputDisabled()); ++i)
            Player::wait(0.1);
        // A failed ASSERT leaves only this helper; the test that called it goes on.
        ASSERT_TRUE(game() && !game()->IsInputDisabled());
        Player::wait(1);
    }
    QQuickItem *cell(Position at) const { return find(QStringLiteral("cell%1-%2").arg(at.x).arg(at.y)); }
    // Only the two positions are used. The board itself decides how the swap is counted. The wait
    // lets the letters arrive before the next tap.
    void swap(const Swap &move)
    {
        Player::tap(cell(move.firstNodePos));
        Player::tap(cell(move.secondNodePos));
        Player::wait(1);
    }
    void solveLevel()
    {
        // The solution is worked out once, before the first swap, and its moves are right only in
        // this order and on this state of the puzzle.
        for (const Swap &move : solve(game()->puzzle()))
            swap(move);
    }
    // A move that puts no letter in its place.
    static Swap wastedMove()
    {
        const CrosswordPuzzle &puzzle = game()->puzzle();
        for (const Position a : puzzle.cells()) {
            for (const Position b : puzzle.cells()) {
                // Both letters must be out of place, differ from each other and not belong in the
                // cell they would move to. Equal letters are left out because swapping them
                // changes nothing.
                if (!puzzle.isRight(a) && !puzzle.isRight(b) && puzzle.letter(a) != puzzle.letter(b) &&
                    puzzle.letter(a) != puzzle.ownLetter(b) && puzzle.letter(b) != puzzle.ownLetter(a))
                    return {a, b, SwapInfluence::Increase};
            }
        }
        // When no such pair is left, any two cells serve, and this swap may well put a letter
        // right or move a right one away.
        return {puzzle.cells()[0], puzzle.cells()[1], SwapInfluence::Increase};
    }
    void loseLevel()
    {
        // The move is searched anew each time, as every swap changes which cells are wrong. The
        // limit of 200 ends the loop if swaps stop being counted.
        for (int i = 0; i < 200 && game()->puzzle().remainingSwaps() > 0; ++i)
            swap(wastedMove());
    }
    void restartInEvent()
    {
        // The start brings back the saved state only, so whatever the tests find afterwards had
        // been saved.
        start();
        event().ForceInitialize();
        event().LoadLandingPageScene();
        waitForPage();
    }
    // Waits for the button that leaves the result. Rewards of the track come before it and are
    // collected on the way, however many there are.
    void finishResult()
    {
        waitFor([this] {
            if (sees("Collect")) // a tier of the reward track
                tap("Collect");
            return sees("levelGoOn") && find("levelGoOn")->isEnabled();
        });
        Player::wait(1);
    }
};

} // namespace

TEST_F(TrelluneJourney, OpensAfterAFewClassicGames)
{
    startInMenu("English");
    EXPECT_FALSE(sees("eventTrellune"));
    // Each day before today gets one finished game. The event must still be locked after two of
    // them; the third opens it.
    for (int day = 1; day <= 3; ++day) {
        EXPECT_TRUE(event().IsLocked());
        saved<DailyDataHandler>().SaveAttemptData(today().addDays(-day), "English", 5, "CRANE", "CRANE", true, true);
    }
    GameEventsManager::Instance()->DailyGameClosed(today(), 0);
    // The news appears on the way back from a classic game, so the test leaves the game instead of
    // loading the menu.
    GameManager::Instance()->ExitDailyWord(false, today());
    Player::wait(4);
    EXPECT_TRUE(sees("The crossword tower"));
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    EXPECT_TRUE(sees("eventTrellune"));
    start();
    EXPECT_TRUE(sees("eventTrellune"));
    EXPECT_FALSE(sees("The crossword tower")) << "news only once";

    // A lock by player level holds even though the classic games have been played.
    PlayerStatsManager::Instance()->playerLevelProgressData.lockedFeatures.append({LockedFeatureType::Trellune, 7});
    GameManager::Instance()->LoadMainMenuScene();
    Player::wait(4);
    EXPECT_TRUE(sees("Level 7"));
    picture("trellune-locked-by-level");
    tap("eventLock");
    EXPECT_TRUE(sees("eventLock")) << "the event did not open";
    picture("events-menu");
}

TEST_F(TrelluneJourney, LeadsFromTheAnnouncementThroughTheTutorial)
{
    openEvent();
    ASSERT_TRUE(sees("announcementGo"));
    picture("trellune-announcement");
    tap("announcementGo");
    waitFor([] { return game() != nullptr; });
    Player::wait(3);
    picture("trellune-tutorial-1");
    // The steps that only explain something go on with a tap; the third and the sixth wait for the
    // swap that they show.
    const auto tapOn = [this] {
        Player::tapAt({540, 1700});
        Player::wait(1.5);
    };
    tapOn();
    picture("trellune-tutorial-2");
    tapOn();
    picture("trellune-tutorial-3");
    const auto tutorial = event().GetTutorial();
    swap({tutorial->firstSwap->firstNodePos, tutorial->firstSwap->secondNodePos, {}});
    Player::wait(1);
    picture("trellune-tutorial-4");
    tapOn();
    picture("trellune-tutorial-5");
    tapOn();
    picture("trellune-tutorial-6");
    swap({tutorial->secondSwap->firstNodePos, tutorial->secondSwap->secondNodePos, {}});
    Player::wait(1);
    picture("trellune-tutorial-7");
    // Already true after the second swap, before the last text is tapped away.
    EXPECT_TRUE(saves().IsTutorialCompleted());
    tapOn();
    waitFor([] { return page() != nullptr; });
    Player::wait(3);
    picture("trellune-help");
}

TEST_F(TrelluneJourney, PlaysLevelsWithHintsLossesAndARestart)
{
    openEvent();
    skipTutorial();
    picture("trellune-landing");
    startLevel();
    picture("trellune-level");
    solveLevel();
    finishResult();
    picture("trellune-victory");
    EXPECT_EQ(event().GetCurrentLevel(), 1);
    tap("levelGoOn");
    waitForPage();

    // A move, a hint and an undo are kept when the game restarts in the middle of the level.
    startLevel();
    // Kept to compare with after each restart. The words come from the seed of the level, so the
    // same puzzle returns.
    const int budget = game()->puzzle().TotalSwaps;
    const Swap wasted = wastedMove();
    swap(wasted);
    EconomyManager::Instance()->Give({"HINT_QZ_AUTO_SWAP", 1}, Category::Cheat);
    EconomyManager::Instance()->Give({"HINT_QZ_UNDO", 2}, Category::Cheat);
    tap("HINT_QZ_AUTO_SWAP");
    Player::wait(2);
    EXPECT_EQ(game()->puzzle().remainingSwaps(), budget - 1) << "a hint costs no swap";
    // Counted after the wasted move and the hint, so after the restart it shows that both were
    // replayed.
    const int right = game()->puzzle().rightCells();
    restartInEvent();
    startLevel();
    EXPECT_EQ(game()->puzzle().rightCells(), right);
    EXPECT_EQ(game()->puzzle().remainingSwaps(), budget - 1);
    // Two moves are on the board, the wasted one and the hint's. Only the wasted one had cost a
    // swap, so after both undos the whole budget is back.
    tap("HINT_QZ_UNDO");
    Player::wait(2);
    tap("HINT_QZ_UNDO");
    Player::wait(2);
    EXPECT_EQ(game()->puzzle().remainingSwaps(), budget);
    restartInEvent();
    startLevel();
    EXPECT_EQ(game()->puzzle().remainingSwaps(), budget) << "what was taken back stays so";

    // Lost, continued for gems, lost again.
    EconomyManager::Instance()->Give({"GEM", 40}, Category::Cheat);
    loseLevel();
    waitFor([this] { return sees("continueDecline"); });
    Player::wait(1);
    picture("trellune-offer");
    // The life is already gone while the offer is open; the purchase gives it back along with four
    // swaps.
    EXPECT_EQ(lives(), 4);
    tap("continueCurrency");
    waitForBoard();
    EXPECT_EQ(lives(), 5);
    EXPECT_EQ(game()->puzzle().remainingSwaps(), 4);
    // A restart right after the purchase must neither lose the four swaps nor give the whole
    // budget again.
    restartInEvent();
    startLevel();
    EXPECT_EQ(game()->puzzle().remainingSwaps(), 4) << "bought swaps stay";
    loseLevel();
    waitFor([this] { return sees("continueDecline"); });
    EXPECT_FALSE(sees("loseIcon"));
    Player::wait(1);
    // The first press of the back key only warns that a life will be lost; the second one declines
    // the offer.
    Player::pressKey(Qt::Key_Back);
    Player::wait(1.7);
    picture("trellune-offer-warning");
    EXPECT_TRUE(sees("loseIcon"));
    Player::pressKey(Qt::Key_Back);
    finishResult();
    picture("trellune-defeat");
    EXPECT_TRUE(sees("Level 2"));
    EXPECT_EQ(lives(), 4);
    tap("levelGoOn");
    waitForBoard();
    // The new try has the normal budget: bought swaps belong to the try they were bought in.
    EXPECT_EQ(game()->puzzle().remainingSwaps(), budget);
}

TEST_F(TrelluneJourney, NothingCoversAFloor)
{
    openEvent();
    skipTutorial();
    // The items have different parents, so their rectangles are compared in the coordinates of the
    // scene.
    const auto placeOf = [](const QQuickItem *item) { return item->mapRectToScene(item->boundingRect()); };
    const QRectF floors = placeOf(findChildView<TowerController>(page())->property("scroll").value<QQuickItem *>());
    EXPECT_GT(floors.height(), 3 * 340) << "there is room for three of them";
    for (const char *part : {"BackButton", "HelpButton", "trelluneLives", "trellunePlay"})
        EXPECT_FALSE(placeOf(find(part)).intersects(floors)) << part;
    EXPECT_FALSE(placeOf(findChildView<VisualRewardController>(page())).intersects(floors));
}

TEST_F(TrelluneJourney, WidgetsSlideInPointsPulseAndTheHeroTakesTheStairs)
{
    makeScreensAtOnce();
    openEvent();
    AdManager::Instance()->RemoveAds(); // one would follow the level
    // The number is that of the level to play next, counted from 0. This is the last one of the
    // first floor, so winning it sends the hero up the stairs.
    saves().RegisterVictory("English", event().Config()->levelsPerFloor - 1, 0);
    skipTutorial();
    startLevel();
    const QList<Swap> moves = solve(game()->puzzle());
    for (const Swap &move : moves.first(moves.size() - 1))
        swap(move);
    // The last move is tapped without the pause in swap(), or the result's first frames would pass
    // unwatched.
    Player::tap(cell(moves.last().firstNodePos));
    Player::tap(cell(moves.last().secondNodePos));
    // The minimum and maximum of each value over all frames.
    QMap<QString, std::pair<double, double>> spans;
    const auto note = [&](const QString &what, double value) {
        // The first value of a name starts as both its minimum and its maximum, so no made-up 0
        // gets into the span.
        const auto [least, most] = spans.value(what, {value, value});
        spans[what] = {std::min(least, value), std::max(most, value)};
    };
    // Looks at the widgets every 0.05 s, so 100 frames are 5 s. During a change of scene there may
    // be neither page nor board, and such a frame is left out.
    const auto watch = [&](const QString &screen, int frames) {
        for (int frame = 0; frame < frames; ++frame) {
            Player::wait(0.05);
            QQuickItem *root = page() ? static_cast<QQuickItem *>(page()) : game();
            if (const auto *track = root ? findChildView<VisualRewardController>(root) : nullptr) {
                note(screen + " track", track->mapToScene({}).x());
                note(screen + " label", track->property("labelScale").toDouble());
            }
            if (!page())
                continue;
            note("lives", findChildView<VisualLivesController>(root)->mapToScene({}).x());
            const double stairs = findChildView<TowerController>(root)->property("stairs").toDouble();
            note("stairs", stairs);
            // Every fourth frame on the stairs is enough to judge the walk by eye.
            if (stairs != 0 && frame % 4 == 0)
                picture(QStringLiteral("trellune-stairs-%1").arg(frame, 3, 10, QChar(u'0')));
        }
    };
    watch("result", 100);
    finishResult();
    Player::tap(find("levelGoOn"));
    watch("landing", 120);
    EXPECT_GT(spans["result track"].second, 800);
    EXPECT_GT(spans["result label"].second, 1.15);
    // A widget that simply appeared in its place would have the same minimum and maximum. The
    // distance between them proves that it moved.
    EXPECT_GT(spans["landing track"].second, spans["landing track"].first + 300);
    // The lives come in from beyond the left edge and stop at 48, without shooting past it.
    EXPECT_LT(spans["lives"].first, -150);
    EXPECT_EQ(spans["lives"].second, 48);
    // The value goes through both signs, so both parts of the walk must have been shown.
    EXPECT_LT(spans["stairs"].first, -0.8);
    EXPECT_GT(spans["stairs"].second, 0.8);
    EXPECT_TRUE(sees("hero") && sees("trellunePlay"));
}

TEST_F(TrelluneJourney, ReachesTheTopTheBoardAndTheEnd)
{
    // The event's last half hour.
    FrameLoop::instance().useManualTime(DateTime(2026, 3, 29, 23, 30, 0, DateTime::Kind::Utc));
    openEvent();
    EXPECT_FALSE(sees("announcementGo")) << "it ends too soon";
    event().TutorialCompleted();
    saves().SetHelpPopupOpened();
    tap("eventTrellune");
    waitForPage();
    const int last = event().Config()->levelCount() - 1;
    const int eventId = event().Config()->eventConfig.id;
    // The level to play next is the last of the tower, so one win leads to the top.
    saves().RegisterVictory("English", last, 0);
    GameManager::Instance()->LoadMainMenuScene();
    Player::wait(4);
    EXPECT_TRUE(sees(QStringLiteral("Level %1").arg(last + 1)));
    picture("trellune-button");
    tap("eventTrellune");
    waitForPage();
    picture("trellune-last-level");
    startLevel();
    picture("trellune-hardest-level");
    solveLevel();
    finishResult();
    tap("levelGoOn");
    waitFor([this] { return sees("collectTower"); });
    Player::wait(1);
    picture("trellune-tower-reward");
    const int gems = EconomyManager::Instance()->GetBalance("GEM");
    tap("collectTower");
    EXPECT_EQ(EconomyManager::Instance()->GetBalance("GEM"), gems + 250);
    EXPECT_EQ(event().GetEventPhase(), EventPhase::Leaderboard);
    waitFor([this] { return sees("Collect"); });
    Player::wait(0.3); // the button's opening animation
    tap("Collect");
    Player::wait(4);
    picture("trellune-board-help");
    Player::pressKey(Qt::Key_Back);
    waitForPage();
    startLevel();
    // The solver's moves are the only ones made, so the points are the swaps left plus one: with 7
    // swaps and a solution of 5 that is 7 - 5 + 1 = 3. It has to be worked out before the level is
    // solved.
    const int points = game()->puzzle().TotalSwaps - int(solve(game()->puzzle()).size()) + 1;
    solveLevel();
    finishResult();
    picture("trellune-board-victory");
    tap("levelGoOn");
    waitForPage();
    picture("trellune-board");
    ASSERT_TRUE(event().Board()->LiveEntry);
    EXPECT_EQ(event().Board()->LiveEntry->score, points);

    // Read before the change, as the entry on the board is renamed in place.
    const QString oldName = event().Board()->LiveEntry->playerName;
    EXPECT_TRUE(sees(oldName));
    ProfileManager::Instance()->TryUpdatePlayerName(QStringLiteral("Wordsmith"));
    Player::wait(2);
    event().Board()->SubmitScore(0); // loads the board, which doesn't know the new name yet
    Player::wait(5);
    // The loaded answer still carries the old name and must not replace the new one on the screen.
    EXPECT_TRUE(sees("Wordsmith") && !sees(oldName));

    tap("trelluneLives");
    EXPECT_TRUE(sees("livesPack"));
    Player::wait(1800); // into the next event
    // The offer closes by itself at the end of the event, though the player still has to be told.
    EXPECT_FALSE(sees("livesPack")) << "nothing is sold for what is over";
    picture("trellune-over");
    EXPECT_EQ(event().Config()->eventConfig.id, eventId) << "until the player has been told";
    tap("endOfEvent");
    Player::wait(6);
    // Confirming the message is what brings in the next event, with its own level and lives.
    EXPECT_NE(event().Config()->eventConfig.id, eventId);
    EXPECT_EQ(event().GetCurrentLevel(), 0);
    EXPECT_EQ(lives(), 5);
    if (!sees("collectResult")) { // the last game had a popup, so this visit shows none
        Player::pressKey(Qt::Key_Back);
        GameManager::Instance()->LoadMainMenuScene();
    }
    waitFor([this] { return sees("collectResult"); });
    Player::wait(1);
    picture("trellune-result");
    EXPECT_TRUE(sees("The crossword tower")) << "the leaderboard event of the crossword has its own result";
    tap("collectResult");
    // The date marks a result that is still to be shown, so it is cleared once the result is
    // collected.
    EXPECT_EQ(saves().GetLeaderboardParticipationDate(), DateTime::minimum());
}

// What can cover the tower when the event ends.
struct Cover
{
    // Also part of the test's name, where only letters, digits and underscores are allowed, and of
    // the picture's file name.
    const char *name;
    // Called while the tower is on the screen. What it opens must close with the back key.
    std::function<void()> open;
};

class CoveredTower : public TrelluneJourney, public testing::WithParamInterface<Cover>
{};

TEST_P(CoveredTower, TellsOfTheEndOnceThePlayerSeesIt)
{
    FrameLoop::instance().useManualTime(DateTime(2026, 3, 29, 23, 58, 0, DateTime::Kind::Utc));
    openEvent();
    event().TutorialCompleted();
    // With the tower phase over, the win below gives points, so there is a leaderboard with an
    // entry to cover.
    saves().RegisterTowerPhaseCompleted("English");
    event().LevelFinished(true, event().MakePuzzle());
    event().LoadLandingPageScene();
    waitForPage();
    GetParam().open();
    // Two minutes from 23:58 reach the end while the cover is open.
    Player::wait(120);
    EXPECT_FALSE(sees("trellunePlay"));
    // The message must wait, as it would otherwise lie under the cover or on top of it.
    EXPECT_FALSE(sees("endOfEvent"));
    Player::pressKey(Qt::Key_Back);
    Player::wait(3);
    picture(QStringLiteral("trellune-over-") + GetParam().name);
    ASSERT_TRUE(sees("endOfEvent"));
    // The back key also confirms the message, and the player lands in the menu.
    Player::pressKey(Qt::Key_Back);
    waitFor([this] { return !page() && sees("daily5"); });
}

INSTANTIATE_TEST_SUITE_P(
    Covers, CoveredTower,
    testing::Values(
        Cover{"Help", [] { TrelluneManager::Instance()->OpenHelpPopup(); }},
        Cover{"Reward",
              [] { findChildView<LeaderboardPanel>(Scenes::instance().find<LandingPageController>())->ShowReward(1); }},
        Cover{"Name", [] { shellSources().openChangeNamePopup(); }},
        Cover{"Shop", [] { ShopManager::Instance()->OpenShop(); }}),
    [](const auto &info) { return info.param.name; });

// The player closes the help and leaves right away, or follows a friend's link.
TEST_F(TrelluneJourney, AnEndedEventIsLeftWithAMessageOrThroughALink)
{
    openEvent();
    event().TutorialCompleted();
    for (const bool byLink : {false, true}) {
        SCOPED_TRACE(byLink);
        // The first round ends in the next event, so the end is read again in each round.
        FrameLoop::instance().useManualTime(event().Events()->GetSchedule().GetEndDateTime().addSeconds(-60));
        // A new event explains itself again, so the help has to be marked as seen in each round.
        saves().SetHelpPopupOpened();
        restartInEvent();
        const int id = event().Config()->eventConfig.id;
        // The help covers the tower while the event ends, which holds back the message.
        tap("HelpButton");
        Player::wait(60);
        if (byLink) {
            // A link takes the player straight to the friend's challenge, so there is no message
            // to confirm, yet the event changes all the same.
            Platform::Local::Screen::instance().openLink(
                R"(https://play.pelmora.example/word?challenge={"ChallengerName":"Ann","Word":"TABLE","Language":"English"})");
        } else {
            Player::pressKey(Qt::Key_Back);
            // Too short for the tower to bring up the message by itself. It has to come when the
            // player leaves.
            Player::wait(0.1);
            tap("BackButton");
            Player::wait(3);
            EXPECT_EQ(event().Config()->eventConfig.id, id);
            tap("endOfEvent");
        }
        waitFor([&] { return !page() && event().Config()->eventConfig.id != id; });
        Player::wait(5);
        // The challenge opens for the link and in no other case.
        EXPECT_EQ(Scenes::instance().find<PlayChallengeController>() != nullptr, byLink);
    }
}

TEST_F(TrelluneJourney, LeavingTheTutorialOfAnEndedEventTellsSo)
{
    openEvent();
    FrameLoop::instance().useManualTime(event().Events()->GetSchedule().GetEndDateTime().addSeconds(-30));
    start();
    event().ForceInitialize();
    // The tutorial hasn't been completed, so this opens it on the board instead of the tower.
    event().LoadLandingPageScene();
    // The end passes during the tutorial, where nobody has been told yet.
    waitFor([] { return game() && event().HasEnded(); });
    Player::pressKey(Qt::Key_Back);
    waitFor([this] { return sees("endOfEvent"); });
    Player::wait(1);
    tap("endOfEvent");
    waitFor([this] { return !page() && sees("daily5"); });
    // The mark is reset with the change of event, though the player never got to see this one's
    // help.
    EXPECT_FALSE(saves().WasHelpPopupOpened()) << "the next event explains itself";
}

TEST_F(TrelluneJourney, LeavingAnEndedEventWhileTheHeroWalksTellsSo)
{
    openEvent();
    FrameLoop::instance().useManualTime(event().Events()->GetSchedule().GetEndDateTime().addSeconds(-60));
    event().TutorialCompleted();
    saves().SetHelpPopupOpened();
    restartInEvent();
    startLevel();
    // The level is started before the end and solved after it.
    waitFor([] { return event().HasEnded(); });
    solveLevel();
    finishResult();
    tap("levelGoOn");
    // Stops as soon as the page is there, so that the back key comes while the hero is still
    // walking.
    waitFor([] { return page() && !GameManager::Instance()->IsSwitching(); });
    EXPECT_FALSE(sees("trellunePlay"));
    Player::pressKey(Qt::Key_Back);
    waitFor([this] { return sees("endOfEvent"); });
}

// A level that lasts longer than its event can be finished, won or lost. Then the event is over.
class LastLevel : public TrelluneJourney, public testing::WithParamInterface<bool>
{};

TEST_P(LastLevel, SellsAndPromisesNothing)
{
    const bool isWon = GetParam();
    FrameLoop::instance().useManualTime(DateTime(2026, 3, 29, 23, 59, 0, DateTime::Kind::Utc));
    openEvent();
    event().TutorialCompleted();
    saves().SetHelpPopupOpened();
    // In this phase a win normally promises points for the board. That is what must be missing
    // from the result.
    saves().RegisterTowerPhaseCompleted("English");
    // Enough gems to continue, so a missing offer can't be explained by an empty purse.
    EconomyManager::Instance()->Give({"GEM", 500}, Category::Cheat);
    EconomyManager::Instance()->Give({"HINT_QZ_AUTO_SWAP", 1}, Category::Cheat);
    event().LoadLandingPageScene();
    waitForPage();
    startLevel();
    // The player owns no undo; the button is there because it can be bought. After the end it has
    // to go.
    EXPECT_TRUE(sees("HINT_QZ_UNDO"));
    Player::wait(60);
    EXPECT_FALSE(sees("HINT_QZ_UNDO")) << "no more are sold";
    if (isWon) {
        tap("HINT_QZ_AUTO_SWAP"); // an owned hint
        Player::wait(3);
        // The one that was owned has been used, and no other can be bought in its place.
        EXPECT_FALSE(sees("HINT_QZ_AUTO_SWAP"));
        picture("trellune-outlasted");
        solveLevel();
    } else {
        // Leaves a single life, so the lost level takes the last one.
        EconomyManager::Instance()->Use({"EVENT_TOKEN_QZ", lives() - 1}, Category::Cheat);
        loseLevel();
    }
    finishResult(); // with no offer to continue
    picture(isWon ? "trellune-outlasted-won" : "trellune-outlasted-lost");
    EXPECT_FALSE(sees(text("trellune_try_again")));
    // The points this result would have promised before the end: the swaps left plus one.
    const int promised = game()->puzzle().remainingSwaps() + 1;
    EXPECT_FALSE(sees(fillGain(text("leaderboards_widget_points"), "score", promised)));
    // An empty date also means that no result will be announced later for this level.
    EXPECT_EQ(saves().GetLeaderboardParticipationDate(), DateTime::minimum()) << "no board has taken points";
    tap("levelGoOn");
    waitFor([this] { return sees("endOfEvent"); });
    Player::wait(1);
    tap("endOfEvent");
    waitFor([this] { return sees("daily5"); });
}

INSTANTIATE_TEST_SUITE_P(Ends, LastLevel, testing::Bool(),
                         [](const auto &info) { return info.param ? "Won" : "Lost"; });

TEST_F(TrelluneJourney, AVideoForALifeLeadsIntoNoEndedEvent)
{
    const DateTime end(2026, 3, 30, 0, 0, 0, DateTime::Kind::Utc);
    FrameLoop::instance().useManualTime(end.addSeconds(-60));
    openEvent();
    event().TutorialCompleted();
    saves().SetHelpPopupOpened();
    event().LoadLandingPageScene();
    waitForPage();
    // Without lives the play button leads to the offer of lives instead of a level.
    EconomyManager::Instance()->Use({"EVENT_TOKEN_QZ", lives()}, Category::Cheat);
    tap("trellunePlay");
    // The offer stays open until five seconds before the end, when it still stands.
    waitFor([&] { return utcNow() > end.addSeconds(-5); });
    Platform::Local::network().latency = 5; // so the video comes, and ends, after the event
    tap("livesAd");
    waitFor([] { return lives() == 1; }); // the player has watched it
    Player::wait(5);
    // The life has arrived, but the level that the player wanted belongs to an event that is over.
    EXPECT_FALSE(game());
    EXPECT_TRUE(sees("endOfEvent"));
}

TEST_F(TrelluneJourney, TheTopHoldsNobodyWithoutALine)
{
    openEvent();
    event().TutorialCompleted();
    // As many levels as the tower has count as done, so the page opens at the top with its reward
    // still waiting.
    saves().RegisterVictory("English", event().Config()->levelCount(), 0);
    event().LoadLandingPageScene();
    waitFor([this] { return sees("collectTower"); });
    Player::wait(1);
    const auto gems = [] { return EconomyManager::Instance()->GetBalance("GEM"); };
    const int before = gems();
    // Offline and signed out, the reward can't be paid. Collecting it must still let the player go
    // on.
    Platform::Local::network().offline = true;
    Platform::services().accounts->signOut();
    tap("collectTower");
    Player::wait(4);
    Player::pressKey(Qt::Key_Back); // closes the leaderboard's help
    waitForPage();
    EXPECT_EQ(gems(), before);
    Player::pressKey(Qt::Key_Back);
    waitFor([this] { return !page() && sees("daily5"); });
    Platform::Local::network().offline = false;
    // The gems come by themselves once there is a network, with no further tap.
    waitFor([&] { return gems() != before; });
    EXPECT_EQ(gems(), before + 250);
}

TEST_F(TrelluneJourney, EachBoardHasItsResultThoughTheOneBeforeWaits)
{
    // The event's last half hour.
    FrameLoop::instance().useManualTime(DateTime(2026, 3, 29, 23, 30, 0, DateTime::Kind::Utc));
    openEvent();
    event().TutorialCompleted();
    // Finishes the tower phase without playing and wins one level, which enters the player on the
    // board of the running event.
    const auto scoreOnBoard = [] {
        saves().RegisterTowerPhaseCompleted("English");
        event().LevelFinished(true, event().MakePuzzle());
        Player::wait(5);
    };
    scoreOnBoard();
    Player::wait(1800);
    scoreOnBoard(); // in the next event
    for (const bool isLast : {false, true}) {
        start();
        event().ForceInitialize();
        Player::wait(5);
        GameManager::Instance()->LoadMainMenuScene();
        waitFor([this] { return sees("collectResult"); });
        Player::wait(1);
        tap("collectResult");
        // The first result leaves the date standing, because the second board still waits for its
        // own. The second result clears it.
        EXPECT_EQ(saves().GetLeaderboardParticipationDate() == DateTime::minimum(), isLast);
        // Four weeks later the second event is over as well, so the next round finds its result.
        FrameLoop::instance().useManualTime(utcNow().addDays(28));
    }
}

TEST_F(TrelluneJourney, TheBoardIsAskedAgainAndItsResultWaitsForTheMenu)
{
    // The event's last half hour.
    FrameLoop::instance().useManualTime(DateTime(2026, 3, 29, 23, 30, 0, DateTime::Kind::Utc));
    openEvent();
    event().TutorialCompleted();
    saves().RegisterTowerPhaseCompleted("English");
    event().LevelFinished(true, event().MakePuzzle());
    Player::wait(5);
    FrameLoop::instance().useManualTime(utcNow().addDays(1));
    // More failures than the game can ask for in the few seconds below, so the result is still
    // unknown when the network recovers.
    for (int request = 0; request < 50; ++request)
        Platform::Local::network().failNext("Leaderboards.versions", {Platform::Failure::Kind::Service, "busy"});
    start();
    event().ForceInitialize();
    Player::wait(5);
    // A new state drops the failures that are left over, along with everything else that the local
    // network remembered.
    Platform::Local::network() = {};

    GameManager::Instance()->OpenMainMenuOnCalendar({});
    for (int second = 0; second < 10; ++second) {
        Player::wait(1);
        // The result is ready long before this, but it must not cover the calendar. It appears
        // when the calendar is closed.
        ASSERT_FALSE(sees("collectResult")) << "over the calendar";
    }
    Player::pressKey(Qt::Key_Back);
    waitFor([this] { return sees("collectResult"); });
}

TEST_F(TrelluneJourney, TheBoardIsThereAfterNewSettings)
{
    openEvent();
    event().TutorialCompleted();
    saves().RegisterTowerPhaseCompleted("English");
    event().LevelFinished(true, event().MakePuzzle());
    for (const bool isNew : {false, true}) {
        if (isNew) {
            // The extra space changes the text but not its meaning: the same event is read again
            // from settings that count as new.
            publish("trellune_config", TrelluneSettings::TrelluneConfig() + u' ');
            tellChange(Change::Settings);
        }
        Player::wait(5);
        event().LoadLandingPageScene();
        waitForPage();
        Player::wait(5);
        // The second round fails if the handler is made anew with the settings but never loads its
        // entries.
        EXPECT_TRUE(event().Board()->LiveEntry) << isNew;
        event().LoadMainMenuScene();
        waitFor([this] { return !page() && sees("daily5"); });
    }
}

// Players who keep tapping get to the next level quickly.
TEST_F(TrelluneJourney, TheNextLevelIsNear)
{
    makeScreensAtOnce();
    openEvent();
    skipTutorial();
    startLevel();
    const auto now = [] { return FrameLoop::instance().time(); };
    const auto isReady = [this](const char *button) { return sees(button) && find(button)->isEnabled(); };
    // The last move is kept back so that the time can be taken from the moment it completes the
    // puzzle.
    QList<Swap> moves = solve(game()->puzzle());
    const Swap last = moves.takeLast();
    for (const Swap &move : moves)
        swap(move);
    Player::tap(cell(last.firstNodePos));
    Player::tap(cell(last.secondNodePos));
    // Until the animation ends.
    while (cell(last.firstNodePos)->property("type").toInt() != int(NodeType::PuzzleComplete))
        Player::wait(0.05);
    // Both limits below count from here, in the time of the frame loop and not of the wall clock.
    const double begin = now();
    while (!isReady("levelGoOn") && now() < begin + 10) {
        Player::tapAt({540, 1200}); // skips the cheer
        Player::wait(0.3);
    }
    EXPECT_LE(now() - begin, 2);
    std::printf("crossword: the button after %.1f s\n", now() - begin);
    Player::tap(find("levelGoOn"));
    // The loops run longer than the limits allow, so a slow game fails with its measured time
    // instead of hanging.
    while (!(game() && !game()->IsInputDisabled()) && now() < begin + 30) {
        if (isReady("trellunePlay"))
            Player::tap(find("trellunePlay"));
        else
            Player::tapAt({540, 1200});
        Player::wait(0.3);
    }
    std::printf("crossword: the next board after %.1f s\n", now() - begin);
    // Five seconds for the whole way, including the two that the button may take.
    EXPECT_LE(now() - begin, 5);
}

TEST_F(TrelluneJourney, AThumbThatSlipsToAnotherLetterSelectsNothing)
{
    openEvent();
    skipTutorial();
    startLevel();
    // The finger goes down on one letter and up on the other, which together would be a right
    // move. It must cost no swap and leave nothing selected.
    const int budget = game()->puzzle().remainingSwaps();
    const Swap move = solve(game()->puzzle()).first();
    Player::swipe({cell(move.firstNodePos), cell(move.secondNodePos)});
    Player::wait(1);
    EXPECT_EQ(game()->puzzle().remainingSwaps(), budget);
    EXPECT_FALSE(game()->SelectedNode());
}

TEST_F(TrelluneJourney, WaitsForNoLetterToMove)
{
    openEvent();
    skipTutorial();
    // Seconds from one tap to the next, from leisurely to hasty. Each pace plays a level of its
    // own.
    for (const double pace : {0.6, 0.45, 0.3, 0.27, 0.24, 0.22, 0.2}) {
        startLevel();
        const int budget = game()->puzzle().remainingSwaps();
        const QList<Swap> moves = solve(game()->puzzle());
        // All points are worked out before the first tap, since looking them up in between would
        // depend on letters that are moving.
        QList<QPointF> taps;
        for (const Swap &move : moves) {
            for (const Position at : {move.firstNodePos, move.secondNodePos})
                taps << cell(at)->mapToScene({cell(at)->width() / 2, cell(at)->height() / 2});
        }
        for (const QPointF point : taps) {
            Player::tapAt(point, [] { Player::wait(0.05); }); // a finger rests for a tenth of a second
            // The tap itself takes up to 0.15 s of the pace; the rest is waited for here.
            Player::wait(pace - 0.15);
        }
        Player::wait(1);
        ASSERT_TRUE(game()->puzzle().IsPuzzleCompleted()) << pace;
        // Exactly as many swaps as the solution has: a lost or doubled tap would leave the puzzle
        // unsolved or cost more.
        EXPECT_EQ(game()->puzzle().remainingSwaps(), budget - moves.size()) << pace;
        finishResult();
        tap("levelGoOn");
        waitForPage();
    }
}

// Each hint is tapped as soon as a careful finger can, while the letters are still moving.
TEST_F(TrelluneJourney, UsesHintsRightAfterASwap)
{
    openEvent();
    skipTutorial();
    startLevel();
    for (const char *hint : {"HINT_QZ_UNDO", "HINT_QZ_AUTO_SWAP"})
        EconomyManager::Instance()->Give({hint, 2}, Category::Cheat);
    const int budget = game()->puzzle().remainingSwaps();
    const int right = game()->puzzle().rightCells();
    // Waits 0.35 s where swap() waits a whole second, so the next tap meets letters on their way.
    const auto touch = [this](QQuickItem *item) {
        Player::tapAt(item->mapToScene({item->width() / 2, item->height() / 2}));
        Player::wait(0.35);
    };
    const Swap wasted = wastedMove();
    touch(cell(wasted.firstNodePos));
    touch(cell(wasted.secondNodePos));
    touch(find("HINT_QZ_UNDO"));
    // The undo must take back the swap even though its letters haven't arrived yet.
    EXPECT_EQ(game()->puzzle().remainingSwaps(), budget);
    Player::wait(0.1);
    touch(find("HINT_QZ_AUTO_SWAP"));
    EXPECT_GT(game()->puzzle().rightCells(), right);
}

TEST_F(TrelluneJourney, AnUnknownHintCostsNothing)
{
    openEvent();
    publish("trellune_hints_config",
            R"({"hints":[{"id":"HINT_REVEAL_LETTER","cost":[{"id":"GEM","amount":20}]}]})"); // of another game
    skipTutorial();
    startLevel();
    EconomyManager::Instance()->Give({"GEM", 100}, Category::Cheat);
    const int gems = EconomyManager::Instance()->GetBalance("GEM");
    // The button is shown with its price and the gems are there, but the board doesn't know what
    // the hint does. So it must not charge for it.
    tap("HINT_REVEAL_LETTER");
    Player::wait(1);
    EXPECT_EQ(EconomyManager::Instance()->GetBalance("GEM"), gems);
}

TEST_F(TrelluneJourney, EveryFrameIsReadyInTime)
{
    openEvent();
    FrameTimes frames;
    // Names the stretch that follows, so the printed list tells where the slow frames were.
    frames.at("opening the tower");
    skipTutorial();
    frames.at("opening a level");
    startLevel();
    frames.at("swapping");
    solveLevel();
    frames.at("the result");
    finishResult();
    frames.at("back to the tower");
    tap("levelGoOn");
    waitForPage();
    frames.printWorst(8);
    EXPECT_LT(frames.longestInRelease(), 3 * FrameTimes::Limit) << "whole screens are created";
}

// Taps without waiting, swaps, the back key and restarts, while the sanitizers and the engine's warnings look for
// errors. ROUGH_PLAYS=100 in the environment plays longer.
TEST_F(TrelluneJourney, SurvivesRoughPlay)
{
    // Names that stand here twice are tapped twice as often.
    const char *const buttons[] = {
        "trellunePlay", "levelGoOn",       "levelGoOn",        "levelShare",      "BackButton",   "HelpButton",
        "Collect",      "trelluneLives",   "livesAd",          "livesPack",       "resultBack",   "HINT_QZ_UNDO",
        "hintsHelp",    "continueDecline", "continueCurrency", "eventTrellune",   "continueAd",   "HINT_QZ_AUTO_SWAP",
        "collectTower", "announcementGo",  "endOfEvent",       "Tap to continue", "collectResult"};
    // An unset variable counts as 0, which still gives one play.
    const int plays = std::max(1, qEnvironmentVariableIntValue("ROUGH_PLAYS"));
    for (int seed = 1; seed <= plays && !HasFailure(); ++seed) {
        SCOPED_TRACE(seed);
        // Seeded with the number of the play, so one that failed can be repeated by its number.
        std::mt19937 random{unsigned(seed)};
        // Taken directly from the generator, whose numbers are the same on each platform; those of
        // the standard distributions may differ.
        const auto below = [&](int end) { return int(random() % unsigned(end)); };
        start();
        // The very first start asks for a language; later ones find it saved.
        if (GameManager::Instance()->SelectedLanguageName().isEmpty())
            tap("languageEN");
        event().ForceInitialize();
        EconomyManager::Instance()->Give({"GEM", 500}, Category::Cheat);
        // Begins at a random level, so different floors get their turn.
        saves().RegisterVictory("English", below(26), below(20));
        event().LoadLandingPageScene();
        for (int i = 0; i < 250 && !HasFailure(); ++i) {
            // Out of 100: below 55 a swap if the board takes one, otherwise a button like those up
            // to 89; then three for the back key and one for a restart. The last six only wait.
            const int act = below(100);
            if (act < 55 && game() && game()->isActiveInHierarchy() && !game()->IsInputDisabled()) {
                const QList<Swap> moves = solve(game()->puzzle());
                // Two of three moves are wasted, so levels are lost as well as won. A solved
                // puzzle has no moves left to choose from.
                const Swap move = below(3) || moves.isEmpty() ? wastedMove() : moves.first();
                for (const Position at : {move.firstNodePos, move.secondNodePos}) {
                    // The first tap may have changed the screen, so the second letter can be
                    // missing.
                    if (QQuickItem *letter = cell(at))
                        Player::tap(letter);
                }
            } else if (act < 90) {
                QQuickItem *button = find(QLatin1String(buttons[below(int(std::size(buttons)))]));
                if (button && button->isEnabled())
                    Player::tap(button);
            } else if (act < 93) {
                Player::pressKey(Qt::Key_Back);
            } else if (act == 93) {
                start();
                event().ForceInitialize();
                event().LoadLandingPageScene();
            }
            // From no pause at all up to 1.1 s, so taps fall into animations as well as between
            // them.
            Player::wait(below(12) * 0.1);
        }
        // Whatever state the play ended in, the back key must lead to the menu within 30 tries.
        // Rewards have to be collected on the way.
        for (int i = 0; i < 30 && !Scenes::instance().isLoaded("MainMenuScene"); ++i) {
            for (const char *way : {"Collect", "collectTower", "OK"}) {
                if (sees(way))
                    tap(way);
            }
            Player::pressKey(Qt::Key_Back);
            Player::wait(3);
        }
        EXPECT_TRUE(Scenes::instance().isLoaded("MainMenuScene")) << "there is no way home";
    }
}

// Only takes pictures to look at.
TEST_F(TrelluneJourney, Pictures)
{
    // The look is added to each picture's name, so the pictures of different looks don't replace
    // each other.
    inEveryLook([&](const QString &look) {
        event().ForceInitialize();
        GameManager::Instance()->LoadMainMenuScene();
        Player::wait(4);
        pictureOfWords("trellune-menu" + look);
        event().TutorialCompleted();
        saves().SetHelpPopupOpened();
        event().LoadLandingPageScene();
        waitForPage();
        pictureOfWords("trellune-landing" + look);
        tap("trelluneLives");
        Player::wait(1);
        pictureOfWords("trellune-lives" + look);
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
        startLevel();
        pictureOfWords("trellune-level" + look);
        loseLevel();
        waitFor([this] { return sees("continueDecline"); });
        Player::wait(1);
        pictureOfWords("trellune-offer" + look);
        // Tapped twice, as the first tap brings the warning and the second one declines.
        tap("continueDecline");
        tap("continueDecline");
        finishResult();
        pictureOfWords("trellune-defeat" + look);
        tap("levelGoOn");
        waitForBoard();
        solveLevel();
        finishResult();
        pictureOfWords("trellune-victory" + look);
        // Makes up for the life of the lost level, so that later looks don't run out of lives.
        EconomyManager::Instance()->Give({"EVENT_TOKEN_QZ", 1}, Category::Cheat);
    });
}
