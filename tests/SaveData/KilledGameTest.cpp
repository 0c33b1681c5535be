#include "SaveData/DailyDataHandler.h"
#include "SaveDataFixture.h"
#include "Support/KilledPlayer.h"

using KilledGameTest = SaveDataFixture;

TEST_F(KilledGameTest, LosesAtMostTheChangeThatIsBeingWritten)
{
    const QString language = QStringLiteral("English");
    for (int day = 0; day < 500; ++day) // enough for a write to take its time
        manager->DailyDataHandler->GetSaveData(language, 5)
            ->DailyLevels.insert(QString::number(20200000 + day), std::make_shared<DailyLevelData>());
    int confirmed = 0;
    for (int run = 0; run < 40; ++run) {
        int step = confirmed;
        confirmed += stepsUntilKilled([&] { manager->DailyDataHandler->SetMaxStreak(language, 5, ++step); });

        start();
        EXPECT_FALSE(QFile::exists(path("Daily") + ".bad"));
        EXPECT_FALSE(QFile::exists(path("Main") + ".bad"));
        const int found = manager->DailyDataHandler->GetMaxStreak(language, 5);
        EXPECT_TRUE(found == confirmed || found == confirmed + 1) << found << " after " << confirmed;
        EXPECT_EQ(manager->DailyDataHandler->GetSaveData(language, 5)->DailyLevels.size(), 500);
        confirmed = found;
    }
}
