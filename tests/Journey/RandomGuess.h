#pragma once

#include <random>

// Makes some moves, right and wrong ones, in the game that is open. Returns false if there is none.
bool guessAtRandom(std::mt19937 &random);

void openFriendsChallenge(); // through the link in a friend's message
