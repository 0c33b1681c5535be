/*
 * Plays the Seltrane event in the running game: taps, swipes and the back key go in as a player
 * would give them, and the tests look at the scenes, the balance and the saved progress. The
 * fixture brings the game to a known place, usually with openEvent, skipTutorials and openLevel in
 * this order, and waits until a scene takes input. Words to trace come from solving the shown
 * board with the game's dictionary. Balance and progress outlast a call of start(), which is how
 * restarts are tested, and the clock is moved to make an event end.
 */
#include "Economy/CurrencyIds.h"
#include "Economy/EconomyManager.h"
#include "Engine/Texts.h"
#include "Engine/FrameLoop.h"
#include "Journey/FrameTimes.h"
#include "Journey/Journey.h"
#include "Platform/Local/LocalAnalytics.h"
#include "SaveData/SeltraneDataHandler.h"
#include "Seltrane/EventHandler.h"
#include "Seltrane/Gameplay/EndGameController.h"
#include "Seltrane/Gameplay/GameplayController.h"
#include "Seltrane/LandingPage/LandingPageController.h"
#include "Seltrane/Levels/MatrixUtils.h"
#include "Seltrane/SeltraneManager.h"
#include "Seltrane/SeltraneSettings.h"
#include "Shell/AdManager.h"
#include "Shell/ChronoManager.h"
#include "Shell/GameManager.h"
#include "Shell/ShellSources.h"
#include "Store/ShopManager.h"

#include <random>

using namespace Pelmora;
using namespace Pelmora::Seltrane;

namespace {

// The accessors look up their scene on each call, since loading another one replaces it. game()
// and page() are null while their scene isn't there, so conditions for waitFor test the pointer
// first.
class SeltraneJourney : public Journey
{
protected:
    static SeltraneManager &event() { return *SeltraneManager::Instance(); }
    static Gameplay::GameplayController *game() { return Scenes::instance().find<Gameplay::GameplayController>(); }
    static LandingPage::LandingPageController *page()
    {
        return Scenes::instance().find<LandingPage::LandingPageController>();
    }
    static int keys() { return EconomyManager::Instance()->GetBalance(CurrencyIds::SeltraneToken); }

    // The menu with the event, which normally opens after a few classic games.
    void openEvent(const QString &language = QStringLiteral("English"))
    {
        startInMenu(language);
        event().ForceInitialize();
        GameManager::Instance()->LoadMainMenuScene();
        Player::wait(4);
    }
    void skipTutorials()
    {
        // The flags have to be set before the page is loaded. As long as the tracing tutorial
        // isn't completed, loading the page leads to the tutorial board instead, and waitForPage
        // would wait in vain.
        event().GameplayTutorialCompleted();
        event().LandingTutorialCompleted();
        event().LoadLandingPageScene();
        waitForPage();
    }
    void waitForPage()
    {
        waitFor([] { return page() && page()->TakesInput(); });
        Player::wait(1.5);
    }
    void waitForBoard()
    {
        waitFor([] { return game() && game()->TakesInput() && !game()->boardController->TilesArray.isEmpty(); });
        Player::wait(1.5);
    }

    void restart()
    {
        // Tutorials aren't marked here, so they must have been completed and saved earlier in the
        // test.
        start();
        event().ForceInitialize();
        event().LoadLandingPageScene();
        waitForPage();
    }

    // --- On the event's page ---
    // The number of visible pieces of confetti.
    static int paperOn(const QQuickItem *item)
    {
        // Walks down the item tree until it meets an item whose class name begins with Confetti;
        // that item's children are the pieces. A piece counts if its parent is visible, it isn't
        // fully transparent and it overlaps the page, so paper that has fallen past the edge is
        // left out.
        int pieces = 0;
        for (const QQuickItem *child : item->childItems()) {
            const QRectF place = page()->mapRectFromItem(child, child->boundingRect());
            if (!QLatin1String(item->metaObject()->className()).startsWith(QLatin1String("Confetti")))
                pieces += paperOn(child);
            else if (item->isVisible() && child->opacity() > 0 && page()->boundingRect().intersects(place))
                ++pieces;
        }
        return pieces;
    }
    void tapLevel(int index)
    {
        Player::tap(page()->boardController->GetButtonTiles()[index]);
        Player::wait(1.5);
    }
    void openLevel(int index) // buys it and starts it
    {
        // The first tap pays and the second starts, so there must be enough keys and no other
        // level may be open. For a level already bought, one tapLevel is enough.
        tapLevel(index);
        tapLevel(index);
        waitForBoard();
    }

    // --- On the board ---
    void trace(const BoardSolver::Path &path)
    {
        QList<QQuickItem *> tiles;
        for (const TilePosition position : path)
            tiles.append(game()->boardController->GetLetterTile(position));
        Player::swipe(tiles);
        // TheNextBoardIsNear takes these 0.2 seconds off its starting time, so both numbers belong
        // together.
        Player::wait(0.2);
    }
    static BoardSolver solve()
    {
        const GameManager &game = *GameManager::Instance();
        BoardSolver solver;
        // A board has to be open, because its letters are read from the controller. The local game
        // hides the static function of that name, hence the qualified call.
        solver.Solve(game.IsNewAddedLanguage() ? game.DefaultDictionary() : game.Dictionary,
                     MatrixUtils::ConvertListToMatrix(SeltraneJourney::game()->GetBoardSetup()).value());
        return solver;
    }
    static qsizetype solvedWords() // scorable words on the board, found or not
    {
        const GameManager &game = *GameManager::Instance();
        Difficulty difficulty;
        // Needs an open level: GetUnlockedLevel is -1 without one and can't serve as an index. The
        // difficulty is searched for by its id, so its place in the list doesn't matter.
        for (const Difficulty &each : event().Difficulties) {
            if (each.id == event().CurrentConfig()->levels[event().GetUnlockedLevel()].difficultyId)
                difficulty = each;
        }
        return splitWords(solve(), game.EndlessWords, difficulty).scorable.size();
    }
    void findWords(int count) // scorable ones
    {
        const BoardSolver solver = solve();
        // The list is taken before tracing, since fewer words remain after each one found. A count
        // above its size, such as 100, means all of them.
        const QStringList words = game()->GetRemainingScorableWords();
        for (const QString &word : words.first(std::min<qsizetype>(count, words.size())))
            trace(solver.TileComboPerWord.value(word));
    }
    void leaveResults()
    {
        waitFor([this] { return sees("continue"); });
        Player::wait(1);
        tap("continue");
        // Waits only for the page to exist; it may still be revealing its picture or giving a
        // gift, and some tests act right then.
        waitFor([] { return page(); });
    }
    void finishLevel()
    {
        findWords(100);
        leaveResults();
        waitForPage();
    }
};

} // namespace

// The page is above a banner, which is hidden while popups are open.
TEST_F(SeltraneJourney, ThePageStandsStillBehindPopups)
{
    openEvent();
    for (const int height : {1920, 2400}) {
        windowSize.setHeight(height);
        homeBar = height == 2400 ? 102 : 0;
        start();
        shellSources().isFirstDay = [] { return false; };
        event().ForceInitialize();
        skipTutorials();
        Player::wait(3);
        // Hiding the banner is what could shift the page, so without one the comparison would
        // prove nothing.
        EXPECT_TRUE(sees("bannerAd")) << height;
        QQuickItem *board = page()->boardController->GetButtonTiles().first();
        // Scene coordinates include the movement of the parents, not just that of the button.
        const auto place = [board] { return board->mapRectToScene(board->boundingRect()); };
        const QRectF home = place();
        const auto watch = [&](const char *deed) {
            // 60 steps of 0.05 seconds cover 3 seconds, so a passing jump can be noticed as well
            // as a lasting one. ASSERT leaves only the lambda, which gives one failure per deed
            // instead of sixty.
            for (int frame = 0; frame < 60; ++frame) {
                Player::wait(0.05);
                ASSERT_EQ(place(), home) << deed << " on " << height << ", frame " << frame;
            }
        };
        Player::tap(find("HelpButton"));
        watch("help");
        Player::pressKey(Qt::Key_Back);
        watch("closing it");
        page()->ShowMoreKeysPopup();
        watch("more keys");
        Player::pressKey(Qt::Key_Back);
        watch("closing them");
    }
}

TEST_F(SeltraneJourney, FromTheAnnouncementThroughTheTutorialsToTheFirstLevel)
{
    openEvent();
    picture("seltrane-announcement");
    tap("announcementGo");
    waitForBoard();
    picture("seltrane-tutorial");
    Player::tapAt({540, 1700}); // closes the welcome message
    Player::wait(1.5);
    const auto tutorials =
        parseJson<QList<TutorialConfig>>(SeltraneSettings::SeltraneTutorialConfig().toUtf8()).value();
    const TutorialConfig tutorial = findTutorial(tutorials, QStringLiteral("English")).value();
    for (const TutorialWord &word : tutorial.words) {
        trace(word.positions);
        Player::wait(3);
    }
    picture("seltrane-tutorial-end");
    Player::tapAt({540, 1700});
    waitForPage();
    EXPECT_TRUE(SeltraneManager::saves().IsGameplayTutorialCompleted());

    picture("seltrane-hidden-picture");
    Player::tapAt({540, 1700});
    Player::wait(1.5);
    Player::tapAt({540, 1700});
    Player::wait(1.5);
    picture("seltrane-first-level");
    const int before = keys();
    tapLevel(1); // locked
    EXPECT_EQ(keys(), before);
    tapLevel(0);
    EXPECT_EQ(keys(), before - event().CurrentConfig()->levels[0].cost);
    Player::wait(1);
    tapLevel(0);
    waitForBoard();
    EXPECT_TRUE(SeltraneManager::saves().IsLandingTutorialCompleted());
    picture("seltrane-level");
    finishLevel();
    EXPECT_EQ(event().GetCompletedLevels(), QList<int>{0});
    picture("seltrane-page");
}

// The daily goal, the word run and the exchange also give keys to players who don't know the event yet.
TEST_F(SeltraneJourney, KeysEarnedBeforeTheFirstEventStay)
{
    startInMenu("English");
    EconomyManager::Instance()->Give({CurrencyIds::SeltraneToken, 5}, Category::Cheat);
    event().ForceInitialize();
    // The 5 keys earned and the event's initial balance add up on the first start; the second
    // start must not add the balance again.
    const int initial = event().CurrentConfig()->initialBalance;
    EXPECT_EQ(keys(), initial + 5);
    start();
    event().ForceInitialize();
    EXPECT_EQ(keys(), initial + 5);

    // Makes the save look as if the previous event had been the active one. The next start then
    // begins a new event, and the keys are set to the initial balance rather than raised by it.
    SeltraneManager::saves().ChangeActiveConfigId(event().CurrentConfig()->eventConfig.id - 1);
    start();
    event().ForceInitialize();
    EXPECT_EQ(keys(), initial) << "each following event starts with its own";
}

TEST_F(SeltraneJourney, ALevelGoesOnAfterARestartEvenWithoutAWordLeft)
{
    openEvent();
    skipTutorials();
    // Cleared so that the count below covers only this opening of the level.
    Platform::Local::recordedEvents().clear();
    openLevel(2);
    EXPECT_EQ(std::ranges::count(Platform::Local::recordedEvents(), "Start:Seltrane:" + game()->GetBoardSetup(),
                                 &Platform::Local::RecordedEvent::name),
              1);
    findWords(2);
    const QStringList left = game()->GetRemainingScorableWords();
    tap("wordsLists");
    Player::wait(1);
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    ASSERT_TRUE(game()) << "the back key closes the lists, not the level";
    EXPECT_TRUE(sees("wordsLists"));

    restart();
    EXPECT_EQ(event().GetUnlockedLevel(), 2);
    tapLevel(2);
    waitForBoard();
    EXPECT_EQ(game()->GetRemainingScorableWords(), left);

    // All words are found and saved, but the game is closed before the level ends.
    findWords(100);
    restart();
    // Found words are saved at once, but the level isn't completed until its end has been played.
    // Reopened with no words left, it has to end by itself, as findWords in finishLevel then
    // traces nothing.
    EXPECT_TRUE(event().GetCompletedLevels().isEmpty());
    tapLevel(2);
    finishLevel();
    EXPECT_EQ(event().GetCompletedLevels(), QList<int>{2});
    EXPECT_EQ(event().GetUnlockedLevel(), -1);
}

// Players who keep tapping get to the next board quickly.
TEST_F(SeltraneJourney, TheNextBoardIsNear)
{
    makeScreensAtOnce();
    openEvent();
    AdManager::Instance()->RemoveAds(); // one would follow the level
    skipTutorials();
    openLevel(0);
    const auto now = [] { return FrameLoop::instance().time(); };
    findWords(int(game()->GetRemainingScorableWords().size()));
    const double begin = now() - 0.2; // includes the wait after the last trace
    const auto takesTaps = [results = game()->endGameController] {
        const auto *panel = findChildView<Gameplay::GameOverPanel>(results);
        return panel && panel->property("takesInput").toBool();
    };
    // The deadline ends the loop if the panel never takes input; the check after it then fails
    // instead of the test hanging.
    while (!takesTaps() && now() < begin + 10) {
        Player::tapAt({540, 1200}); // skips the cheer
        Player::wait(0.3);
    }
    EXPECT_LT(now() - begin, 2.1);
    tap("continue");
    while (!(page() && page()->TakesInput()) && now() < begin + 20) {
        Player::tapAt({540, 1200});
        Player::wait(0.2);
    }
    std::printf("letter board: the event's page after %.1f s", now() - begin);
    for (int tap = 0; tap < 2; ++tap) { // buys the next level, then starts it
        waitFor([] { return page()->TakesInput(); });
        Player::tap(page()->boardController->GetButtonTiles()[1]);
        Player::wait(0.3);
    }
    while (!(game() && game()->TakesInput()) && now() < begin + 20)
        Player::wait(0.1);
    std::printf(", the next board after %.1f s\n", now() - begin);
    // begin is not moved in between, so the 5 seconds cover results, page, purchase and the next
    // board together.
    EXPECT_LE(now() - begin, 5);
}

TEST_F(SeltraneJourney, AllLevelsUncoverThePicture)
{
    openEvent(QStringLiteral("Korean")); // uses the English boards
    skipTutorials();
    const int levels = int(event().CurrentConfig()->levels.size());
    for (int i = 0; i < levels; ++i) {
        // Only the shortfall is given: with a cost of 30 and 12 keys it would be 18. With too few
        // keys the tap would offer more of them and the level would stay closed.
        const int missing = event().CurrentConfig()->levels[i].cost - keys();
        if (missing > 0)
            EconomyManager::Instance()->Give({CurrencyIds::SeltraneToken, missing}, Category::Roulette);
        openLevel(i);
        if (i == levels - 1)
            picture("seltrane-last-level");
        findWords(100);
        leaveResults();
        // A gift may have to be claimed before the page takes input, so waitForPage alone would
        // not do. The limit of twenty rounds keeps the loop from running forever.
        for (int seconds = 0; seconds < 20 && !page()->TakesInput(); ++seconds) {
            Player::wait(1);
            if (sees(text(QStringLiteral("rewards_claim")))) // for a gift
                tap(text(QStringLiteral("rewards_claim")));
        }
        waitForPage();
        ASSERT_EQ(event().GetCompletedLevels().size(), i + 1);
    }
    EXPECT_EQ(SeltraneManager::saves().GetProgressPoints(QStringLiteral("Korean")), levels);
    picture("seltrane-whole-picture");
    Player::wait(6);
    EXPECT_EQ(paperOn(page()), 0) << "it has rained, and nothing is left lying about";
    picture("seltrane-after-the-rain");
}

TEST_F(SeltraneJourney, HintsShowAWordUntilItIsFoundAndCountWordsOnTiles)
{
    openEvent();
    skipTutorials();
    EconomyManager &economy = *EconomyManager::Instance();
    economy.Give({CurrencyIds::SeltraneRandomWordHint, 2}, Category::Roulette);
    economy.Give({CurrencyIds::SeltraneWordCountHint, 1}, Category::Roulette);
    openLevel(4);

    const QString wordHint = CurrencyIds::SeltraneRandomWordHint;
    tap(wordHint);
    const auto hinted = event().GetRandomWordHintTiles();
    ASSERT_TRUE(hinted);
    // The wait grows with the length of the hinted word: 1.5 seconds for five letters.
    Player::wait(0.3 * double(hinted->size()));
    picture("seltrane-word-hint");
    tap(wordHint); // only one hint at a time
    EXPECT_EQ(economy.GetBalance(wordHint), 1);

    tap(CurrencyIds::SeltraneWordCountHint);
    Player::wait(2);
    const auto counted = event().GetWordCountHintTiles();
    ASSERT_TRUE(counted && counted->size() == 1);
    const auto *tile = game()->boardController->GetLetterTile(counted->first());
    EXPECT_TRUE(tile->property("countsWords").toBool());
    EXPECT_GT(tile->property("containsCount").toInt(), 0);

    // Both hints are kept after a restart.
    restart();
    tapLevel(4);
    waitForBoard();
    EXPECT_EQ(event().GetRandomWordHintTiles(), hinted);
    EXPECT_TRUE(game()->boardController->GetLetterTile(counted->first())->property("countsWords").toBool());
    trace(*hinted);
    EXPECT_FALSE(event().GetRandomWordHintTiles());
    EXPECT_EQ(game()->GetRemainingScorableWords().size() + 1, solvedWords());
}

TEST_F(SeltraneJourney, GoesOnWhileTheBoardMoves)
{
    openEvent();
    skipTutorials();
    EconomyManager &economy = *EconomyManager::Instance();
    for (const QLatin1String hint : {CurrencyIds::SeltraneWordCountHint, CurrencyIds::SeltraneRandomWordHint})
        economy.Give({hint, 1}, Category::Roulette);
    openLevel(4);
    const auto touch = [](const QQuickItem *button) {
        Player::tapAt(button->mapToScene({button->width() / 2, button->height() / 2}));
    };
    const auto *board = game()->boardController;
    // The taps follow each other after 0.2 seconds, and none may be lost: three quarter turns add
    // up to -270 degrees.
    for (int turns = 0; turns < 3; ++turns) {
        touch(board->rotationButton);
        Player::wait(0.2);
    }
    // The check falls close to the end of the turn, hence the 5 degrees of tolerance; once a word
    // has been traced, the angle must be exact.
    Player::wait(0.25);
    EXPECT_NEAR(board->turntable->rotation(), -270, 5);
    const qsizetype words = game()->GetRemainingScorableWords().size();
    findWords(1);
    EXPECT_EQ(game()->GetRemainingScorableWords().size(), words - 1);
    EXPECT_EQ(board->turntable->rotation(), -270);

    Player::wait(1);
    for (const QLatin1String hint : {CurrencyIds::SeltraneWordCountHint, CurrencyIds::SeltraneRandomWordHint}) {
        // The second hint is tapped half a second after the first, without waiting for that one to
        // finish. A balance of 0 shows that each tap was accepted.
        touch(find(hint));
        Player::wait(0.5);
        EXPECT_EQ(economy.GetBalance(hint), 0) << hint.data();
    }
    findWords(1);
    EXPECT_EQ(game()->GetRemainingScorableWords().size(), words - 2);
}

TEST_F(SeltraneJourney, HintsCostWhatTheySay)
{
    openEvent();
    skipTutorials();
    EconomyManager &economy = *EconomyManager::Instance();
    economy.Give({"GEM", 500}, Category::Cheat);
    openLevel(4);
    const QString wordHint = CurrencyIds::SeltraneRandomWordHint;
    const auto *button = qobject_cast<HintButton *>(find(wordHint));
    const auto config = Hints::readHintsConfig(SeltraneSettings::SeltraneHintsConfig());
    const auto hint = std::ranges::find(config->hints, wordHint, &Hints::HintData::id);
    // The price depends on how many hints were bought before, so the button must show price(0),
    // and price(1) right after the purchase. The player has gems but was given no hints, so a tap
    // buys one.
    for (int bought = 0; bought < 2; ++bought) {
        const int gems = economy.GetBalance("GEM");
        const int price = button->amount;
        EXPECT_EQ(price, hint->price(bought).amount);
        tap(wordHint);
        EXPECT_EQ(economy.GetBalance("GEM"), gems - price);
        EXPECT_EQ(button->amount, hint->price(bought + 1).amount) << "at once";
        // Only one word hint can be open, so its word has to be found before the next can be
        // bought.
        trace(*event().GetRandomWordHintTiles());
        Player::wait(1);
    }
}

TEST_F(SeltraneJourney, KeysAreNeverSpentInVain)
{
    openEvent();
    skipTutorials();
    const SeltraneConfig config = *event().CurrentConfig();
    Level broken = config.levels.first();
    broken.boards = {{QStringLiteral("ABCDE"), QStringLiteral("EN")}};
    const int before = keys();
    EXPECT_FALSE(event().UnlockLevel(broken, QStringLiteral("EN"))) << "five letters are no board";
    // UnlockLevel doesn't fall back to the English boards, though Korean is played on them; the
    // caller has to pass the language of the board.
    EXPECT_FALSE(event().UnlockLevel(config.levels.first(), QStringLiteral("KO"))) << "no board in this language";
    EXPECT_EQ(keys(), before);
    EXPECT_EQ(event().GetUnlockedLevel(), -1);

    // Leaves exactly one key, too few for the first level, so the tap opens the offer of more keys
    // instead of unlocking it.
    EconomyManager::Instance()->Use({CurrencyIds::SeltraneToken, before - 1}, Category::Cheat);
    tapLevel(0);
    EXPECT_TRUE(sees(text(QStringLiteral("event_get_tokens_title"))));
    picture("seltrane-more-keys");
    EXPECT_EQ(keys(), 1);
    EXPECT_EQ(event().GetUnlockedLevel(), -1);
}

TEST_F(SeltraneJourney, AnEndedEventStaysUntilThePlayerKnows)
{
    openEvent();
    skipTutorials();
    openLevel(0);
    finishLevel();
    const int id = event().CurrentConfig()->eventConfig.id;
    GameManager::Instance()->LoadMainMenuScene();
    Player::wait(5);
    const qsizetype levels = event().CurrentConfig()->levels.size();
    EXPECT_TRUE(sees(QStringLiteral("Completed 1/%1").arg(levels)));
    picture("seltrane-button");
    tap("eventSeltrane");
    waitForPage();
    const DateTime later = event().CurrentConfig()->eventConfig.schedule().GetEndDateTime() + TimeSpan::fromMinutes(1);
    // With the shop open when the event ends, the player can't have been told yet, so the config
    // must stay the same until then.
    ShopManager::Instance()->OpenShop();
    Player::wait(3);
    ChronoManager::Instance()->StartClock(later);
    Player::wait(3);
    EXPECT_EQ(event().CurrentConfig()->eventConfig.id, id);
    Player::pressKey(Qt::Key_Back); // closes the shop
    Player::wait(3);
    picture("seltrane-over");
    tap("endOfEvent");
    waitFor([this] { return sees("settings") || sees("announcementGo"); }); // the next event may be announced
    ChronoManager::Instance()->StartClock(later); // the menu has reset the clock to the server's time
    Player::wait(3);
    ASSERT_TRUE(event().CurrentConfig());
    EXPECT_EQ(event().CurrentConfig()->eventConfig.id, id + 1);
    EXPECT_EQ(keys(), event().CurrentConfig()->initialBalance);
    EXPECT_TRUE(event().GetCompletedLevels().isEmpty());
}

TEST_F(SeltraneJourney, AnEventThatEndsDuringAnExplanationIsTold)
{
    const auto tapOn = [] {
        Player::tapAt({540, 1700});
        Player::wait(1.5);
    };
    const auto tapFirstLevel = [this, tapOn] {
        tapOn();
        tapOn();
        tapLevel(0);
    };
    const auto wait = [] {};
    const auto leave = [] { Player::pressKey(Qt::Key_Back); };
    // A case names the explanation on the screen when time runs out, and what the player does
    // around that moment. In picture-tapped the player taps on after the end; in level the same
    // taps come before it, so the event ends during a later explanation.
    const struct
    {
        const char *explanation;
        bool knowsTracing;
        std::function<void()> before, after; // what the player does before and after the end
    } Cases[] = {
        {"tracing", false, wait, leave},      {"picture", true, wait, wait},
        {"picture-left", true, wait, leave},  {"picture-tapped", true, wait, tapFirstLevel},
        {"level", true, tapFirstLevel, wait},
    };
    openEvent();
    for (const auto &each : Cases) {
        SCOPED_TRACE(each.explanation);
        // Puts the clock 30 seconds before the end of the handler's event, which then ends by
        // itself during the explanation. Each case finishes in another event, so the cases use up
        // several and need enough of them in the settings.
        FrameLoop::instance().useManualTime(event().EventHandler->GetSchedule().GetEndDateTime().addSeconds(-30));
        start();
        event().ForceInitialize();
        const int id = event().CurrentConfig()->eventConfig.id;
        if (each.knowsTracing)
            event().GameplayTutorialCompleted();
        event().LoadLandingPageScene();
        // A player who doesn't know tracing gets the tutorial board instead of the page, so either
        // scene will do.
        waitFor([] { return page() ? page()->TakesInput() : game() && game()->TakesInput(); });
        Player::wait(1.5);
        each.before();
        waitFor([] { return event().EventHandler->HasEnded(); });
        each.after();
        waitFor([this] { return sees("endOfEvent"); });
        Player::wait(1);
        picture(QStringLiteral("seltrane-over-") + each.explanation);
        EXPECT_EQ(event().CurrentConfig()->eventConfig.id, id);
        tap("endOfEvent");
        waitFor([&] { return !page() && !GameManager::Instance()->IsSwitching(); });
        Player::wait(1);
        EXPECT_NE(event().CurrentConfig()->eventConfig.id, id);
    }
}

TEST_F(SeltraneJourney, AfterTheEndALevelCanBeFinishedButNothingIsSold)
{
    openEvent();
    skipTutorials();
    openLevel(0);
    EconomyManager::Instance()->Give({CurrencyIds::SeltraneRandomWordHint, 1}, Category::Cheat);
    EXPECT_TRUE(sees(CurrencyIds::SeltraneWordCountHint));
    // The word count hint would have to be bought, so its button goes when the event ends; the
    // word hint is owned and stays.
    ChronoManager::Instance()->StartClock(event().CurrentConfig()->eventConfig.schedule().GetEndDateTime());
    Player::wait(3);
    EXPECT_FALSE(sees(CurrencyIds::SeltraneWordCountHint));
    EXPECT_TRUE(sees(CurrencyIds::SeltraneRandomWordHint)) << "the player's own";
    picture("seltrane-outlasted");
    finishLevel();
    waitFor([this] { return sees("endOfEvent"); });
}

TEST_F(SeltraneJourney, LeavingAnEndedEventWhileItsPictureIsRevealedTellsSo)
{
    openEvent();
    skipTutorials();
    openLevel(0);
    ChronoManager::Instance()->StartClock(event().CurrentConfig()->eventConfig.schedule().GetEndDateTime());
    findWords(100);
    leaveResults();
    waitFor([] { return !GameManager::Instance()->IsSwitching(); });
    // Makes sure that the page is still busy; the back key must lead to the message even while the
    // page takes no input.
    EXPECT_FALSE(page()->TakesInput());
    Player::pressKey(Qt::Key_Back);
    waitFor([this] { return sees("endOfEvent"); });
}

TEST_F(SeltraneJourney, ASingleLetterLeavesNothingAboveTheBoard)
{
    openEvent();
    skipTutorials();
    openLevel(0);
    // The second path goes to a neighbour and back, which removes the last tile, so it too ends
    // with a single letter. An alpha of 0 means that the word's colour is fully transparent.
    for (const BoardSolver::Path &path : {BoardSolver::Path{{0, 0}}, {{0, 0}, {1, 0}, {0, 0}}}) {
        trace(path);
        EXPECT_EQ(game()->boardController->property("wordColor").value<QColor>().alpha(), 0) << path.size();
    }
    picture("seltrane-single-letter");
}

TEST_F(SeltraneJourney, TheBoardKeepsUpWithTheFinger)
{
    windowSize = {540, 960};
    openEvent();
    skipTutorials();
    EconomyManager::Instance()->Give({CurrencyIds::SeltraneToken, 50}, Category::Roulette);
    openLevel(11);
    FrameTimes frames;
    frames.at(QStringLiteral("tracing"));
    findWords(4);
    frames.printWorst(5);
    EXPECT_LT(frames.longestInRelease(), FrameTimes::Limit);
}

// Taps without waiting, words, the back key and restarts, while the sanitizers and the engine's warnings look for
// errors. ROUGH_PLAYS=100 in the environment plays longer.
TEST_F(SeltraneJourney, SurvivesRoughPlay)
{
    const char *const buttons[] = {"continue",       "share",         "BackButton",     "HelpButton",
                                   "Collect",        "wordsLists",    "turnBoard",      "HINT_VQ_REVEAL_RANDOM_WORD",
                                   "hintsHelp",      "sharePicture",  "endOfEvent",     "HINT_VQ_REVEAL_WORD_COUNT",
                                   "announcementGo", "eventSeltrane", "Tap to continue"};
    // An unset or unreadable variable gives 0, which max turns into one play.
    const int plays = std::max(1, qEnvironmentVariableIntValue("ROUGH_PLAYS"));
    for (int seed = 1; seed <= plays && !HasFailure(); ++seed) {
        SCOPED_TRACE(seed);
        // The seed is the number of the play and is printed with a failure, so setting ROUGH_PLAYS
        // to at least that number draws the same random numbers again.
        std::mt19937 random{unsigned(seed)};
        // Gives 0 to end - 1. end must be above 0, which is why lists are checked for emptiness
        // before one of their items is chosen.
        const auto below = [&](int end) { return int(random() % unsigned(end)); };
        const auto begin = [this] {
            start();
            if (GameManager::Instance()->SelectedLanguageName().isEmpty())
                tap("languageEN");
            event().ForceInitialize();
            event().LoadLandingPageScene();
        };
        begin();
        EconomyManager::Instance()->Give({"GEM", 500}, Category::Cheat);
        EconomyManager::Instance()->Give({CurrencyIds::SeltraneToken, 200}, Category::Cheat);
        int completed = 0;
        for (int i = 0; i < 250 && !HasFailure(); ++i) {
            // The numbers are upper limits, and an act that isn't possible falls through to the
            // next branch: 20 traces a word on a board, taps a level on the page and otherwise
            // tries a button. 95 restarts the game, and 96 to 99 only wait.
            const int act = below(100);
            if (act < 50 && game() && game()->isActiveInHierarchy() && game()->TakesInput() &&
                !game()->GetRemainingScorableWords().isEmpty() && !game()->GetBoardSetup().isEmpty()) {
                const BoardSolver solver = solve();
                // Three times out of four this is a word still to be found; otherwise it is any
                // word on the board, including bonus words and those already found.
                const QStringList words = below(4) ? game()->GetRemainingScorableWords() : solver.PossibleWords;
                trace(solver.TileComboPerWord.value(words[below(int(words.size()))]));
            } else if (act < 65 && page() && page()->isActiveInHierarchy()) {
                const auto &levels = page()->boardController->GetButtonTiles();
                if (!levels.isEmpty()) {
                    QQuickItem *level = levels[below(int(levels.size()))];
                    if (level->isVisible())
                        Player::tap(level);
                }
            } else if (act < 92) {
                QQuickItem *button = find(QLatin1String(buttons[below(int(std::size(buttons)))]));
                if (button && button->isEnabled())
                    Player::tap(button);
            } else if (act < 95) {
                Player::pressKey(Qt::Key_Back);
            } else if (act == 95) {
                begin();
            }
            Player::wait(below(12) * 0.1);
            // Compared after each act, restarts included, so lost progress shows up as soon as the
            // number drops.
            const int now = int(event().GetCompletedLevels().size());
            EXPECT_GE(now, completed) << "a finished level is lost";
            completed = now;
        }
    }
}
