/*
 * Checks that a game killed while saving loses at most its last change and never leaves an
 * unreadable file. One test kills the game at arbitrary moments of a busy loop, the other before
 * each write of a fixed sequence. After each kill start() loads what is on disk, and this is
 * compared with the progress known from before.
 */
#include "SaveData/DailyDataHandler.h"
#include "SaveDataFixture.h"
#include "Support/KilledPlayer.h"

using KilledGameTest = SaveDataFixture;

TEST_F(KilledGameTest, LosesAtMostTheChangeThatIsBeingWritten)
{
    const QString language = QStringLiteral("English");
    for (int day = 0; day < 500; ++day) // so much data that writing takes a while
        manager->DailyDataHandler->GetSaveData(language, 5)
            ->DailyLevels.insert(QString::number(20200000 + day), std::make_shared<DailyLevelData>());
    int confirmed = 0;
    for (int run = 0; run < 40; ++run) {
        // Each run goes on from the value last found on disk, so the streak doubles as a counter
        // of finished saves.
        int step = confirmed;
        confirmed += stepsUntilKilled([&] { manager->DailyDataHandler->SetMaxStreak(language, 5, ++step); });

        start();
        EXPECT_FALSE(QFile::exists(path("Daily") + ".bad"));
        EXPECT_FALSE(QFile::exists(path("Main") + ".bad"));
        const int found = manager->DailyDataHandler->GetMaxStreak(language, 5);
        // The kill can come after a write but before its step is confirmed, so one step more is
        // allowed.
        EXPECT_TRUE(found == confirmed || found == confirmed + 1) << found << " after " << confirmed;
        EXPECT_EQ(manager->DailyDataHandler->GetSaveData(language, 5)->DailyLevels.size(), 500);
        confirmed = found;
    }
}

// Playing one day must not rewrite years of history.
TEST_F(KilledGameTest, RecentDaysJoinTheHistory)
{
    DailyLevels years;
    for (int day = 0; day < 1'000; ++day)
        years.insert(QString::number(20200000 + day), std::make_shared<DailyLevelData>());
    manager->DailyDataHandler->PopulateDailyDataAfterConversion(EN, 5, years, 4, 4);
    const auto play = [&] {
        start();
        manager->DailyDataHandler->SaveAttemptData(today(), EN, 5, "CRANE", "SLATE", false, false);
        manager->DailyDataHandler->SaveAttemptData(today(), EN, 5, "CRANE", "CRANE", true, true);
        manager->DailyDataHandler->IncrementStreak(EN, 5);
        emit FrameLoop::instance().paused();
        manager->DailyDataHandler->SetMaxStreak(EN, 5, 9);
    };
    // These keep the best state seen so far. A later kill must never show less.
    qsizetype guesses = 0;
    int best = 4;
    const int writes = killBeforeEachWrite(play, [&](int write) {
        SCOPED_TRACE(write);
        // The second start shows that loading after a kill loses nothing itself.
        for (int again = 0; again < 2; ++again) {
            start();
            const auto record = manager->DailyDataHandler->GetSaveData(EN, 5);
            const auto day = record->DailyLevels.value("20260310");
            EXPECT_EQ(record->DailyLevels.size(), day ? 1'001 : 1'000);
            EXPECT_GE(day ? day->attempts.size() : 0, guesses) << "later writes keep what earlier ones had";
            EXPECT_GE(record->MaxStreak, best);
            guesses = day ? day->attempts.size() : 0;
            best = record->MaxStreak;
        }
    });
    // Enough writes must have been interrupted, and the last check must have seen the finished
    // sequence.
    EXPECT_GT(writes, 8);
    EXPECT_EQ(guesses, 2);
    EXPECT_EQ(best, 9);
}
