/*
 * Measures the running game with a daily word open: how long a typed letter takes to reach the
 * screen, and how much processor time the idle board needs. Both benchmarks first build an
 * OpenBoard, which starts the game and waits until the word is known. They then check isOpen(),
 * since that waiting can run out without success. The game advances only while an event loop runs,
 * so the pauses here are nested loops and not sleeps.
 */
#include "Boot/Boot.h"
#include "Daily/DailyWordController.h"
#include "Engine/Files.h"
#include "Engine/Scenes.h"
#include "Engine/Stage.h"
#include "Platform/Local/LocalWeb.h"
#include "Shell/GameManager.h"

#include <benchmark/benchmark.h>

#include <QElapsedTimer>
#include <QEventLoop>
#include <QKeyEvent>
#include <QQuickWindow>
#include <QTimer>

#include <ctime>

using namespace Pelmora;

namespace {

void wait(double seconds)
{
    QEventLoop loop;
    QTimer::singleShot(int(seconds * 1'000), &loop, &QEventLoop::quit);
    loop.exec();
}

void waitFor(const std::function<bool()> &condition)
{
    // Gives up after 300 waits of 0.1 s, about 30 seconds, and doesn't tell the caller, who has to
    // check the condition again.
    for (int tenths = 0; tenths < 300 && !condition(); ++tenths)
        wait(0.1);
}

// Uses a country without consent forms, which would stop the game.
BootOptions options()
{
    // Set here because options() is evaluated before Boot is constructed, so the answer is in
    // place when the game starts.
    Platform::Local::web().pages["/json"].body = R"({"countryCode": "NO"})";
    return {dataDirectory(), QSize(540, 960), {}, false};
}

// The real game in real time, with today's five-letter word open.
class OpenBoard
{
public:
    OpenBoard() : m_boot(options())
    {
        GameManager &game = *GameManager::Instance();
        waitFor([&] { return game.IsInitialized; });
        wait(1);
        startTask(&game, game.SetLanguageCoroutine(QStringLiteral("English")));
        game.StartDailyWord(5, -1);
        waitFor([] { return isOpen(); });
        wait(2);
    }
    static bool isOpen()
    {
        const auto *game = Scenes::instance().find<DailyWordController>();
        return game && !game->CorrectWord.isEmpty();
    }

private:
    Boot m_boot;
};

void press(int key, const QString &text)
{
    for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
        QKeyEvent event(type, key, Qt::NoModifier, text);
        QCoreApplication::sendEvent(Stage::instance().window(), &event);
    }
}

// The time from pressing a key until its letter is on the screen.
void typeLetter(benchmark::State &state)
{
    const OpenBoard board;
    if (!board.isOpen())
        return state.SkipWithError("The board did not open");
    QEventLoop untilDrawn;
    // Frames drawn during the waits below don't end the next exec() early: quitting a loop that
    // isn't running has no effect.
    QObject::connect(Stage::instance().window(), &QQuickWindow::frameSwapped, &untilDrawn, &QEventLoop::quit);
    for (auto _ : state) {
        QElapsedTimer timer;
        timer.start();
        press(Qt::Key_E, QStringLiteral("e"));
        untilDrawn.exec();
        // With UseManualTime(), only this value is reported, so the pauses and the Backspace,
        // which empties the cell for the next round, don't count.
        state.SetIterationTime(double(timer.nsecsElapsed()) * 1e-9);
        wait(0.3);
        press(Qt::Key_Backspace, {});
        wait(0.3);
    }
}
BENCHMARK(typeLetter)->UseManualTime()->Iterations(20)->Unit(benchmark::kMillisecond);

// The processor time that the board uses while the player thinks, as a share of one core.
void thinkAtBoard(benchmark::State &state)
{
    constexpr double Seconds = 5;
    const OpenBoard board;
    if (!board.isOpen())
        return state.SkipWithError("The board did not open");
    for (auto _ : state) {
        const std::clock_t before = std::clock();
        wait(Seconds);
        // std::clock() adds up the processor time of all threads in the process: 0.25 s used
        // during the 5 s gives 5 percent.
        state.counters["percent"] = 100.0 * double(std::clock() - before) / CLOCKS_PER_SEC / Seconds;
    }
}
BENCHMARK(thinkAtBoard)->Iterations(1)->Unit(benchmark::kSecond);

} // namespace
