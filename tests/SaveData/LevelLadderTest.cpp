/*
 * Checks how guesses, hints, statistics and the current level of a word ladder are stored, down to
 * the text of the saved file. The tests work on the handlers of the fixture's manager and set the
 * word list and dictionary in game before they call HandleChangedWords(), which fits the level in
 * progress to the words now in use.
 */
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/FtueTutorialDataHandler.h"
#include "SaveDataFixture.h"

using LevelLadderTest = SaveDataFixture;

TEST_F(LevelLadderTest, LevelsAndHints)
{
    EndlessDataHandler &endless = *manager->EndlessDataHandler;
    endless.GetLevelData(EN)->attempts.append("lost"); // not saved, because there is no record yet
    endless.SaveAttempt(EN, 0, "CRANE");
    endless.SetRevealedLetterIndex(EN, 2);
    endless.SetRevealedLetterIndex(EN, 2);
    endless.SaveStats(EN, 0, 1);
    endless.SetCurrentLevel(EN, 0); // setting the same level keeps its guesses
    EXPECT_EQ(endless.GetCurrentAttempts(EN)->size(), 1);
    // A different level clears the guesses and the revealed letters together.
    endless.SetCurrentLevel(EN, 1);
    EXPECT_TRUE(endless.GetCurrentAttempts(EN)->isEmpty());
    EXPECT_EQ(endless.GetCurrentLevelByDate(EN, DataDuration::Weekly), 2);
    EXPECT_EQ(endless.GetCompletedWordCountByAttempt(1), 1);
    // The comparison stops at the opening quote of the first date, because the date depends on the
    // clock.
    EXPECT_THAT(file("Endless"),
                HasSubstr(R"({"endless_data_english":{"currentLevel":1,"endlessLevelData":{"level":1,"attempts":[],)"
                          R"("revealedLetters":[],"revealedKeyboardLabels":[]},"EndlessStats":{"0":1},)"
                          R"("levelCompleteDates":[")"));

    manager->FtueTutorialDataHandler->SaveAttempt(EN, 0, "CRANE");
    EXPECT_EQ(
        file("FTUETutorial"),
        R"({"FtueTutorial_data_english":{"currentLevel":0,"FtueTutorialLevelData":{"level":0,"attempts":["CRANE"],)"
        R"("revealedLetters":[],"revealedKeyboardLabels":[]},"FtueTutorialStats":{},"endOfContent":false}})");
}

TEST_F(LevelLadderTest, WordListChangesRepairTheLevelInProgress)
{
    struct Case
    {
        const char *what;
        QStringList endlessWords, attempts, attemptsAfter;
        int levelAfter;
        bool fails = false;
    };
    // QQQQQ is not in the dictionary. Without it the second row has CRANE and SLATE left, and
    // SLATE is the word, so the level is won. CRANE doesn't fit the four letters of SOAP and is
    // dropped without a dictionary. SLATES does fit CRANES, but there are no six-letter words to
    // check it against, so the call fails and keeps it.
    const Case cases[] = {
        {"guess no longer valid", {"STONE"}, {"CRANE", "QQQQQ"}, {"CRANE"}, 0},
        {"word already guessed", {"SLATE"}, {"CRANE", "QQQQQ", "SLATE"}, {}, 1},
        {"word of another length", {"SOAP"}, {"CRANE"}, {}, 0},
        {"no guesses", {"SLATE"}, {}, {}, 0},
        {"no words", {}, {"CRANE"}, {"CRANE"}, 0, true},
        {"no dictionary", {"CRANES"}, {"SLATES"}, {"SLATES"}, 0, true},
    };
    game.Dictionary = {{5, WordList(QStringList{"CRANE", "SLATE", "STONE"})}};
    EndlessDataHandler &endless = *manager->EndlessDataHandler;
    for (const Case &each : cases) {
        SCOPED_TRACE(each.what);
        endless.ForceDeleteLocalData();
        for (const QString &guess : each.attempts)
            endless.SaveAttempt(EN, 0, guess);
        game.EndlessWords = each.endlessWords;
        // An empty result means success.
        EXPECT_EQ(endless.HandleChangedWords(EN).isEmpty(), !each.fails);
        EXPECT_EQ(*endless.GetCurrentAttempts(EN), each.attemptsAfter);
        EXPECT_EQ(endless.GetCurrentLevel(EN), each.levelAfter);
        EXPECT_EQ(endless.GetCompletedWordCountByAttempt(2), each.levelAfter); // won with two valid guesses
    }
}

TEST_F(LevelLadderTest, HintsBoughtBeforeTheFirstGuessSurviveARestart)
{
    EndlessDataHandler &endless = *manager->EndlessDataHandler;
    // Both hints are stored while there are no guesses. The repair must not take such a level for
    // an empty one and clear it.
    endless.SetRevealedLetterIndex(EN, 2);
    endless.SetRevealedKeyboardLabels(EN, {"Q"});
    game.EndlessWords = QStringList{"SLATE"};
    EXPECT_TRUE(endless.HandleChangedWords(EN).isEmpty()); // called at each start
    EXPECT_EQ(*endless.GetRevealedLetterIndexes(EN), QList<int>{2});
    EXPECT_EQ(*endless.GetRevealedKeyboardLabels(EN), QStringList{"Q"});
}

TEST_F(LevelLadderTest, EachRoundThroughTheWordsHasItsOwnOrder)
{
    const QStringList words = {"A", "B", "C", "D", "E", "F", "G", "H"};
    QStringList rounds[3];
    // 24 levels over 8 words make three rounds, and level 8 opens the second.
    for (int level = 0; level < 24; ++level)
        rounds[level / 8].append(EndlessWordOfLevel(words, level));
    EXPECT_EQ(rounds[0], words);
    EXPECT_NE(rounds[1], words);
    EXPECT_NE(rounds[2], rounds[1]);
    // Eight different words in eight levels mean that none is repeated or left out.
    EXPECT_EQ(QSet<QString>(rounds[2].begin(), rounds[2].end()).size(), 8);
}
