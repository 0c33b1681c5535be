#pragma once

#include "Journey/Journey.h"

namespace Pelmora {
class ClassicController;
}

// What players do in every mode with a board.
class ClassicJourney : public Journey
{
protected:
    static Pelmora::ClassicController *board(); // null in the menu
    void enter(const QString &button);          // from the menu or the results; returns once a word can be guessed
    static void guess(const QString &word);     // returns once the row is revealed
    static void guessWrong(int times);
    static QString wrongWord(); // one that hasn't been tried yet
    static bool hasResults();
    void winLevel(); // with one more guess; returns once the results are shown
    void claimLevels();
    void backToMenu();
    static void closePopups(); // with the back key
};
