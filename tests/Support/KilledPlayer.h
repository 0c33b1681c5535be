#pragma once

#include "Engine/DateTime.h"

#include <QString>

#include <functional>
#include <optional>

// Repeats a step in a second process, which is killed at a random moment after the first one. Returns the number of
// completed steps; one more may have been in progress.
int stepsUntilKilled(const std::function<void()> &playStep);

// Runs `play` again and again in a second process, and kills it just before it writes or removes a file: in each run
// one file later, until a run completes. The process starts with the memory of this one, so start the game first. After
// each run, `restart` checks the remaining files, then the data directory is restored. Returns the number of files
// written or removed. With `oneOf` 5, only every fifth one is tested, starting with a random one of the first five.
int killBeforeEachWrite(const std::function<void()> &play, const std::function<void(int write)> &restart,
                        int oneOf = 1);

// Calls `listener` on this thread before each file is written or removed. The data directory then looks as if the game
// had been killed. Pass an empty function to stop.
void beforeEachWrite(std::function<void()> listener);

// A forked process doesn't have the threads that screens need. Tests with screens therefore start themselves again in a
// second process:
//
//     if (isSecondPlayer())
//         return play();
//     endSecondPlayerBeforeEachWrite(restart);
//
// Starting the whole game for each write would take too long. Instead, the second process plays once and is paused
// before each write while the data directory is copied, which gives the same files as killing it. `restart` is called
// with each copy in place, and finally with the files after the complete run.
int endSecondPlayerBeforeEachWrite(const std::function<void(int write)> &restart, int oneOf = 1);
bool isSecondPlayer();
QString folderOfFirstPlayer(); // the second process continues the first one's game, with its folder and time
std::optional<Engine::DateTime> timeOfFirstPlayer();
