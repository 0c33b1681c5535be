/*
 * Checks the chapter mode in two ways: the config tests parse short JSON texts without a running
 * game, and the RunJourney tests play the game by taps and guesses. Each journey starts in the
 * menu, then writes the saves it needs, and only then enters the mode, which continues from them.
 * The results are read from the saves, the board and the texts on screen.
 */
#include "Classic/ClassicController.h"
#include "Classic/Results/BoardPreviewWidget.h"
#include "Economy/EconomyManager.h"
#include "Journey/ClassicJourney.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/WordRunDataHandler.h"
#include "WordRun/WordRunController.h"

using namespace Pelmora;
using Place = WordRunConfigManager::Place;

TEST(WordRunConfig, FindsTheWayThroughItsChapters)
{
    // The chapters are out of order and 2 is missing, so it takes over the 3 levels of chapter 1.
    // Absolute levels 1 to 3 are then chapter 1, 4 to 6 chapter 2, 7 to 10 chapter 3, and chapters
    // of 4 levels follow from 11 on. Level 0 is treated like 1.
    const WordRunConfigManager run(R"({"chapters": {"3": {"chapter_length": 4}, "1": {"chapter_length": 3,
        "word_lengths": [4, 9], "chapter_rewards": [{"level": 2, "rewards": [{"weight": 0, "bundle": [{"id": "GEM"}]}]}]}},
        "backgrounds": ["a", "b", "c"]})");
    EXPECT_EQ(run.GetLevelAndChapterFromAbsoluteLevel(0), (Place{1, 1}));
    EXPECT_EQ(run.GetLevelAndChapterFromAbsoluteLevel(4), (Place{1, 2})) << "like the one before it";
    EXPECT_EQ(run.GetLevelAndChapterFromAbsoluteLevel(7), (Place{1, 3}));
    EXPECT_EQ(run.GetLevelAndChapterFromAbsoluteLevel(11), (Place{1, 4})) << "the last goes on for ever";
    EXPECT_EQ(run.GetLengthOfWordForLevel({1, 1}), 4);
    // A length of 9 is listed for this level but yields 0, just like level 3, which has no entry.
    EXPECT_EQ(run.GetLengthOfWordForLevel({2, 1}), 0);
    EXPECT_EQ(run.GetLengthOfWordForLevel({3, 1}), 0);
    EXPECT_EQ(run.GetNextBackground("b"), "c");
    EXPECT_EQ(run.GetNextBackground("c"), "a");
    EXPECT_EQ(run.GetNextBackground("x"), "a");
    // A reward with weight 0 still counts as existing.
    EXPECT_TRUE(run.RewardExists("GEM"));
    EXPECT_FALSE(run.RewardExists("ENERGY"));
}

TEST(WordRunConfig, SurvivesWhatNobodyMeant)
{
    // Empty text, a list instead of an object, and chapters that don't begin with 1 all give a
    // config without chapters that still answers each question.
    for (const char *broken : {"", "[]", R"({"chapters": {"2": {"chapter_length": 4}}})"}) {
        const WordRunConfigManager run(broken);
        EXPECT_EQ(run.GetNumberOfChapters(), 0) << broken;
        EXPECT_EQ(run.GetNextBackground("a"), "");
        EXPECT_FALSE(run.RewardExists("GEM"));
    }
    // A chapter length of 0 works like 1, so absolute level 3 is the first level of chapter 3. The
    // negative setting becomes 0.
    const WordRunConfigManager endless(
        R"({"chapters": {"1": {"chapter_length": 0}}, "settings": {"number_of_played_words_saved": -5}})");
    EXPECT_EQ(endless.GetLevelAndChapterFromAbsoluteLevel(3), (Place{1, 3}));
    EXPECT_EQ(endless.Settings().number_of_played_words_saved, 0);
}

namespace {

class RunJourney : public ClassicJourney
{
protected:
    static WordRunDataHandler &saves() { return saved<WordRunDataHandler>(); }
    void open()
    {
        GameManager::Instance()->EnterWordRunMode();
        // A board alone isn't enough: the tests guess its word, so that must be chosen first.
        waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
        Player::wait(1);
    }
    // Adds up the balances, so that a test needn't know which kind a chest held.
    static int gifts() // of all kinds
    {
        int sum = 0;
        for (const char *id : {"GEM", "HINT_REVEAL_LETTER", "HINT_REVEAL_KEYBOARD"})
            sum += EconomyManager::Instance()->GetBalance(id);
        return sum;
    }
};

} // namespace

TEST_F(RunJourney, TwoChaptersAndTheWordThatEndsIt)
{
    startInMenu("English");
    saved<EndlessDataHandler>().SetCurrentLevel("English", 1); // the player knows the rules
    GameManager::Instance()->EnterWordRunMode();
    waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
    Player::wait(2);
    picture("word-run-welcome");
    tap("accept");
    guessWrong(2);
    picture("word-run-board");
    for (int level = 1; level <= 7; ++level) {
        SCOPED_TRACE(level);
        EXPECT_EQ(saves().GetCurrentAbsoluteLevel("English"), level);
        guess(board()->CorrectWord);
        Player::wait(6); // the results wait until a chest is opened
        claimLevels();
        waitFor(hasResults);
        if (level == 3)
            picture("word-run-chest");
        if (level == 5) {
            picture("word-run-results");
            EXPECT_TRUE(sees("Avg. guesses"));
            tap("Continue");
            Player::wait(3.4);
            picture("word-run-transition");
            // The board that was just won has a word as well, so DidPlayerWin is what tells the
            // next one from it.
            waitFor([] { return board() && !board()->CorrectWord.isEmpty() && !board()->DidPlayerWin; });
            Player::wait(2);
        } else {
            enter("Continue");
        }
    }
    EXPECT_EQ(saves().GetClaimedChestCount(), 2);
    EXPECT_EQ(saves().GetBestLevelReached("English"), 7);

    // Six wrong guesses use up the rows. The first decline brings the warning, the second one ends
    // the run.
    guessWrong(6);
    Player::wait(2.5);
    tap("extraTriesDecline");
    Player::wait(1);
    EXPECT_TRUE(sees("Without more guesses, your run starts again at level 1."));
    tap("extraTriesDecline");
    waitFor(hasResults);
    picture("word-run-lost");
    EXPECT_EQ(saves().GetCurrentAbsoluteLevel("English"), 1);
    EXPECT_EQ(saves().GetBestLevelReached("English"), 7);
    enter("Continue");
    backToMenu();
}

TEST_F(RunJourney, AChestIsThePlayersFromTheWinOn)
{
    startInMenu("English");
    // Level 3 of chapter 1, which is also absolute level 3; the last number is the one
    // GetCurrentAbsoluteLevel() returns.
    saves().SaveLevelAfterWin("English", 3, 1, 3);
    open();
    const int before = gifts();
    guess(board()->CorrectWord);
    start(); // closed before the results
    Player::wait(2);
    const int after = gifts();
    EXPECT_GT(after, before);
    // Another start must not pay out the same chest twice.
    start();
    Player::wait(2);
    EXPECT_EQ(gifts(), after);
}

TEST_F(RunJourney, TheLargeBoardHidesTheChaptersPicture)
{
    startInMenu("English");
    saves().SaveLevelAfterWin("English", 2, 1, 2);
    open();
    guess(board()->CorrectWord);
    waitFor(hasResults);
    Player::wait(2);
    // Fetched before zooming, so that both checks look at the same item.
    const QQuickItem *background = board()->screen->ownBackground;
    Player::tap(findChildView<BoardPreviewWidget>(board())->property("zoomButton").value<QQuickItem *>());
    EXPECT_FALSE(background->isVisible());
    Player::pressKey(Qt::Key_Back);
    EXPECT_TRUE(background->isVisible());
    picture("word-run-after-large-board");
}

TEST_F(RunJourney, AWordThatNewListsLackIsReplaced)
{
    startInMenu("English");
    saves().SaveLevelAfterWin("English", 2, 2, 7);
    saves().SaveCurrentWord("English", "QQQQQ");
    saves().SaveAttempt("English", "CRANE");
    saves().SaveMaxAttempts("English", 7);
    open();
    EXPECT_EQ(saves().GetCurrentAbsoluteLevel("English"), 7);
    // Only the word and the guesses made for it are dropped; the level and the number of rows
    // stay.
    EXPECT_NE(board()->CorrectWord, "QQQQQ");
    EXPECT_TRUE(board()->Attempts.isEmpty());
    EXPECT_EQ(board()->MaxAttempts, 7) << "a row was bought";
}

TEST_F(RunJourney, ResultsCountTheWordsOfThisRun)
{
    startInMenu("English");
    saves().SaveLevelAfterWin("English", 1, 1, 1); // the player knows the mode
    saves().SaveStats("English", 6);               // the word that ended the last run
    open();
    const auto average = [] { return Scenes::instance().find<WordRunController>()->GetAverageAttempts(); };
    guess(board()->CorrectWord);
    // One guess gives 1, which the saved 6 would raise if the last run counted. The next word
    // takes 3 guesses, and (1 + 3) / 2 is 2.
    EXPECT_EQ(average(), 1);
    waitFor(hasResults);
    enter("Continue");
    guessWrong(2);
    guess(board()->CorrectWord);
    EXPECT_EQ(average(), 2);
}
