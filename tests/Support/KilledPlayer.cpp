#include "Support/KilledPlayer.h"

#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/Log.h"

#include <gtest/gtest.h>

#include <QTemporaryDir>

#include <csignal>
#include <filesystem>

#include <fcntl.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

constexpr const char *FolderVariable = "FIRST_PLAYERS_FOLDER", *WritesVariable = "WRITES_TO_LIVE",
                     *TimeVariable = "FIRST_PLAYERS_TIME";

int writesToLive =
    qEnvironmentVariableIsSet(WritesVariable) ? qEnvironmentVariableIntValue(WritesVariable) : -1; // negative: for ever

thread_local std::function<void()> writeListener;

void liveThroughWrite()
{
    if (const auto listener = writeListener)
        listener();
    if (writesToLive == 0)
        kill(getpid(), SIGKILL);
    --writesToLive;
}

} // namespace

// These stand before those of the system: every file of the game takes its place, or goes, through one of them.
extern "C" int rename(const char *from, const char *to) noexcept
{
    liveThroughWrite();
    return renameat(AT_FDCWD, from, AT_FDCWD, to);
}
extern "C" int unlink(const char *path) noexcept
{
    liveThroughWrite();
    return unlinkat(AT_FDCWD, path, 0);
}

int stepsUntilKilled(const std::function<void()> &playStep)
{
    int report[2];
    if (pipe(report) != 0) {
        ADD_FAILURE() << "no pipe";
        return 0;
    }
    const pid_t player = fork();
    if (player == 0) {
        Engine::setLogListener({});
        do {
            playStep();
        } while (write(report[1], "x", 1) == 1);
        _exit(1);
    }
    close(report[1]);
    char ended[4096];
    int steps = int(read(report[0], ended, 1));
    EXPECT_EQ(steps, 1) << "it never played";
    usleep(useconds_t(Engine::randomInt(0, 5'000)));
    if (player > 0) {
        kill(player, SIGKILL);
        waitpid(player, nullptr, 0);
    }
    for (ssize_t more; (more = read(report[0], ended, sizeof ended)) > 0;)
        steps += int(more);
    close(report[0]);
    return steps;
}

int killBeforeEachWrite(const std::function<void()> &play, const std::function<void(int write)> &restart, int oneOf)
{
    namespace fs = std::filesystem;
    const fs::path folder = Engine::dataDirectory().toStdString();
    const QTemporaryDir copies;
    const fs::path before = fs::path(copies.path().toStdString()) / "before";
    fs::copy(folder, before, fs::copy_options::recursive);
    const auto restore = [&] {
        for (const fs::directory_entry &entry : fs::directory_iterator(folder))
            fs::remove_all(entry.path());
        fs::copy(before, folder, fs::copy_options::recursive);
    };
    for (int write = Engine::randomInt(0, oneOf);; write += oneOf) {
        const pid_t player = fork();
        if (player == 0) {
            Engine::setLogListener({});
            writesToLive = write;
            play();
            _exit(0);
        }
        int status = 0;
        waitpid(player, &status, 0);
        const bool ended = WIFEXITED(status) && WEXITSTATUS(status) == 0;
        const bool killed = WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL;
        EXPECT_TRUE(ended || killed) << "it broke down at write " << write;
        restart(write);
        restore();
        if (!killed)
            return write;
    }
}

void beforeEachWrite(std::function<void()> listener)
{
    writeListener = std::move(listener);
}

void playAsSecondPlayer()
{
    const testing::TestInfo *test = testing::UnitTest::GetInstance()->current_test_info();
    const std::string filter = std::string("--gtest_filter=") + test->test_suite_name() + '.' + test->name();
    qputenv(FolderVariable, Engine::dataDirectory().toUtf8());
    qputenv(WritesVariable, QByteArray::number(writesToLive));
    qputenv(TimeVariable, Engine::utcNow().toIso().toUtf8());
    for (const char *part : {"GTEST_TOTAL_SHARDS", "GTEST_SHARD_INDEX"}) // it plays this one test, whatever runs here
        qunsetenv(part);
    execl("/proc/self/exe", "player", filter.c_str(), "--gtest_brief=1", nullptr);
    _exit(1);
}

bool isSecondPlayer()
{
    return qEnvironmentVariableIsSet(FolderVariable);
}

QString folderOfFirstPlayer()
{
    return qEnvironmentVariable(FolderVariable);
}

std::optional<Engine::DateTime> timeOfFirstPlayer()
{
    return Engine::DateTime::fromIso(qEnvironmentVariable(TimeVariable));
}
