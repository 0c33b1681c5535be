#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/FrameLoop.h"
#include "Support/KilledPlayer.h"
#include "Support/VirtualDisplay.h"

#include <gtest/gtest.h>

#include <QGuiApplication>
#include <QResource>
#include <QTemporaryDir>
#include <QTimeZone>

#include <csignal>
#include <string_view>

#include <sys/stat.h>
#include <unistd.h>

namespace {

// Aborts the program if a test hangs. The longest tests take a few minutes, and many times as long on a slow or busy
// machine.
class TimeLimit : public testing::EmptyTestEventListener
{
    static constexpr unsigned Minutes = 30;

    void OnTestStart(const testing::TestInfo &) override
    {
        std::signal(SIGALRM, [](int) {
            constexpr std::string_view Message = "The case that began last has not ended in time.\n";
            [[maybe_unused]] const auto written = write(STDERR_FILENO, Message.data(), Message.size());
            _exit(1);
        });
        alarm(Minutes * 60);
    }
};

// Each case starts at the same time and with the same random numbers, whichever others have run before it.
class SameStart : public testing::EmptyTestEventListener
{
    void OnTestStart(const testing::TestInfo &) override
    {
        const Engine::DateTime start(2026, 3, 10, 9, 0, 0, Engine::DateTime::Kind::Utc);
        Engine::device().random.seed(1);
        Engine::FrameLoop::instance().useManualTime(timeOfFirstPlayer().value_or(start));
    }
};

} // namespace

// Every test program runs in its own empty data folder, on manual time, with a fixed zone and seed. It has no display,
// unless ON_DISPLAY is set: then it draws as the game does for players.
int main(int argc, char *argv[])
{
    if (isOnDisplay()) {
        qputenv("DISPLAY", startVirtualDisplay());
        qputenv("QT_QPA_PLATFORM", "xcb");
    } else {
        qputenv("QT_QPA_PLATFORM", "offscreen");
        qputenv("QT_QUICK_BACKEND", "software");
    }
    testing::InitGoogleTest(&argc, argv);
    testing::UnitTest::GetInstance()->listeners().Append(new TimeLimit);
    QGuiApplication application(argc, argv);
    QResource::registerResource(QCoreApplication::applicationDirPath() + QStringLiteral("/assets.rcc"));

    // Tests create their temporary folders in here, and leave some behind: those of killed games, and of games that
    // save once more after their folder was removed. Like the system's folder, it is open to games of other users.
    const QTemporaryDir temporary;
    chmod(qPrintable(temporary.path()), 01777);
    qputenv("TMPDIR", temporary.path().toLocal8Bit());

    QTemporaryDir data;
    Engine::setDataDirectory(data.path());
    Engine::device().zone = QTimeZone("Europe/Berlin");
    testing::UnitTest::GetInstance()->listeners().Append(new SameStart);
    return RUN_ALL_TESTS();
}
