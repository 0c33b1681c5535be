#pragma once

#include "Journey/Journey.h"

namespace Pelmora {
class ClassicController;
}

// What a player does in every mode with a board.
class ClassicJourney : public Journey
{
protected:
    static Pelmora::ClassicController *board(); // null in the menu
    void enter(const QString &button);          // in the menu, or on the results: until a word can be guessed
    static void guess(const QString &word);     // until the row is revealed
    static void guessWrong(int times);
    static bool hasResults();
    void winLevel(); // with one more guess, until the results are there
    void claimLevels();
    void backToMenu();
    static void closePopups(); // by the back key
};
