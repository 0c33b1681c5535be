#pragma once

// Turns the player of the running game into an experienced one: all features unlocked, tutorials finished, something to
// collect and something to spend.
void becomeOldHand(int level);
