#pragma once

// Makes the player of the open game one for whom every feature is open, with tutorials passed, something to collect and
// something to spend.
void becomeOldHand(int level);
