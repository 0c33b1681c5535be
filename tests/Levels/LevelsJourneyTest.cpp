/*
 * Plays the levels mode through the screens, as a player would, and compares what is seen with the
 * saved progress, lives and gems. A test starts in the menu, enters the mode, closes the
 * introduction with begin(), guesses, and passes the results with winLevel() or loseLevel() before
 * it goes on to the next level. stop() and start() close and reopen the game in between, so what
 * is checked afterwards has to come from the saved data. Tests that need a rare situation write it
 * into the saves or the economy first and then enter the mode.
 */
#include "Classic/Results/BoardPreviewWidget.h"
#include "Classic/Results/EndGameScreen.h"
#include "Economy/EconomyManager.h"
#include "Economy/UniversalPopupManager.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Journey/ClassicJourney.h"
#include "Journey/FrameTimes.h"
#include "Levels/Lives/NormalModeEnergyManager.h"
#include "Levels/Lives/NormalModeMoreEnergyPopup.h"
#include "Levels/NormalModeController.h"
#include "Levels/Worlds/WorldTransitionController.h"
#include "Platform/Accounts.h"
#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Services.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/ChronoManager.h"
#include "Shell/GameManager.h"
#include "Shell/WorldWatch.h"
#include "Themes/MiniCardGameController.h"

#include <cmath>

using namespace Pelmora;

namespace {

class LevelsJourney : public ClassicJourney
{
protected:
    // Looked up at each call, as scenes come and go. It is null while the scene is not there, so
    // conditions that wait for it test the pointer first.
    static NormalModeController *game() { return Scenes::instance().find<NormalModeController>(); }
    static NormalModeDataHandler &saves() { return saved<NormalModeDataHandler>(); }
    static int lives() { return EconomyManager::Instance()->GetBalance(CurrencyIds::NormalModeEnergyKey); }

    void begin() // closes the introduction to the level
    {
        tap("startLevel");
        Player::wait(1);
        // Several popups can follow one another, so Back is pressed once a second until the
        // board's help button is there and no popup button is left.
        while (!sees("HelpButton") || sees("OK") || sees("close")) {
            Player::pressKey(Qt::Key_Back);
            Player::wait(1);
        }
    }
    void winLevel() // and closes the rewards
    {
        guess(board()->CorrectWord);
        // The condition also acts: each time it is checked it closes a reward offer or takes a
        // theme piece, whichever is on the screen, until the results are there. Back declines the
        // offers, so winning this way brings no reward from an ad.
        waitFor([this] {
            if (sees("getLevelReward") || sees("playCards")) {
                Player::wait(0.5); // looks at the offer
                Player::pressKey(Qt::Key_Back);
            } else if (sees("themePieceNext")) {
                tap("themePieceNext");
            }
            return hasResults();
        });
        claimLevels();
    }
    void loseLevel()
    {
        // A board has six rows unless more were added, so this fills it.
        guessWrong(6);
        Player::wait(1);
        // The first refusal leads to the question whether the player is sure, which has the same
        // button. Hence a loop.
        while (sees("extraTriesDecline"))
            tap("extraTriesDecline");
        waitFor([this] { return sees("retryLevel") && hasResults(); }); // looking also lays out the cards
        Player::wait(1);
    }
};

} // namespace

TEST_F(LevelsJourney, AWorldFromItsFirstLevelToTheNextWorld)
{
    startInMenu("English");
    enter("modeNormalMode");
    picture("levels-first");
    begin();
    picture("levels-board");
    const int count = int(game()->World().levels.size());
    int guesses = 0;
    for (int level = 1; level <= count; ++level) {
        SCOPED_TRACE(level);
        ASSERT_EQ(game()->CurrentAbsoluteLevel, level);
        if (level == 3) { // the game is closed between two guesses
            // Two guesses leave the word unfinished. After the restart the same word and both
            // guesses must be back, and no introduction has to be closed.
            guessWrong(2);
            const QString answer = board()->CorrectWord;
            stop();
            start();
            enter("modeNormalMode");
            EXPECT_EQ(board()->CorrectWord, answer);
            EXPECT_EQ(board()->Attempts.size(), 2);
        }
        // Such a level has to go on past the usual six rows.
        if (game()->Levels.GetLevel(level).IsUnlimited())
            guessWrong(8);
        winLevel();
        EXPECT_EQ(saves().GetCurrentAbsoluteLevel("English"), level + 1);
        guesses += int(board()->Attempts.size());
        // The average times the number of levels must give back the sum of all guesses. Rounding
        // is needed because 5 guesses in 3 levels are saved as about 1.67.
        EXPECT_EQ(std::lround(saves().GetAverageAttempts("English") * level), guesses);
        if (level == 3 || level == count)
            picture(QStringLiteral("levels-won-%1").arg(level));
        if (level < count) {
            enter("Continue");
            // Not every level is preceded by an introduction, so begin() runs just where there is
            // one to close.
            if (sees("startLevel")) {
                if (level == 4) {
                    picture("levels-progress");
                    const int pieces = saves().GetCollectedThemePiecesCount("Lakeside Trail");
                    EXPECT_TRUE(sees(QStringLiteral("%1/6").arg(pieces)));
                }
                begin();
            }
        }
    }
    EXPECT_EQ(saves().GetWordsCompleted("English"), count);
    // Wrong guesses cost nothing as long as the level is won in the end.
    EXPECT_EQ(lives(), 5);
    tap("Continue");
    waitFor([] { return Scenes::instance().find<WorldTransitionController>() != nullptr; });
    for (const char *moment : {"1", "2", "3"}) {
        Player::pressKey(Qt::Key_Back); // must do nothing
        Player::wait(1.7);
        picture(QStringLiteral("levels-transition-%1").arg(moment));
    }
    // The scene of the next world appears some time before its word is chosen, so both are waited
    // for.
    waitFor([] { return game() && game()->Current.world == 2 && !game()->CorrectWord.isEmpty(); });
    Player::wait(1.5);
    picture("levels-next-world");
}

TEST_F(LevelsJourney, LivesAreLostComeBackAndAreBought)
{
    startInMenu("English");
    // Exactly the price of a full set of lives, which is bought further down.
    EconomyManager::Instance()->Give({CurrencyIds::GemsKey, 100}, Category::Cheat);
    enter("modeNormalMode");
    begin();
    for (int left = 4; left >= 0; --left) {
        loseLevel();
        ASSERT_EQ(lives(), left);
        if (left == 4)
            picture("levels-lost");
        // With a life left, the retry starts the same level with another word. At 0 it cannot, and
        // the tap after the loop has to bring up the offer instead.
        if (left > 0) {
            const QString last = board()->CorrectWord;
            enter("retryLevel");
            EXPECT_EQ(game()->CurrentAbsoluteLevel, 1);
            EXPECT_NE(board()->CorrectWord, last);
            begin();
        }
    }
    tap("retryLevel");
    ASSERT_TRUE(sees("livesForAd")) << "no life is left";
    picture("levels-no-lives");
    // The ad gives a single life, which the next lost level uses up again.
    enter("livesForAd"); // starts the level that was selected
    EXPECT_EQ(lives(), 1);
    EXPECT_FALSE(sees("livesForAd"));
    begin();
    loseLevel();
    backToMenu();

    tap("modeNormalMode");
    // Without lives the menu must show the offer and not open a board.
    EXPECT_FALSE(board());
    waitFor([this] { return sees("livesForGems"); });
    const int gems = EconomyManager::Instance()->GetBalance(CurrencyIds::GemsKey);
    enter("livesForGems");
    EXPECT_EQ(lives(), 5);
    EXPECT_EQ(EconomyManager::Instance()->GetBalance(CurrencyIds::GemsKey), gems - 100);
    begin();
    loseLevel();
    EXPECT_EQ(lives(), 4);
    // A life returns after 1200 seconds. The count began during loseLevel(), so 1100 more are
    // still too few and 1201 are enough.
    Player::wait(1100);
    EXPECT_EQ(lives(), 4);
    Player::wait(101);
    EXPECT_EQ(lives(), 5);
}

TEST_F(LevelsJourney, TheOfferOfLivesClosesWhenSomeAreBack)
{
    startInMenu("English");
    const auto giveLife = [] {
        EconomyManager::Instance()->Give({CurrencyIds::NormalModeEnergyKey, 1}, Category::Cheat);
    };
    // Takes away both kinds of lives, since the previous way of getting them back leaves some
    // behind. The assertion ends only this lambda, not the test.
    const auto openOffer = [this] {
        NormalModeEnergyManager::Instance()->ClearUnlimitedLivesTime();
        EconomyManager::Instance()->ResetBalance(CurrencyIds::NormalModeEnergyKey, Category::Cheat, 0);
        tap("modeNormalMode");
        Player::wait(3);
        ASSERT_TRUE(sees("livesForGems"));
    };
    const std::pair<const char *, std::function<void()>> ways[] = {
        {"time", [] { Player::wait(1200); }},
        {"a reward", giveLife},
        {"unlimited lives", [] { NormalModeEnergyManager::Instance()->AddUnlimitedLivesTime(30); }}};
    for (const auto &[name, comeBack] : ways) {
        SCOPED_TRACE(name);
        openOffer();
        comeBack();
        Player::wait(2);
        EXPECT_FALSE(sees("livesForGems"));
        EXPECT_TRUE(sees("modeNormalMode"));
    }

    openOffer();
    tap("livesForGems");
    // While the player is buying gems, a returning life must not close the popup underneath. Back
    // at the offer, it closes like the others.
    tap("accept"); // goes to buy gems
    Player::wait(4);
    giveLife();
    Player::wait(2);
    EXPECT_TRUE(findChildView<NormalModeMoreEnergyPopup>(Stage::instance().layer(Stage::Layer::Popups))->IsShown());
    Player::pressKey(Qt::Key_Back);
    Player::wait(2);
    EXPECT_TRUE(sees("modeNormalMode"));

    openOffer();
    tap("livesForAd");
    // The life arrives while the ad is running. The offer may not vanish together with the reward,
    // so both lives count.
    giveLife();
    waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
    EXPECT_EQ(lives(), 2) << "with the one for the ad";
}

TEST_F(LevelsJourney, AreExplainedOnce)
{
    startInMenu("English");
    // Otherwise the rules of the game would be explained first, and the journey not before a later
    // level.
    saved<EndlessDataHandler>().SetCurrentLevel("English", 1); // the player knows the rules
    for (const bool isFirst : {true, false}) {
        enter("modeNormalMode");
        tap("startLevel");
        Player::wait(1.5);
        EXPECT_EQ(sees("Your journey"), isFirst);
        closePopups();
        backToMenu();
    }
}

TEST_F(LevelsJourney, AreExplainedOnceANewPlayerHasSeenTheRules)
{
    startInMenu("English");
    enter("modeNormalMode");
    for (const char *explained : {"How to play", "Your journey", ""}) {
        SCOPED_TRACE(explained);
        tap("startLevel");
        Player::wait(1.5);
        // Both titles are looked for each time, so an explanation that comes too early is noticed
        // as well as one that is absent.
        for (const char *title : {"How to play", "Your journey"})
            EXPECT_EQ(sees(title), title == QLatin1String(explained)) << title;
        closePopups();
        winLevel();
        enter("Continue");
    }
}

TEST_F(LevelsJourney, ANewPlayerHasAllLivesBeforeTheFirstConnection)
{
    startInMenu("English");
    EconomyManager::Instance()->ResetBalance(CurrencyIds::NormalModeEnergyKey, Category::Cheat, 0);
    Platform::Local::network().offline = true;
    Platform::services().accounts->signOut();
    // Together with the empty balance and the missing account, this flag makes a new player who
    // has not been given lives yet.
    saved<NormalModeDataHandler>().SetFirstTimeSettingEnergy(true);
    Player::wait(2);
    // The balance is still 0 here, and yet the player may start a level.
    EXPECT_TRUE(NormalModeEnergyManager::Instance()->CheckEnergy());
    Platform::Local::network().offline = false;
    Player::wait(2);
    EXPECT_EQ(lives(), 5);
}

TEST_F(LevelsJourney, UnlimitedLivesCostNothing)
{
    startInMenu("English");
    NormalModeEnergyManager &manager = *NormalModeEnergyManager::Instance();
    EconomyManager::Instance()->ResetBalance(CurrencyIds::NormalModeEnergyKey, Category::Cheat, 0);
    EXPECT_TRUE(manager.AddUnlimitedLives("UNLIMITED_LIVES_30"));
    EXPECT_TRUE(manager.AddUnlimitedLives("UNLIMITED_LIVES_60"));
    EXPECT_FALSE(manager.AddUnlimitedLives("UNKNOWN"));
    // The two durations add up, 30 + 60 minutes, and the unknown name adds nothing. No time passes
    // between the calls, so the value is exact.
    EXPECT_EQ(manager.UnlimitedLivesTimeLeft(), 90 * 60);
    enter("modeNormalMode"); // without any lives
    begin();
    loseLevel();
    picture("levels-unlimited");
    // The balance was 0 before the lost level and must not fall below it.
    EXPECT_EQ(lives(), 0);
    Player::wait(90 * 60);
    EXPECT_FALSE(manager.IsUnlimitedLivesActive());
}

TEST_F(LevelsJourney, LivesWithoutTheServersTime)
{
    constexpr double Day = 24 * 3600;
    const auto manager = [] { return NormalModeEnergyManager::Instance(); };
    const auto startWithoutLine = [this] {
        Platform::Local::network().offline = true;
        start();
        waitFor([this] { return sees("modeNormalMode"); });
        // Makes sure that the server's time is really absent, so that the results below rest on
        // the clock of the phone.
        ASSERT_FALSE(ChronoManager::Instance()->IsStarted());
    };
    startInMenu("English");
    EconomyManager::Instance()->ResetBalance(CurrencyIds::NormalModeEnergyKey, Category::Cheat, 0);
    Player::wait(2);
    // Of 1800 seconds that began 600 ago, 1200 or 20 minutes are left. After five days nothing is
    // left, and a beginning in the future, as after the phone's clock was set back, counts as over
    // too.
    for (const auto &[began, minutesLeft] : {std::pair{-5 * Day, 0}, {-600, 20}, {5 * Day, 0}}) { // by the phone
        saves().SetUnlimitedLivesLastDuration(1800);
        saves().SetUnlimitedLivesLastIncrease(localNow().addSeconds(began));
        startWithoutLine();
        // The start takes some seconds of its own, hence the tolerance.
        EXPECT_NEAR(manager()->UnlimitedLivesTimeLeft(), minutesLeft * 60, 20) << began;
    }
    EXPECT_LE(manager()->GetRemainingTimeToNextLife().totalSeconds(), 1200);
    tap("modeNormalMode");
    picture("levels-no-lives-no-line");

    for (const double phoneIsAhead : {0.0, Day, -Day}) {
        SCOPED_TRACE(phoneIsAhead);
        // Removes what the previous pass has left, so that the 30 minutes start from zero.
        saves().SetUnlimitedLivesLastDuration(0);
        startWithoutLine();
        manager()->AddUnlimitedLivesTime(30);
        Player::wait(60);
        startWithoutLine();
        EXPECT_NEAR(manager()->UnlimitedLivesTimeLeft(), 29 * 60, 20);
        // The server's time now differs from the phone's by up to a day either way. Of the 30
        // minutes one passed before the restart and one passes after this line, so 28 must be
        // left; measured from one clock to the other it would be a day off.
        ChronoManager::Instance()->StartClock(utcNow().addSeconds(-phoneIsAhead));
        Player::wait(60);
        EXPECT_NEAR(manager()->UnlimitedLivesTimeLeft(), 28 * 60, 20);
    }
}

TEST_F(LevelsJourney, TheOfferOfMoreRowsWaitsForThePlayer)
{
    startInMenu("English");
    enter("modeNormalMode");
    begin();
    guessWrong(6);
    Player::wait(1);
    ASSERT_TRUE(sees("extraTriesAd"));
    const QString answer = board()->CorrectWord;
    stop();

    start();
    enter("modeNormalMode");
    // The offer has to survive the restart, or closing the game would cost the player the chance
    // of another row.
    ASSERT_TRUE(sees("extraTriesAd"));
    tap("extraTriesAd");
    // Rows are counted from zero, so 6 is the seventh, the one just added.
    waitFor([] { return board()->MaxAttempts == 7 && board()->CurrentWordRow == 6; });
    EXPECT_EQ(board()->CorrectWord, answer);
    winLevel();
    EXPECT_EQ(saves().GetCurrentAbsoluteLevel("English"), 2);
    EXPECT_EQ(lives(), 5);
    // The small board in the results must also have the added row, not the usual six.
    EXPECT_EQ(
        findChildView<BoardPreviewWidget>(game())->property("wordPanel").value<WordPanelController *>()->rows.size(),
        7);
    picture("levels-won-on-bought-row");
}

TEST_F(LevelsJourney, ALostWordCostsALifeAndNothingElse)
{
    startInMenu("English");
    enter("modeNormalMode");
    begin();
    // The first level is won so that there is progress that could be lost.
    winLevel();
    enter("Continue");
    begin();
    guessWrong(6);
    Player::wait(1);
    // Declined once only, because the question that follows is what is examined. loseLevel() would
    // decline that too.
    tap("extraTriesDecline");
    Player::wait(2);
    EXPECT_TRUE(sees("Are you sure?"));
    EXPECT_FALSE(sees("Level 2")) << "it stays";
    EXPECT_TRUE(sees("\u22121") && sees("Lives"));
    EXPECT_TRUE(sees("This level will cost you a life."));
    picture("levels-lost-life");
}

TEST_F(LevelsJourney, ThePublisherHearsHowManyGuessesCameBeforeAHint)
{
    startInMenu("English");
    // A new player may have no hint, and without one the button could not be used as meant.
    EconomyManager::Instance()->Give({"HINT_REVEAL_LETTER", 1}, Category::Cheat);
    enter("modeNormalMode");
    begin();
    guessWrong(2);
    // Cleared after the guesses, so that what is recorded from here on belongs to the hint and the
    // win.
    Platform::Local::recordedEvents().clear();
    Player::tap(findChildView<HintButton>(board()));
    Player::wait(1);
    winLevel();
    QStringList told;
    for (const auto &[service, name, parameters] : Platform::Local::recordedEvents()) {
        // The second event must not appear at all; if it did, it would join the list and the
        // comparison would fail.
        if (name == u"hint_used" || name == u"ftue_first_session_game_completed") // that is for other modes
            told.append(name + ' ' + parameters["attempts"].toString());
    }
    // One event can be recorded for several services, but it is the content that matters here.
    told.removeDuplicates();
    EXPECT_EQ(told, QStringList("hint_used 2"));
}

TEST_F(LevelsJourney, TheBackdropHoldsTheRowsThatAreSeen)
{
    windowSize = {540, 1500}; // fits one more row
    startInMenu("English");
    enter("modeNormalMode");
    begin();
    // The items have different parents, so their areas are compared in the coordinates of the
    // scene.
    const auto area = [](const QQuickItem *item) { return item->mapRectToScene(item->boundingRect()); };
    const auto *backdrop = game()->findChild<QQuickItem *>("boardBackdrop");
    ASSERT_TRUE(backdrop);
    const WordPanelController *panel = findChildView<WordPanelController>(game());
    const QRectF before = area(backdrop);
    board()->AddAdditionalRows(1);
    Player::wait(2);
    picture("levels-bought-row");
    EXPECT_GT(area(backdrop).height(), before.height());
    // The union of the first and last row covers all rows between them, so the whole board has to
    // lie on the backdrop.
    EXPECT_TRUE(area(backdrop).contains(area(panel->rows.front()) | area(panel->rows.back())));
    board()->AddAdditionalRows(5);
    Player::wait(5);
    picture("levels-bought-rows");
    // With six more rows than usual the first ones may have scrolled away. Only the last, where
    // the player goes on, has to be seen.
    EXPECT_TRUE(area(backdrop).contains(area(panel->rows.back())));
    EXPECT_LT(area(backdrop).height(), 1.1 * area(panel).height()) << "the rows scroll within it";
}

TEST_F(LevelsJourney, TheHeadingOfTheResultsKeepsClearOfThePlayersLevel)
{
    windowSize = {540, 1200};
    startInMenu("English");
    enter("modeNormalMode");
    begin();
    loseLevel();
    picture("levels-lost-tall");
    const auto *results = findChildView<EndGameScreen>(game());
    const auto part = [results](const char *name) { return results->property(name).value<QQuickItem *>(); };
    const QQuickItem *level = part("playerLevel");
    ASSERT_TRUE(level->isVisible());
    for (const int scrolled : {0, 60, 120}) {
        part("widgetsScroller")->setProperty("contentY", scrolled);
        // Coordinates grow downwards: the top of the heading may not lie above the lower edge of
        // the player's level, however far the results are scrolled.
        EXPECT_GE(part("defeatBanner")->mapToScene({}).y(), level->mapToScene({0, level->height()}).y()) << scrolled;
    }
    picture("levels-lost-tall-scrolled");
}

TEST_F(LevelsJourney, WhatALevelBringsOutlivesTheGame)
{
    startInMenu("English");
    // Puts the player on the given level of the first world, wins it and restarts half a second
    // later, before the rewards are taken. What the level brings must then come from the save.
    const auto closeOnWin = [this](int level) {
        saves().SaveLevelAfterWin("English", level, 1, level);
        enter("modeNormalMode");
        if (sees("startLevel"))
            begin();
        guess(board()->CorrectWord);
        Player::wait(0.5);
        start();
        Player::wait(3);
    };
    const auto pieces = [] { return saves().GetCollectedThemePiecesCount("Lakeside Trail"); };
    const auto gems = [] { return EconomyManager::Instance()->GetBalance(CurrencyIds::GemsKey); };
    closeOnWin(2);
    EXPECT_EQ(pieces(), 1);

    closeOnWin(3);
    tap("modeNormalMode");
    waitFor([this] { return sees("playCards"); });
    tap("playCards");
    Player::wait(5);
    start(); // closed after the ad
    tap("modeNormalMode");
    Player::wait(9);
    // The ad has been watched, so after the restart the cards lie open for play and the offer is
    // not made a second time.
    EXPECT_FALSE(sees("playCards")) << "it was paid for";
    const int before = gems();
    tap("card0");
    Player::wait(1);
    start();
    Player::wait(3);
    // The prize of a card is kept even if the game closes right after the tap.
    EXPECT_EQ(gems(), before + 5);
    tap("modeNormalMode");
    Player::wait(9);
    picture("levels-cards-go-on");
    tap("card0");
    Player::wait(1);
    // A second tap on the same card after a restart must neither add it again nor pay again.
    EXPECT_EQ(saves().GetLevelOffer().openCards, QList{0}) << "a card is turned once";
    tap("card8"); // a skull
    Player::wait(1);
    tap("endCards");
    Player::wait(1);
    EXPECT_FALSE(sees("endCards"));
    EXPECT_TRUE(sees("startLevel"));
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    start();

    // An offer without the card game, written directly so that no further level has to be won for
    // it.
    saves().SaveLevelOffer({.guesses = 1});
    tap("modeNormalMode");
    waitFor([this] { return sees("getLevelReward"); });
    const int poor = gems();
    tap("getLevelReward");
    Player::wait(5);
    start();
    Player::wait(3);
    EXPECT_EQ(gems(), poor + 50);
    enter("modeNormalMode");
    // Paid out once: after the 50 gems the offer is gone and does not return when the mode is
    // entered again.
    EXPECT_FALSE(sees("getLevelReward"));
}

TEST_F(LevelsJourney, TheBestCardGameIsRepeated)
{
    startInMenu("English");
    const struct
    {
        // How many card games came before, which decides the next one. From 4 on the same game is
        // expected, even after 47.
        int played;
        int bonus; // gems
        const char *firstCard;
    } cases[] = {{0, 25, "GEM"},
                 {4, 50, "HINT_REVEAL_KEYBOARD"},
                 {5, 50, "HINT_REVEAL_KEYBOARD"},
                 {47, 50, "HINT_REVEAL_KEYBOARD"}};
    for (const auto &each : cases) {
        SCOPED_TRACE(each.played);
        // The function is given an increase, not a total: to get from 4 to 5 it receives 1.
        saves().SaveMilestoneRewardCount(each.played - saves().GetMilestoneRewardIndex());
        saves().SaveLevelOffer({.guesses = 1, .isCardGame = true});
        start();
        tap("modeNormalMode");
        waitFor([this] { return sees("playCards"); });
        const auto *cards = Stage::instance().layer(Stage::Layer::Popups)->findChild<MiniCardGameController *>();
        EXPECT_EQ(cards->property("bonus").toInt(), each.bonus);
        EXPECT_EQ(cards->property("cards").toList()[0].toMap()["icon"].toString().toStdString(), each.firstCard);
    }
}

TEST_F(LevelsJourney, ATapLeadsAtOnceToTheNextWorld)
{
    startInMenu("English");
    // Level 10 is the last of the first world, so winning it leads straight to the transition.
    saves().SaveLevelAfterWin("English", 10, 1, 10);
    enter("modeNormalMode");
    begin();
    winLevel();
    tap("Continue");
    Player::wait(0.2);
    // Measured in the time of the frame loop, as the waits are. The transition otherwise runs for
    // several seconds, so less than 2 shows that the tap cut it short.
    const double start = FrameLoop::instance().time();
    Player::tapAt(QPointF(windowSize.width() / 2, windowSize.height() / 2));
    waitFor([] { return game() && game()->Current.world == 2 && !game()->CorrectWord.isEmpty(); });
    EXPECT_LT(FrameLoop::instance().time() - start, 2);
}

TEST_F(LevelsJourney, ComeAndGoWithTheirSetting)
{
    Platform::Local::network().offline = true;
    startInMenu("English");
    EXPECT_TRUE(sees("modeNormalMode")) << "without a line, too";
    for (const char *isOn : {"0", "1"}) {
        publish("NormalModeEnabled", isOn);
        // Publishing changes the value alone. The menu that is already open has to be told before
        // it shows or hides the mode.
        tellChange(Change::Settings);
        Player::wait(1);
        EXPECT_EQ(sees("modeNormalMode"), *isOn == '1');
    }
}

TEST_F(LevelsJourney, TheProfileShowsTheWorldIQWhileThereAreLevels)
{
    startInMenu("English");
    saved<PlayerStatsDataHandler>().SaveWorldIQ(12'345);
    tap("profileButton");
    Player::wait(3);
    picture("levels-world-iq");
    EXPECT_TRUE(sees("World IQ: 12,345"));
    // The profile stays open while the setting changes, so the line has to vanish from a page that
    // is already shown.
    publish("NormalModeEnabled", "0");
    tellChange(Change::Settings);
    Player::wait(1);
    EXPECT_FALSE(sees("World IQ: 12,345"));
}

TEST_F(LevelsJourney, LooksRightInEveryScript)
{
    windowSize = {1080, 2400};
    startInMenu("English");
    for (const char *language : {"Arabic", "Korean", "German"}) {
        startTask(GameManager::Instance(), GameManager::Instance()->SetLanguageCoroutine(language));
        start();
        const auto look = [&](const char *what) { pictureOfWords(QStringLiteral("levels-%1-%2").arg(language, what)); };
        // The fourth level of the second world, which is 10 + 4 = 14 counted from the beginning.
        saves().SaveLevelAfterWin(language, 4, 2, 14);
        enter("modeNormalMode");
        look("start");
        begin();
        guessWrong(1);
        look("board");
        winLevel();
        look("won");
        // The button is found by its words, and these are translated here.
        enter(text("continue"));
        begin();
        loseLevel();
        look("lost");
        EconomyManager::Instance()->ResetBalance(CurrencyIds::NormalModeEnergyKey, Category::Cheat, 0);
        UniversalPopupManager::EnableMoreEnergyPopup();
        Player::wait(1);
        look("lives");
        // Gives the lives back, or the next language would meet the offer instead of a level.
        EconomyManager::Instance()->ResetBalance(CurrencyIds::NormalModeEnergyKey, Category::Cheat, 5);
    }
}

// A whole level, from the menu to the next one. Anything that is slow only the first time is slow for every new player.
TEST_F(LevelsJourney, EveryFrameIsReadyInTime)
{
    windowSize = {540, 960};
    startInMenu("English");
    FrameTimes frames;
    // The name is set before the step it stands for, so that slow frames are listed under what
    // caused them.
    frames.at("opening the level");
    enter("modeNormalMode");
    frames.at("its introduction");
    begin();
    frames.at("guesses");
    guessWrong(1);
    frames.at("the results");
    winLevel();
    frames.at("the next level");
    enter("Continue");
    frames.printWorst(8);
    EXPECT_LT(frames.longestInRelease(), 3 * FrameTimes::Limit) << "whole screens are created";
}
