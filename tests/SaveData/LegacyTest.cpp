/*
 * Puts save files of the old formats in place and checks that the current save manager takes over
 * their progress, also after an interrupted conversion, with broken files or with a target that
 * can't be written. The tests write the old files through LegacyFile or DataManager, call start()
 * and read the result through the manager's handlers. Old files have to exist before start(),
 * because the conversion runs while the manager initializes. The list of remaining *.save files
 * serves as a second check, since it is empty once everything has been taken over.
 */
#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/Legacy/DataManager.h"
#include "SaveData/Legacy/LegacyRecords.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SocialChallengeDataHandler.h"
#include "SaveDataFixture.h"
#include "Support/KilledPlayer.h"

#include <QFile>

using namespace Pelmora::Legacy;

namespace {

// A second language, which shows that progress and settings of one language don't end up in
// another.
const QString RU = QStringLiteral("Russian");

class LegacyTest : public SaveDataFixture
{
protected:
    // The oldest form keeps settings, daily results and endless levels together in SaveFile. The
    // later form splits them into PlayerData and GameData.
    static LegacyFile oldest() { return LegacyFile({.name = "SaveFile", .readable = true}); }
    static LegacyFile gameData() { return LegacyFile({.name = "GameData"}); }
    // Only names that end in .save match, so a file set aside as PlayerData.save.bad doesn't count
    // as left.
    QStringList filesLeft() const { return QDir(m_device.path()).entryList({"*.save"}, QDir::Files); }

    // The streaks and days in this form carry no word length. After the conversion they are
    // expected under length 5.
    static void writeOldestForm()
    {
        LegacyFile file = oldest();
        // Two records for the same day. The first one has to win, which expectOldProgress()
        // recognizes by the word CRANE and the victory.
        const DailyWordSaveData won{"20220105", "CRANE", {"SLATE", "CRANE"}, true, {}};
        const DailyWordSaveData again{"20220105", "OTHER", {}, false, {}};
        // The entry for Klingon has a valid day under a language that no test asks for. It must
        // not keep English from being converted.
        file.write("save_data_key", QList<LanguageSaveData>{{EN, {won, again}, {{2, 1}}}, {"Klingon", {won}, {}}});
        file.write("streak_key", OrderedMap<QString, int>{{EN, 4}, {RU, 2}});
        file.write("max_streak_key", OrderedMap<QString, int>{{EN, 7}});
        file.write("language_key", EN);
        // Russian gets a level number here but no entry under endless_save_data_key below.
        file.write("endless_level_key", OrderedMap<QString, int>{{EN, 12}, {RU, 3}});
        file.write("endless_save_data_key", OrderedMap<QString, EndlessLevelData>{{EN, {12, {"STONE"}, {}, {}}}});
    }

    // Has to hold after each complete takeover of writeOldestForm(), whatever led to it. The old
    // file says nothing about sound effects or a previous version, so those two lines check the
    // defaults.
    void expectOldProgress()
    {
        EXPECT_EQ(manager->PlayerDataHandler->GetLanguage(), EN);
        EXPECT_TRUE(manager->PlayerDataHandler->GetSfxEnabled());
        EXPECT_EQ(manager->PlayerDataHandler->GetPreviousVersion(), "0.0.0");
        EXPECT_EQ(manager->DailyDataHandler->GetCurrentStreak(EN, 5), 4);
        EXPECT_EQ(manager->DailyDataHandler->GetMaxStreak(EN, 5), 7);
        EXPECT_EQ(manager->DailyDataHandler->GetCurrentStreak(RU, 5), 2);
        const auto day = manager->DailyDataHandler->GetSaveData(EN, 5, DateTime(2022, 1, 5));
        // Without a day the next lines would dereference null. The assertion leaves only this
        // helper, so the calling test still goes on.
        ASSERT_TRUE(day);
        EXPECT_EQ(day->correctWord, "CRANE");
        EXPECT_TRUE(day->didWin);
        EXPECT_EQ(manager->EndlessDataHandler->GetCurrentLevel(EN), 12);
        EXPECT_EQ(*manager->EndlessDataHandler->GetCurrentAttempts(EN), QStringList("STONE"));
        EXPECT_EQ(manager->EndlessDataHandler->GetCurrentLevel(RU), 0); // the old save has no level in progress
        EXPECT_EQ(filesLeft(), QStringList());
    }
};

} // namespace

TEST_F(LegacyTest, TheOldestFormIsTakenOver)
{
    writeOldestForm();
    // Built by hand instead of through start(), so that the signals are connected before
    // Initialize() runs the conversion.
    manager = std::make_unique<SaveDataManager>();
    QStringList events;
    QObject::connect(manager.get(), &SaveDataManager::OnDataConversionStart, [&] { events.append("start"); });
    QObject::connect(manager.get(), &SaveDataManager::OnDataConversionEnd, [&] { events.append("end"); });
    startTask(manager.get(), manager->Initialize());
    expectOldProgress();
    EXPECT_EQ(events, QStringList({"start", "end"}));

    // No old files are left for this start, so the same progress must now come from the new
    // records alone.
    start();
    expectOldProgress();
    EXPECT_TRUE(log.contains("Player has no old data files. Skipping conversion."));
}

// The game is killed after each of the writes in turn. The next start completes the conversion.
TEST_F(LegacyTest, AnInterruptedSplitIsCompleted)
{
    // The first two keys belong in PlayerData and the others in GameData. The check for i < 2
    // below depends on this order.
    const QStringList moved = {"language_key",      "difficulty_conversion_key", "daily_save_data_key",
                               "daily_streaks_key", "daily_max_streaks_key",     "endless_level_key"};
    // Runs from 0, where nothing has been moved yet, to 6, where all keys have reached the new
    // files.
    for (qsizetype done = 0; done <= moved.size(); ++done) {
        for (const bool removed : {false, true}) { // whether the last key was also removed from the old file
            SCOPED_TRACE(std::to_string(done) + (removed ? " moved" : " moved, the last one not removed"));
            writeOldestForm();
            {
                // Brings SaveFile to the form just before the split. The conversions add the keys
                // that writeOldestForm() doesn't write, such as daily_streaks_key.
                DataManager old;
                old.ConvertSaveDataToIncludeDifficulty();
                old.ConvertToNewSaveDataFormat();
            }
            LegacyFile from = oldest();
            DataManager target;
            for (qsizetype i = 0; i < done; ++i) {
                const RawJson value = from.read<RawJson>(moved[i]);
                i < 2 ? target.SaveToPlayerData(moved[i], value) : target.SaveToGameData(moved[i], value);
                // With done = 3 and removed = false, the first two keys are gone from the old
                // file, while daily_save_data_key exists in both places, as after a kill between
                // copying and removing.
                if (removed || i + 1 < done)
                    from.removeKey(moved[i]);
            }
            // Drops the records of the previous pass. Otherwise the check could succeed with
            // progress that was taken over earlier.
            manager->ForceDeleteAllLocalData();
            start();
            expectOldProgress();
        }
    }
}

// The oldest keys were never removed, and the key that marks them as converted is already in the new files.
TEST_F(LegacyTest, AHalfSplitFileKeepsItsLaterStreaks)
{
    writeOldestForm();
    {
        DataManager old;
        old.ConvertSaveDataToIncludeDifficulty();
        old.ConvertToNewSaveDataFormat();
    }
    LegacyFile from = oldest();
    // 11 and 12 replace the converted 4 and 7, so the result shows whether these keys were used or
    // the oldest ones, which are still in the file.
    from.write("daily_streaks_key", OrderedMap<QString, OrderedMap<int, int>>{{EN, {{5, 11}}}});
    from.write("daily_max_streaks_key", OrderedMap<QString, OrderedMap<int, int>>{{EN, {{5, 12}}}});
    {
        DataManager target;
        target.SaveToPlayerData("difficulty_conversion_key", true);
        target.SaveToGameData("daily_save_data_key", from.read<RawJson>("daily_save_data_key"));
    }
    // Without this key SaveFile looks unconverted when seen alone. Converting it again from the
    // oldest keys would bring back 4 and 7.
    from.removeKey("difficulty_conversion_key");
    from.removeKey("daily_save_data_key");
    start();
    EXPECT_EQ(manager->DailyDataHandler->GetCurrentStreak(EN, 5), 11);
    EXPECT_EQ(manager->DailyDataHandler->GetMaxStreak(EN, 5), 12);
}

TEST_F(LegacyTest, KilledAnywhereTheProgressIsTakenOverOnce)
{
    // The takeover followed by one change of the player, so that kills hit the writes of both.
    const auto play = [this] {
        start();
        manager->DailyDataHandler->SetMaxStreak(EN, 5, 8);
    };
    writeOldestForm();
    const int writes = killBeforeEachWrite(play, [&](int write) {
        start();
        const int best = manager->DailyDataHandler->GetMaxStreak(EN, 5);
        // 7 is the old best, if the kill came before the new one was stored, and 8 is the one set
        // by play. Any other value means that progress was lost.
        EXPECT_TRUE(best == 7 || best == 8) << write;
        EXPECT_EQ(filesLeft(), QStringList()) << write;
        // 9 is higher than both, and the next start must not replace it with an older best.
        manager->DailyDataHandler->SetMaxStreak(EN, 5, 9);
        start();
        EXPECT_EQ(manager->DailyDataHandler->GetMaxStreak(EN, 5), 9) << write;
    });
    // Guards the test itself: with hardly any writes, the checks above would hardly have run.
    EXPECT_GT(writes, 6);
}

// The old files couldn't be read at the first start, and the player has started again in the meantime.
TEST_F(LegacyTest, ProgressMadeInTheMeantimeIsMergedWithTheOld)
{
    struct Case
    {
        const char *about;
        QList<bool> wins; // results of the days played in the meantime
        // Expected after merging with the old streak of 4 and the old best of 7.
        int streak, best;
    };
    // Wins without a loss are added to the old streak: 4 + 4 = 8, which also beats the best of 7.
    // After win, loss, win the streak counts only from the loss on and is 1. The best stays 7
    // there, because 4 + 1 = 5 is lower.
    for (const Case &each : {Case{"nothing played", {}, 4, 7},
                             {"the streak goes on", {true, true, true, true}, 8, 8},
                             {"a lost day ended it", {true, false, true}, 1, 7}}) {
        SCOPED_TRACE(each.about);
        manager->ForceDeleteAllLocalData();
        start();
        DailyDataHandler &daily = *manager->DailyDataHandler;
        manager->PlayerDataHandler->SetLanguage(RU);
        // Lower than the old level 12, so the merge has to keep the old level together with its
        // guess.
        manager->EndlessDataHandler->SetCurrentLevel(EN, 2);
        for (qsizetype i = 0; i < each.wins.size(); ++i) {
            daily.SetDailyMaxAttempts(DateTime(2026, 3, 1 + int(i)), EN, 5, 1);
            daily.SaveAttemptData(DateTime(2026, 3, 1 + int(i)), EN, 5, "CRANE", "CRANE", true, each.wins[i]);
            each.wins[i] ? daily.IncrementStreak(EN, 5) : daily.ResetCurrentStreak(EN, 5);
        }
        writeOldestForm();
        QFile file(m_device.path() + "/SaveFile.save");
        ASSERT_TRUE(file.open(QIODevice::ReadWrite));
        // The file has just been written, so its time is set back to 1 February, before the first
        // day played on 1 March. This makes it the older progress.
        ASSERT_TRUE(file.setFileTime(QDateTime(QDate(2026, 2, 1), QTime(8, 0)), QFile::FileModificationTime));
        file.close();
        // The second start shows that the old streak isn't added once more.
        for (int starts = 0; starts < 2; ++starts) {
            start();
            EXPECT_EQ(manager->DailyDataHandler->GetCurrentStreak(EN, 5), each.streak);
            EXPECT_EQ(manager->DailyDataHandler->GetMaxStreak(EN, 5), each.best);
            // The old file contributes one day, because its two records share a date.
            EXPECT_EQ(manager->DailyDataHandler->GetSaveData(EN, 5)->DailyLevels.size(), 1 + each.wins.size());
            EXPECT_EQ(manager->EndlessDataHandler->GetCurrentLevel(EN), 12);
            EXPECT_EQ(*manager->EndlessDataHandler->GetCurrentAttempts(EN), QStringList("STONE"));
            EXPECT_EQ(manager->PlayerDataHandler->GetLanguage(), RU) << "chosen later";
            EXPECT_EQ(filesLeft(), QStringList());
        }
    }
}

TEST_F(LegacyTest, BrokenSettingsDoNotLoseTheProgress)
{
    const QString settings = m_device.path() + "/PlayerData.save";
    // The first pass has content that can't be read at all, and the file is set aside as .bad. The
    // second has a readable file with a text as player_rating, and no .bad file appears.
    for (const bool isWholeFileBroken : {true, false}) {
        SCOPED_TRACE(isWholeFileBroken);
        manager->ForceDeleteAllLocalData();
        gameData().write("endless_level_key", OrderedMap<QString, int>{{EN, 12}});
        gameData().write("endless_save_data_key", OrderedMap<QString, EndlessLevelData>{{EN, {12, {"STONE"}, {}, {}}}});
        if (isWholeFileBroken)
            ASSERT_TRUE(writeFile(settings, "\x01\x02 something else"));
        else
            DataManager().SaveToPlayerData("player_rating", QStringLiteral("a text"));
        start();
        EXPECT_EQ(manager->EndlessDataHandler->GetCurrentLevel(EN), 12);
        EXPECT_EQ(filesLeft(), QStringList());
        EXPECT_EQ(QFile::exists(settings + ".bad"), isWholeFileBroken);
        // The second pass would otherwise find the .bad file of the first one.
        QFile::remove(settings + ".bad");
    }
}

TEST_F(LegacyTest, BrokenFilesChangeNothingAndStay)
{
    manager->PlayerDataHandler->SetLanguage(RU);
    // Each file is broken on its own, with no readable old file beside it. It has to stay in place
    // byte for byte.
    for (const char *name : {"GameData", "PlayerData", "SaveFile"}) {
        SCOPED_TRACE(name);
        const QString broken = m_device.path() + '/' + name + ".save";
        ASSERT_TRUE(writeFile(broken, "\x01\x02 something else"));
        start();
        EXPECT_EQ(manager->PlayerDataHandler->GetLanguage(), RU);
        EXPECT_EQ(readFile(broken), QByteArray("\x01\x02 something else"));
        QFile::remove(broken);
    }
    // This file can be read, but its only record has the wrong type. It has to stay too, or the
    // record would be lost.
    gameData().write("hints_key", QStringLiteral("a text instead of a record"));
    start();
    EXPECT_EQ(manager->PlayerDataHandler->GetLanguage(), RU);
    EXPECT_EQ(filesLeft(), QStringList("GameData.save"));
}

TEST_F(LegacyTest, FilesStayUntilTheProgressIsSaved)
{
    SocialChallengeData challenges;
    challenges.challengesSentCount = 6;
    gameData().write("social_challenge_key", challenges);
    // A plain file takes the place of the save folder, so the new records can't be written. The
    // parent folder is made first so that this file can be created.
    const QString blocked = SaveDataManager::SaveDataDirectory();
    QDir().mkpath(QFileInfo(blocked).path());
    ASSERT_TRUE(writeFile(blocked, "a file where the folder should be"));
    start();
    EXPECT_TRUE(filesLeft().contains("GameData.save"));

    // With the path free again, the next start has to repeat the takeover from the file that
    // stayed.
    QFile::remove(blocked);
    start();
    EXPECT_EQ(manager->SocialChallengeDataHandler->GetChallengesSent(), 6);
    EXPECT_EQ(filesLeft(), QStringList());
}

TEST_F(LegacyTest, PlayerDataIsPackedAndEncrypted)
{
    DataManager old;
    old.SetLanguage(EN);
    const QByteArray stored = old.GetPlayerDataAsByteArray();
    EXPECT_FALSE(stored.isEmpty());
    EXPECT_FALSE(stored.contains("English"));
    // A new DataManager has to read the stored language, so this doesn't depend on what the other
    // object holds in memory.
    EXPECT_EQ(DataManager().GetLanguage(), EN);
    old.SetLanguage(RU);
    old.LoadPlayerDataFromSavedGame(stored);
    EXPECT_EQ(DataManager().GetLanguage(), EN);
    // Cut to 40 bytes, the data is refused with an exception, and the stored language remains
    // English.
    EXPECT_THROW(old.LoadPlayerDataFromSavedGame(stored.left(40)), FileError);
    EXPECT_EQ(DataManager().GetLanguage(), EN);
    for (const QString &line : std::as_const(log))
        EXPECT_FALSE(line.contains("k7#"));
}

TEST_F(LegacyTest, GettersAndSettersOfTheOldGame)
{
    DataManager old;
    old.CheckIfIsNewUser();
    EXPECT_TRUE(old.IsFirstSession);
    EXPECT_TRUE(old.IsFirstGameSession());
    EXPECT_EQ(filesLeft(), QStringList()); // reading doesn't write any files

    // Two guesses of one game: SLATE misses and CRANE wins. This is why the count for two attempts
    // is 1.
    old.SaveAttempt(today(), EN, 5, "CRANE", "SLATE", false, true);
    EXPECT_FALSE(old.IsTodayGameVictory(EN, 5));
    old.SaveAttempt(today(), EN, 5, "CRANE", "CRANE", true, true);
    EXPECT_TRUE(old.IsTodayGameVictory(EN, 5));
    EXPECT_EQ(old.GamesWonToday(EN), 0); // the other word lengths weren't played
    EXPECT_EQ(old.GetDailyAttemptsDataWithParams(EN, 5).value(2), 1);
    // The win raises both streaks to 1, and the loss then resets only the current one.
    old.UpdateStreaks(EN, 5, true);
    old.UpdateStreaks(EN, 5, false);
    EXPECT_EQ(old.GetStreakWithParams(EN, 5), 0);
    EXPECT_EQ(old.GetMaxStreakWithParams(EN, 5), 1);

    old.SetEndlessLevel(EN, 2);
    old.SaveEndlessAttempt(EN, 2, "STONE");
    EXPECT_EQ(old.GetCurrentEndlessAttempts(EN), QStringList("STONE"));
    // Level 3 isn't the one in progress, but the result can still be dereferenced and is empty.
    EXPECT_TRUE(old.GetEndlessLevelData(EN, 3)->attempts.isEmpty());
    EXPECT_TRUE(old.GetCurrentEndlessRevealedKeyboardLabels(EN).isEmpty());
    EXPECT_FALSE(old.HasPlayerReachedEndOfContent(EN));

    EXPECT_TRUE(old.IsFirstSessionOfNewVersion()); // has played, but no version was saved
    EXPECT_EQ(old.PreviousSessionVersion, "0.0.0");
    // The first call has remembered the current version, so the second finds nothing new.
    EXPECT_FALSE(old.IsFirstSessionOfNewVersion());

    // The summary is read from exported bytes. Both guesses belong to the same daily game, so it
    // counts one.
    const DataManager::GameDataSummary summary = old.GetGameDataFromBytes(old.GetGameDataAsByteArray());
    EXPECT_EQ(summary.dailyGames, 1);
    EXPECT_EQ(summary.endlessLevel, 2);
}
