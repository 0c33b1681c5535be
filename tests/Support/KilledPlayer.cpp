/*
 * Ends or pauses a playing process around its file changes, so that tests can restart from
 * whatever is left in the data directory. rename() and unlink() are replaced here and first go
 * through liveThroughWrite(), which calls a listener, kills the process or stops it, depending on
 * the state set up before. Forked players are controlled by a counter in their own memory; a
 * player started anew is recognized by an environment variable and is continued by its parent with
 * signals.
 */
#include "Support/KilledPlayer.h"

#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/Log.h"
#include "Support/ThisTestAgain.h"

#include <gtest/gtest.h>

#include <QTemporaryDir>

#include <csignal>
#include <filesystem>
#include <map>

#include <fcntl.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {

constexpr const char *FolderVariable = "FIRST_PLAYERS_FOLDER", *TimeVariable = "FIRST_PLAYERS_TIME";

// With 2, two writes succeed and the process dies before the third. It is only set in forked
// players, so the parent's own writes aren't limited.
int writesToLive = -1; // negative: no limit

thread_local std::function<void()> writeListener;

void liveThroughWrite()
{
    // A copy, so that the listener may replace or remove itself through beforeEachWrite() while it
    // runs. If it calls rename() or unlink(), it is called again.
    if (const auto listener = writeListener)
        listener();
    if (writesToLive == 0)
        kill(getpid(), SIGKILL);
    --writesToLive;
    // The first process inspects the data and continues this one; if it ends, this one is killed too.
    if (isSecondPlayer()) {
        // Requested before stopping: a stopped process couldn't do it any more and would stay
        // behind if the parent died.
        prctl(PR_SET_PDEATHSIG, SIGKILL);
        raise(SIGSTOP);
    }
}

void replaceContents(const fs::path &folder, const fs::path &copy)
{
    // Empties the folder first, since copying alone would leave files that the copy doesn't have.
    for (const fs::directory_entry &entry : fs::directory_iterator(folder))
        fs::remove_all(entry.path());
    fs::copy(copy, folder, fs::copy_options::recursive);
}

pid_t startSecondPlayer()
{
    return playThisTestAgain({{FolderVariable, Engine::dataDirectory()}, {TimeVariable, Engine::utcNow().toIso()}});
}

} // namespace

// These replace the system's functions. The game uses them whenever it replaces or deletes a file.
extern "C" int rename(const char *from, const char *to) noexcept
{
    liveThroughWrite();
    // Calling rename() here would lead back to this function without end.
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
        // Not exit(), which would run the cleanup that the child inherited from the test program.
        _exit(1);
    }
    // Otherwise the last read() below would wait forever: a pipe only ends when all its writing
    // ends are closed, including the parent's.
    close(report[1]);
    char ended[4096];
    // Waits for the first completed step. It gives 0 if the player ends before that.
    int steps = int(read(report[0], ended, 1));
    EXPECT_EQ(steps, 1) << "it never played";
    // Up to five milliseconds, so that the kill can hit any part of a later step.
    usleep(useconds_t(Engine::randomInt(0, 5'000)));
    // After a failed fork the number is -1, and kill() would then signal every process it may.
    if (player > 0) {
        kill(player, SIGKILL);
        waitpid(player, nullptr, 0);
    }
    // Steps reported before the kill are still in the pipe, one byte each.
    for (ssize_t more; (more = read(report[0], ended, sizeof ended)) > 0;)
        steps += int(more);
    close(report[0]);
    return steps;
}

int killBeforeEachWrite(const std::function<void()> &play, const std::function<void(int write)> &restart, int oneOf)
{
    const fs::path folder = Engine::dataDirectory().toStdString();
    const QTemporaryDir copies;
    const fs::path before = fs::path(copies.path().toStdString()) / "before";
    fs::copy(folder, before, fs::copy_options::recursive);
    // With `oneOf` 5 and a start at 2, the player is killed before the writes 2, 7, 12 and so on,
    // counted from 0. With `oneOf` 1 and three writes in all, the runs 0, 1 and 2 are killed, and
    // run 3 completes and returns 3.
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
        // Must come before the folder is restored, because it looks at what the killed player
        // left.
        restart(write);
        replaceContents(folder, before);
        if (!killed)
            return write;
    }
}

void beforeEachWrite(std::function<void()> listener)
{
    writeListener = std::move(listener);
}

int endSecondPlayerBeforeEachWrite(const std::function<void(int write)> &restart, int oneOf)
{
    const fs::path folder = Engine::dataDirectory().toStdString();
    const QTemporaryDir copies;
    std::map<int, fs::path> left; // copies of the data directory, by the number of the write that was prevented
    const auto keep = [&](int write) {
        left[write] = copies.filePath(QString::number(write)).toStdString();
        fs::copy(folder, left[write], fs::copy_options::recursive);
    };
    const int first = Engine::randomInt(0, oneOf);
    const pid_t player = startSecondPlayer();
    int writes = 0;
    int status = -1;
    // WUNTRACED makes waitpid() also return when the player stops itself before a write. The loop
    // ends when it exits or is killed. The initial -1 makes a failed start fail the check below.
    for (; player > 0 && waitpid(player, &status, WUNTRACED) == player && WIFSTOPPED(status); ++writes) {
        // The copy is made while the player is stopped, so the files don't change meanwhile.
        if (writes % oneOf == first)
            keep(writes);
        kill(player, SIGCONT);
    }
    EXPECT_EQ(status, 0) << "it broke down at write " << writes;
    keep(writes);
    // The map is sorted by number, so the complete run, which has the highest one, comes last.
    for (const auto &[write, copy] : left) {
        replaceContents(folder, copy);
        restart(write);
    }
    return writes;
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
