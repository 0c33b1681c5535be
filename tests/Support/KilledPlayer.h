#pragma once

#include <functional>

// Plays in a second process, which is killed at any moment after its first step. Answers how many steps it had ended;
// one more may have been under way.
int stepsUntilKilled(const std::function<void()> &playStep);
