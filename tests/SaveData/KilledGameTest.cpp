#include "SaveData/DailyDataHandler.h"
#include "SaveDataFixture.h"

#include <csignal>
#include <random>

#include <sys/wait.h>
#include <unistd.h>

using KilledGameTest = SaveDataFixture;

// A second process plays and reports each saved step; it is killed at any moment.
TEST_F(KilledGameTest, losesAtMostTheChangeThatIsBeingWritten)
{
    const QString language = QStringLiteral("English");
    for (int day = 0; day < 500; ++day) // enough for a write to take its time
        manager->DailyDataHandler->GetSaveData(language, 5)
            ->DailyLevels.insert(QString::number(20200000 + day), std::make_shared<DailyLevelData>());
    std::mt19937 random(7);
    int confirmed = 0;
    for (int run = 0; run < 40; ++run) {
        int report[2];
        ASSERT_EQ(pipe(report), 0);
        const pid_t game = fork();
        ASSERT_GE(game, 0);
        if (game == 0) {
            setLogListener({});
            for (int step = confirmed + 1;; ++step) {
                manager->DailyDataHandler->SetMaxStreak(language, 5, step);
                if (write(report[1], &step, sizeof step) != sizeof step)
                    _exit(1);
            }
        }
        close(report[1]);
        int step = 0;
        ASSERT_EQ(read(report[0], &step, sizeof step), ssize_t(sizeof step)); // it plays
        usleep(random() % 5000);
        kill(game, SIGKILL);
        waitpid(game, nullptr, 0);
        do {
            confirmed = step;
        } while (read(report[0], &step, sizeof step) == sizeof step);
        close(report[0]);

        start();
        EXPECT_FALSE(QFile::exists(path("Daily") + ".bad"));
        EXPECT_FALSE(QFile::exists(path("Main") + ".bad"));
        const int found = manager->DailyDataHandler->GetMaxStreak(language, 5);
        EXPECT_TRUE(found == confirmed || found == confirmed + 1) << found << " after " << confirmed;
        EXPECT_EQ(manager->DailyDataHandler->GetSaveData(language, 5)->DailyLevels.size(), 500);
        confirmed = found;
    }
}
