#pragma once

#include "Engine/DateTime.h"

#include <QString>

#include <functional>
#include <optional>

// Plays in a second process, which is killed at any moment after its first step. Answers how many steps it had ended;
// one more may have been under way.
int stepsUntilKilled(const std::function<void()> &playStep);

// Plays once for each file that is written or removed meanwhile, in a second process that is killed just before that,
// and once to the end. The player begins with what this process has in memory, so start the game first. After each of
// them `restart` looks at what is left, and then the data directory is as before. Answers how many files that were.
// With `oneOf` 5 only every fifth of them is tried, from any of the first on.
int killBeforeEachWrite(const std::function<void()> &play, const std::function<void(int write)> &restart,
                        int oneOf = 1);

// Called on this thread before each file that is written or removed, when a killed game would leave the device as it
// is. An empty one ends it.
void beforeEachWrite(std::function<void()> listener);

// The threads of screens don't come along into a second process. A test that plays with them runs itself anew there:
//
//     if (isSecondPlayer())
//         return play();
//     endSecondPlayerBeforeEachWrite(restart);
//
// To start the whole game for each write would take too long. So it plays once, and is frozen before each write while
// the data directory is copied: that is just what a kill would leave. `restart` finds each copy in place, and last what
// the whole play left.
int endSecondPlayerBeforeEachWrite(const std::function<void(int write)> &restart, int oneOf = 1);
bool isSecondPlayer();
QString folderOfFirstPlayer(); // whose game the second plays on, as the next
std::optional<Engine::DateTime> timeOfFirstPlayer();
