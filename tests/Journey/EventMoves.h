#pragma once

#include <QtGlobal>

// Plays the open level of an event game until it is won, or for the given number of moves. Returns when the finger
// lifts.
void swapCrosswordLetters(qsizetype moves = -1);
void traceBoardWords(qsizetype words = -1);
