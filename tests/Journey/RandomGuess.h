#pragma once

#include <random>

// Makes some moves, right and wrong ones, in whatever game is on the stage. False when there is none.
bool guessAtRandom(std::mt19937 &random);

void openFriendsChallenge(); // the link in somebody's message
