#include "Support/KilledPlayer.h"

#include "Engine/Device.h"
#include "Engine/Log.h"

#include <gtest/gtest.h>

#include <csignal>

#include <sys/wait.h>
#include <unistd.h>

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
