/*
 * Plays the daily word game through its screens and checks both what is shown and what is saved.
 * Tests open a word length from the menu, type guesses on the keyboard and wait for the results,
 * keeping pictures on the way. Saved data, gems, ads and now and then the controllers are set
 * directly where playing up to that state would take too long. After a newly finished game the
 * tests claim its rewards before they return to the menu. The controller is looked up anew at each
 * use, since a restart or another board replaces it.
 */
#include "Daily/DailyWordController.h"
#include "Economy/CurrencyIds.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Texts.h"
#include "Journey/ClassicJourney.h"
#include "Journey/FrameTimes.h"
#include "Platform/Local/LocalScreen.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/WordRunDataHandler.h"
#include "Shell/GameManager.h"

using namespace Pelmora;

namespace {

// The helpers read progress from the save data and not from the screen, so a test can tell a
// result that is merely shown from one that is also kept.
class DailyJourney : public ClassicJourney
{
protected:
    // --- In the menu ---
    void open(int length)
    {
        tap(QStringLiteral("daily%1").arg(length));
        // The scene exists before its word is set, so both are awaited: guesses made earlier would
        // have no answer to be compared with.
        waitFor([] { return game() && !game()->CorrectWord.isEmpty(); });
        Player::wait(1.5);
    }
    // Gives null while no daily board is open. Tests rely on this to see that the scene was left.
    static DailyWordController *game() { return Scenes::instance().find<DailyWordController>(); }
    static void closePopup()
    {
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
    }
    // Further tries are not offered until a first game is over, so tests about the offer win the
    // four-letter word before they lose a longer one.
    void winFirstGame()
    {
        open(4);
        guess(game()->CorrectWord);
        waitFor(hasResults);
        claimLevels();
        backToMenu();
    }
    // A word that has some letters in the right places.
    static QString nearMiss()
    {
        // Counts the letters that match by position and takes the word with the highest count. The
        // answer itself counts as 0, otherwise it would win with a full match: for five letters, a
        // word sharing four places scores 4 and the answer 0.
        const QString answer = game()->CorrectWord;
        const auto common = [&](const QString &word) {
            int count = 0;
            for (int i = 0; i < answer.size(); ++i)
                count += word[i] == answer[i];
            return count == answer.size() ? 0 : count;
        };
        // The dictionary is grouped by length, so each candidate has a letter at every index that
        // the loop reads.
        const QStringList words = GameManager::Instance()->Dictionary[int(answer.size())].toList();
        return *std::max_element(words.begin(), words.end(),
                                 [&](const QString &a, const QString &b) { return common(a) < common(b); });
    }

    // --- What is saved ---
    static int experience() { return saved<PlayerStatsDataHandler>().GetPlayerXP(); }
    static DailyDataHandler &saves() { return saved<DailyDataHandler>(); }
    static DailyLevelData day(int length)
    {
        // A length not yet played today has no entry. The default data stands in for it, so a
        // check fails with a readable value instead of reading through null.
        const auto saved = saves().GetSaveData("English", length, today());
        return saved ? *saved : DailyLevelData();
    }
    static int streak(int length) { return saves().GetCurrentStreak("English", length); }
};

} // namespace

TEST_F(DailyJourney, WinsEveryLengthOfToday)
{
    startInMenu("English");
    open(4);
    picture("daily-start");
    tap("HelpButton");
    picture("daily-help");
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    EXPECT_TRUE(sees(text("ftue_dip_submit_word")));
    // Four letters fill the row and the line break submits them. The rejected word stays in the
    // row, which is why four backspaces follow before the real guesses.
    Player::type("xqzv\n");
    Player::wait(0.6);
    EXPECT_TRUE(sees(text("guess_not_in_list")));
    EXPECT_FALSE(sees(text("ftue_dip_submit_word"))) << "both stand in the same place";
    Player::type(QString(4, u'\b'));
    for (const int length : {4, 5, 6, 7}) {
        ASSERT_EQ(game()->Difficulty(), length);
        // Gives 0, 1, 2 and 3 wrong guesses for the lengths 4 to 7. With the winning guess, that
        // makes length - 3 saved attempts: for six letters, two wrong and one right are 3.
        guessWrong(length - 4);
        Player::type(game()->CorrectWord + '\n');
        Player::wait(2.2);
        picture(QStringLiteral("daily-win-%1").arg(length));
        waitFor(hasResults);
        Player::wait(1);
        EXPECT_TRUE(day(length).didWin);
        EXPECT_EQ(day(length).attempts.size(), length - 3);
        // Streaks are kept per length, so each of the four stands at 1 after its own first win and
        // not at 1, 2, 3 and 4.
        EXPECT_EQ(streak(length), 1);
        claimLevels();
        EXPECT_EQ(sees(text("ftue_tap_to_continue")), length == 4)
            << "the calendar comes next, but the player may go on";
        picture(QStringLiteral("daily-results-%1").arg(length));
        if (length < 7) {
            tap(QStringLiteral("Play %1 letters").arg(length + 1));
            // The old board may still be there just after the tap, so the new length is awaited,
            // not just any controller.
            waitFor([length] { return game() && game()->Difficulty() == length + 1; });
            Player::wait(1.5);
        }
    }
    const int gems = EconomyManager::Instance()->GetBalance("GEM");
    tap("shareResult");
    EXPECT_EQ(EconomyManager::Instance()->GetBalance("GEM"), gems + 5);
    picture("daily-share-reward");
    Player::wait(5);
    tap("Continue");
    waitFor([] { return !game(); });
    Player::wait(4);
    EXPECT_TRUE(sees("calendarPlay")) << "where words lead back to that were opened from the results";
    picture("daily-calendar-all-won");
    closePopup();
    EXPECT_TRUE(sees("calendar")) << "in the menu, and nothing over it: the results had their popups";
    picture("daily-menu-all-won");
}

TEST_F(DailyJourney, GoesOnAfterARestartAndShowsAFinishedDay)
{
    startInMenu("English");
    open(5);
    guessWrong(2);
    // Copied before the game stops, because the controller they come from does not outlive it.
    const QString answer = game()->CorrectWord;
    const QStringList guesses = game()->Attempts;
    stop();

    start();
    open(5);
    EXPECT_EQ(game()->CorrectWord, answer);
    EXPECT_EQ(game()->Attempts, guesses);
    // Rows count from zero: two guesses fill rows 0 and 1, so the next one goes into row 2.
    EXPECT_EQ(game()->CurrentWordRow, 2);
    picture("daily-restored");
    guess(answer);
    waitFor(hasResults);
    claimLevels();
    backToMenu();

    // Taken after the rewards of the real win are claimed, so that any difference at the end could
    // only come from opening the finished day again.
    const int before = experience();
    open(5);
    waitFor(hasResults);
    picture("daily-replay");
    EXPECT_FALSE(sees("resetButton"));
    tap("Statistics - 5 letters");
    Player::wait(2);
    picture("daily-statistics");
    Player::pressKey(Qt::Key_Back);
    Player::wait(2);
    ASSERT_TRUE(game()) << "the key closed only the statistics";
    Player::type(answer + '\n'); // the keyboard is inactive after the game
    Player::wait(2);
    // Two wrong guesses and the winning one. A fourth attempt would mean that the word typed after
    // the end was accepted.
    EXPECT_EQ(day(5).attempts.size(), 3);
    EXPECT_EQ(streak(5), 1);
    backToMenu();
    EXPECT_EQ(experience(), before);
}

TEST_F(DailyJourney, LosesAtOnceBeforeTheFirstGameIsOver)
{
    startInMenu("English");
    open(5);
    // Six wrong guesses use up all the rows. As no game was finished before, the loss is final at
    // once and no offer comes up.
    guessWrong(6);
    EXPECT_FALSE(sees("extraTriesAd"));
    Platform::Local::Screen::instance().adsReady = false;
    waitFor(hasResults);
    Player::wait(1);
    picture("daily-lost");
    EXPECT_EQ(day(5).attempts.size(), 6);
    EXPECT_FALSE(day(5).didWin);

    // Play the same word again for an ad, which has only just arrived.
    const QString answer = game()->CorrectWord;
    // Without an ad the button asks for a price. Once an ad is ready the price text becomes empty,
    // with the results still open.
    EXPECT_EQ(find("resetButton")->property("priceText"), "10");
    Platform::Local::Screen::instance().adsReady = true;
    Player::wait(1.5);
    EXPECT_EQ(find("resetButton")->property("priceText"), "");
    tap("resetButton");
    // The old board already has a word, so the empty list of attempts is what shows that the reset
    // has happened.
    waitFor([] { return game() && !game()->CorrectWord.isEmpty() && game()->Attempts.isEmpty(); });
    Player::wait(1.5);
    EXPECT_EQ(game()->CorrectWord, answer);
    EXPECT_EQ(day(5).resetCount, 1);
    guess(answer);
    waitFor(hasResults);
    EXPECT_TRUE(day(5).didWin);
}

TEST_F(DailyJourney, TakesAndDeclinesFurtherTries)
{
    startInMenu("English");
    winFirstGame();
    // A streak of 4 makes the outcomes distinct: it stays 4 while the offer is open and falls to 0
    // once the loss is final. A streak starting at 0 would show neither.
    saves().SetCurrentStreak("English", 5, 4);
    EconomyManager::Instance()->Give({"GEM", 100}, Category::Cheat);
    // Read after the gift, so that the later difference is the price alone.
    const int gems = EconomyManager::Instance()->GetBalance("GEM");

    open(5);
    // One near miss and five wrong words fill the six rows.
    guess(nearMiss());
    guessWrong(5);
    Player::wait(2.5);
    picture("daily-offer");
    ASSERT_TRUE(sees("extraTriesAd"));
    EXPECT_EQ(day(5).attempts.size(), 6) << "saved as it stands";
    // Held before the ad starts, so that the tap below can be sent to this very button while the
    // ad is showing.
    QQuickItem *decline = find("extraTriesDecline");
    tap("extraTriesAd");
    Player::tap(decline); // ignored while the ad is showing
    // The ad adds one row: six rows become seven, and play goes on in row 6, the seventh.
    waitFor([] { return game()->MaxAttempts == 7 && game()->CurrentWordRow == 6; });
    EXPECT_EQ(streak(5), 4);
    picture("daily-more-rows");

    guessWrong(1);
    Player::wait(1);
    tap("extraTriesGems");
    waitFor([] { return game()->CurrentWordRow == 7; });
    EXPECT_EQ(EconomyManager::Instance()->GetBalance("GEM"), gems - 60) << "the second purchase costs more";
    // The gems buy two rows, 7 + 2 = 9, while the ad had given one. Both count as purchases, hence
    // 2 below.
    EXPECT_EQ(day(5).maxAttempts, 9);
    EXPECT_EQ(day(5).endGamePurchasesCount, 2);

    guessWrong(2);
    Player::wait(1);
    EXPECT_FALSE(sees("extraTriesAd")) << "no more for an ad";
    // The first refusal only brings up a warning. The second one ends the game, and the streak is
    // lost with it.
    tap("extraTriesDecline");
    Player::wait(1.5);
    picture("daily-offer-warning");
    EXPECT_FALSE(hasResults());
    tap("extraTriesDecline");
    waitFor(hasResults);
    EXPECT_EQ(streak(5), 0);
    EXPECT_FALSE(day(5).didWin);
    EXPECT_EQ(day(5).attempts.size(), 9);
}

TEST_F(DailyJourney, KeepsTheStreakWhenTheGameIsClosedOnTheOffer)
{
    startInMenu("English");
    winFirstGame();
    saves().SetCurrentStreak("English", 5, 4);
    open(5);
    guessWrong(6);
    Player::wait(1);
    ASSERT_TRUE(sees("extraTriesAd"));
    // The back key counts as one refusal, so the offer stays open and the game is stopped before a
    // second refusal could settle the loss.
    Player::pressKey(Qt::Key_Back); // the first refusal
    EXPECT_TRUE(sees("extraTriesAd"));
    stop();

    start();
    EXPECT_EQ(streak(5), 4) << "nothing was declined";
    open(5);
    // All six rows are filled in the saved game, so opening it again leads straight to the results
    // and not back to the offer.
    EXPECT_TRUE(hasResults());
    EXPECT_FALSE(game()->DidPlayerWin);
}

TEST_F(DailyJourney, LooksRightInEveryScript)
{
    windowSize = {1080, 2400};
    startInMenu("English");
    for (const char *language : {"Korean", "Arabic", "Japanese", "German", "Russian"}) {
        startTask(GameManager::Instance(), GameManager::Instance()->SetLanguageCoroutine(language));
        start();
        const int length = GameManager::Instance()->difficulties().last();
        open(length);
        const auto look = [&](const char *what) { picture(QStringLiteral("daily-%1-%2").arg(language, what)); };
        tap("HelpButton");
        look("help");
        closePopup();

        // The panel is driven directly, so both of its messages can be pictured without finishing
        // the game.
        auto *panel = Scenes::instance().find<EndGamePanelController>();
        panel->setActive(true);
        panel->ShowEndGameMessage(true, 1, {});
        Player::wait(1);
        look("win");
        panel->HideEndGameMessage();
        panel->ShowEndGameMessage(false, 6, game()->CorrectWord);
        Player::wait(3);
        look("answer");
        panel->HideEndGameMessage();

        const QStringList words = GameManager::Instance()->Dictionary[length].toList();
        // Attempts are filled in by hand to give the offer something to show, with a near miss
        // last.
        game()->Attempts = {words[0], words[1], nearMiss()};
        // Marks the introduction to the daily game as finished without playing a first game in
        // each language.
        saved<PlayerDataHandler>().SetFtueDailyStatus(DailyStatus::Finished);
        ASSERT_TRUE(Scenes::instance().find<EndGamePurchaseController>()->ShowPanel());
        Player::wait(2.5);
        look("offer");
        tap("extraTriesDecline");
        Player::wait(0.5);
        tap("extraTriesDecline");
        waitFor(hasResults);
        look("lost");
    }
}

// In the languages with the longest dates, and with many gems and a long best streak.
TEST_F(DailyJourney, GemsAreSeenWhileHintsCostThem)
{
    start();
    EconomyManager::Instance()->Give({"GEM", 16'850}, Category::Cheat);
    for (const char *language : {"German", "French", "Arabic"}) {
        startTask(GameManager::Instance(), GameManager::Instance()->SetLanguageCoroutine(language));
        saved<HintsDataHandler>().SetFreePurchases(0);
        saved<PlayerDataHandler>().SetFtueDailyStatus(DailyStatus::Finished);
        start();
        open(5);
        EXPECT_FALSE(find("boardGems")) << "the first hint of a day is free";
        saved<HintsDataHandler>().SetFreePurchases(1);
        // Changing the saved count does not tell the open board about it. The signal is sent by
        // hand to make the board look again.
        emit EconomyManager::Instance()->OnBalanceChanged(CurrencyIds::GemsKey, 0);
        Player::wait(0.5);
        EXPECT_TRUE(find("boardGems"));
        pictureOfWords(QStringLiteral("daily-gems-") + language);
        Player::pressKey(Qt::Key_Back);
        Player::wait(2);

        saved<WordRunDataHandler>().SaveBestLevelReached(language, 1095);
        GameManager::Instance()->EnterMode("WordRun");
        Player::wait(4);
        closePopups();
        EXPECT_TRUE(find("boardGems"));
        pictureOfWords(QStringLiteral("run-gems-") + language);
    }
}

// A win and a loss, each for the first time: anything that is slow only once is slow for every new player.
TEST_F(DailyJourney, EveryFrameIsReadyInTime)
{
    windowSize = {540, 960};
    startInMenu("English");
    // Created once the menu is open, so the frames of starting the game are not measured.
    FrameTimes frames;
    for (const int length : {5, 6}) {
        // The win has to come first: the loss at six letters then brings up the offer of more
        // tries, which a first game would not.
        const bool wins = length == 5;
        const auto at = [&](const char *where) {
            // Labels the frames that follow, for example "loss, the results", so that a slow one
            // can be traced to its step.
            frames.at(QStringLiteral("%1, %2").arg(QLatin1String(wins ? "win" : "loss"), QLatin1String(where)));
        };
        at("opening the board");
        open(length);
        const QString answer = game()->CorrectWord;
        at("typing and submitting");
        if (wins) {
            guess(answer);
        } else {
            guessWrong(6);
            at("the offer of more tries");
            Player::wait(3);
            tap("extraTriesDecline");
            tap("extraTriesDecline");
        }
        at("the results");
        Player::wait(12);
        claimLevels();
        at("back to the menu");
        backToMenu();
    }
    frames.printWorst(8);
    EXPECT_LT(frames.longestInRelease(), 3 * FrameTimes::Limit) << "whole screens are created";
}
