#pragma once

#include <QtGlobal>

// Plays the open level of an event game, up to the moment at which the finger lifts: to its win, or so many moves.
void swapCrosswordLetters(qsizetype moves = -1);
void traceBoardWords(qsizetype words = -1);
