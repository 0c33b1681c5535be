/*
 * Checks the loading and saving that the data handlers have in common, using a few of them as
 * examples. Most tests write a file by hand or block the folder, call start() to load it, and then
 * make a change, because a change is what writes a handler's record to its file. Expected texts
 * are compared literally, so they also fix the names and order of the members.
 */
#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SocialChallengeDataHandler.h"
#include "SaveDataFixture.h"

#include <QDir>
#include <QFile>

using HandlerBaseTest = SaveDataFixture;

TEST_F(HandlerBaseTest, NothingIsWrittenBeforeTheFirstChange)
{
    // Starting the game must not even create the folder.
    EXPECT_FALSE(QDir(SaveDataManager::SaveDataDirectory()).exists());
    EXPECT_TRUE(manager->MainDataHandler->IsFirstLaunch);
    EXPECT_EQ(manager->SocialChallengeDataHandler->GetChallengesSent(), 0);
    // Reading a value must not write the file either.
    EXPECT_EQ(file("SocialChallenge"), "(none)");

    manager->SocialChallengeDataHandler->SetChallengesSent(5);
    EXPECT_EQ(file("SocialChallenge"), R"({"social_challenge":{"challengesSentCount":5,"completedChallenges":0}})");
    // Saving one handler also records the time in the main data, so a second file appears.
    // Handlers without a change, such as the hints, still have none.
    EXPECT_EQ(manager->MainDataHandler->GetLastDataSaveDateTime(), localNow());
    EXPECT_NE(file("Main"), "(none)");
    EXPECT_EQ(file("Hints"), "(none)");

    start();
    EXPECT_FALSE(manager->MainDataHandler->IsFirstLaunch);
    EXPECT_EQ(manager->SocialChallengeDataHandler->GetChallengesSent(), 5);
}

TEST_F(HandlerBaseTest, DamagedFilesLoseOnlyUnreadableRecords)
{
    struct Case
    {
        const char *what;
        QByteArray content;
        int sent;  // the counter after loading
        bool kept; // a copy of the file is saved as ".bad"
    };
    // A copy is kept only if something couldn't be read. Missing members take their defaults and
    // unknown ones are ignored, so neither counts as damage.
    const Case cases[] = {
        {"cut off", R"({"social_challenge":{"challengesSen)", 0, true},
        {"not an object", "[1,2]", 0, true},
        {"empty", "", 0, true},
        {"null record", R"({"social_challenge":null})", 0, true},
        {"wrong shape", R"({"social_challenge":{"challengesSentCount":["x"]}})", 0, true},
        {"no file of text", QByteArray("\xff\x00\x01", 3), 0, true},
        {"member missing", R"({"social_challenge":{}})", 0, false},
        {"foreign members", R"({"old":{"a":1},"social_challenge":{"b":[{}],"challengesSentCount":7}})", 7, false},
    };
    for (const Case &each : cases) {
        SCOPED_TRACE(each.what);
        const QString bad = path("SocialChallenge") + ".bad";
        // A copy left by the case before would hide that this case made none.
        QFile::remove(bad);
        ASSERT_TRUE(writeFile(path("SocialChallenge"), each.content));
        start();
        EXPECT_EQ(manager->SocialChallengeDataHandler->GetChallengesSent(), each.sent);
        // Both sides become std::string, which compares the zero byte in the binary case as well.
        // A missing copy reads as "(none)".
        EXPECT_EQ(readFile(bad).value_or("(none)").toStdString(),
                  (each.kept ? each.content : QByteArray("(none)")).toStdString());

        // The handler must be able to save after each kind of damage. In the last case the foreign
        // members disappear with this write.
        manager->SocialChallengeDataHandler->SetChallengesSent(1);
        EXPECT_EQ(file("SocialChallenge"), R"({"social_challenge":{"challengesSentCount":1,"completedChallenges":0}})");
    }
}

TEST_F(HandlerBaseTest, OneUnreadableLanguageLeavesTheOthers)
{
    // The level "x" can't be read as a number, which must cost only the English record. No handler
    // record belongs to "klingon".
    writeFile(path("Endless"),
              R"({"endless_data_english":{"currentLevel":"x"},"endless_data_russian":{"currentLevel":4},)"
              R"("endless_data_klingon":{"currentLevel":9}})");
    start();
    EXPECT_EQ(manager->EndlessDataHandler->GetCurrentLevel("English"), 0);
    // Languages are found regardless of case, though the key in the file is in lower case.
    EXPECT_EQ(manager->EndlessDataHandler->GetCurrentLevel("RUSSIAN"), 4);
    // Any change rewrites the whole file, here without the unknown language.
    manager->EndlessDataHandler->SetPlayerReachedEndOfContent("Korean", true);
    EXPECT_THAT(file("Endless"), Not(HasSubstr("klingon")));
}

TEST_F(HandlerBaseTest, ImplausibleNumbersAreLimited)
{
    // This is the largest int, so the increment below must stay there instead of overflowing to a
    // negative number.
    writeFile(path("Hints"), R"({"hints_usage":{"freePurchases":2147483647}})");
    writeFile(path("Daily"), R"({"daily_data_english_5":{"DailyLevels":{"20260310":{"maxAttempts":100000}}}})");
    start();
    manager->HintsDataHandler->IncrementFreePurchases();
    EXPECT_EQ(manager->HintsDataHandler->GetFreePurchases(), 2147483647);
    EXPECT_LE(manager->DailyDataHandler->GetSaveData("English", 5, DateTime(2026, 3, 10))->maxAttempts, 100);
}

TEST_F(HandlerBaseTest, ExplicitNullsReadAsEmpty)
{
    // A null can stand for a list, a record or a text. Each must become an empty value that can be
    // changed, since the calls below append to such lists.
    writeFile(path("Player"),
              R"({"player_data":{"shareData":{"dailyBlackList":null},"purchasesData":null,"language":null}})");
    writeFile(path("Endless"), R"({"endless_data_english":{"endlessLevelData":null,"EndlessStats":null}})");
    writeFile(
        path("Daily"),
        R"({"daily_data_english_5":{"DailyLevels":{"20260101":null,"20260102":{"attempts":null,"didWin":true}}}})");
    start();
    manager->PlayerDataHandler->AddKeyToDailyBlacklist("CRANE");
    EXPECT_EQ(manager->PlayerDataHandler->GetDailyBlacklist()->size(), 1);
    manager->EndlessDataHandler->SaveAttempt("English", 0, "CRANE");
    EXPECT_EQ(*manager->EndlessDataHandler->GetCurrentAttempts("English"), QStringList("CRANE"));
    // The day that is null doesn't count. The other one counts as finished through didWin,
    // although its list of guesses is null.
    EXPECT_EQ(manager->DailyDataHandler->TotalFinishedGames("English", 5), 1);
}

TEST_F(HandlerBaseTest, ListsCanBeChangedThroughGetters)
{
    PlayerDataHandler &player = *manager->PlayerDataHandler;
    // The getter hands out the list itself and not a copy, so the next save, made by SetLanguage,
    // contains the word.
    player.GetDailyBlacklist()->append("CRANE");
    player.SetLanguage("English");
    EXPECT_THAT(file("Player"), HasSubstr(R"("dailyBlackList":["CRANE"])"));

    const Live<QStringList> kept = player.GetDailyBlacklist();
    player.ForceDeleteLocalData();
    kept->append("SLATE"); // the list outlives the handler's record
    EXPECT_EQ(kept->size(), 2);
    // After the deletion there is no record to hold this list, so the word is gone at the next
    // call.
    player.GetDailyBlacklist()->append("lost");
    EXPECT_TRUE(player.GetDailyBlacklist()->isEmpty());
    // Looping directly over the getter's result must work too, and the body fails the test if
    // there is any word.
    for (const QString &word : player.GetDailyBlacklist())
        ADD_FAILURE() << qPrintable(word);
}

TEST_F(HandlerBaseTest, AFailedWriteKeepsTheProgressForTheNextOne)
{
    const QString folder = SaveDataManager::SaveDataDirectory();
    // Only the parent folder is created, as the path of the save folder itself is taken by a file
    // to make writing fail.
    QDir().mkpath(QFileInfo(folder).path());
    ASSERT_TRUE(writeFile(folder, "a file where the folder should be"));
    manager->SocialChallengeDataHandler->SetChallengesSent(3);
    EXPECT_FALSE(manager->SocialChallengeDataHandler->IsSaved());
    EXPECT_TRUE(log.contains("Unable to save local data to file."));

    QFile::remove(folder);
    // The failed change stayed in memory, so this save must contain both the 3 and the 1.
    manager->SocialChallengeDataHandler->SetCompletedChallenge(1);
    EXPECT_EQ(file("SocialChallenge"), R"({"social_challenge":{"challengesSentCount":3,"completedChallenges":1}})");
}

TEST_F(HandlerBaseTest, DeletingEverythingLeavesUsableHandlers)
{
    manager->HintsDataHandler->SetFreePurchases(2);
    manager->PlayerDataHandler->SetGameModeTriggerStatus(false);
    manager->ForceDeleteAllLocalData();
    EXPECT_EQ(file("Hints"), "(none)");
    EXPECT_EQ(file("Main"), "(none)");
    // The value false set above is gone and the default is back.
    EXPECT_TRUE(manager->PlayerDataHandler->GetGameModeTriggerStatus());
    EXPECT_TRUE(log.contains("Local save file [Hints_SaveData.json] deleted successfully!"));
    // This handler never saved anything, and deleting it must only be logged.
    EXPECT_TRUE(log.contains("Local save file [Roulette_SaveData.json] not found."));

    // Counting starts again from 0, so the result is 1 and not 3.
    manager->HintsDataHandler->IncrementFreePurchases();
    EXPECT_THAT(file("Hints"), HasSubstr(R"("freePurchases":1)"));
}
