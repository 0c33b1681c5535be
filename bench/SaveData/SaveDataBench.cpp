/*
 * Times two things that depend on the amount of saved data: storing one more guess for a player
 * with ten years of daily words, and loading three years of saves at the start. Both work in a
 * temporary folder, and both pause the clock for whatever the player wouldn't notice. The first
 * keeps one manager for the whole run, while the second needs a new one in each iteration, so that
 * it loads from the files again.
 */
#include "Engine/Device.h"
#include "Engine/Files.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "YearsOfPlay.h"

#include <benchmark/benchmark.h>

#include <QTemporaryDir>
#include <QThread>

using namespace Pelmora;

namespace {

// A player who has played the daily words of all four lengths for ten years.
struct VeteranPlayer
{
    // Members are destroyed in reverse order, so the manager and the game are gone before the
    // folder is deleted.
    QTemporaryDir device;
    GameManager game;
    SaveDataManager manager;

    VeteranPlayer()
    {
        setDataDirectory(device.path());
        startTask(&manager, manager.Initialize());
        for (const int length : {4, 5, 6, 7}) {
            DailyLevels days;
            // Ten years of 365 days for four lengths make 14,600 saved levels.
            for (int day = 0; day < 10 * 365; ++day) {
                const DateTime date = today().addDays(-day);
                const auto saved = std::make_shared<DailyLevelData>();
                saved->correctWord = QStringLiteral("ABCDEFG").left(length);
                saved->maxAttempts = 6;
                saved->attempts = QStringList(4, saved->correctWord);
                saved->didWin = true;
                saved->playedDateTime = date.addSeconds(36000.1234567);
                // The key is the date with month and day padded to two digits: 5 January 2026
                // becomes 20260105.
                days.insert(QStringLiteral("%1%2%3")
                                .arg(date.year())
                                .arg(date.month(), 2, 10, QLatin1Char('0'))
                                .arg(date.day(), 2, 10, QLatin1Char('0')),
                            saved);
            }
            manager.DailyDataHandler->PopulateDailyDataAfterConversion(QStringLiteral("English"), length, days, 5, 9);
        }
    }
};

} // namespace

static void savingOneMoreGuess(benchmark::State &state)
{
    VeteranPlayer player;
    for (auto _ : state) {
        player.manager.DailyDataHandler->SaveAttemptData(today(), QStringLiteral("English"), 5, QStringLiteral("CRANE"),
                                                         QStringLiteral("SLATE"), false, false);
        // Takes the guess back, so that the day's list doesn't grow from one iteration to the
        // next.
        player.manager.DailyDataHandler->GetAttempts(QStringLiteral("English"), 5, today())->clear();
        state.PauseTiming(); // players guess more slowly than the disk saves
        QThread::msleep(100);
        state.ResumeTiming();
    }
}
// The number is fixed because the pauses don't count as measured time but still have to be waited
// for: 50 of them take five seconds.
BENCHMARK(savingOneMoreGuess)->Iterations(50)->Unit(benchmark::kMillisecond);

static void loadingThreeYearsAtStart(benchmark::State &state)
{
    QTemporaryDir device;
    const GameManager game;
    setDataDirectory(device.path());
    writeYearsOfPlay(3);
    for (auto _ : state) {
        auto manager = std::make_unique<SaveDataManager>();
        startTask(manager.get(), manager->Initialize());
        state.PauseTiming(); // players don't notice how long closing takes
        // Destroyed while the clock is stopped; otherwise the assignment in the next iteration
        // wouldn't measure loading alone.
        manager.reset();
        state.ResumeTiming();
    }
}
BENCHMARK(loadingThreeYearsAtStart)->Unit(benchmark::kMillisecond);
