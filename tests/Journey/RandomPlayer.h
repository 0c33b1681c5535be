#pragma once

#include "Journey/Journey.h"

#include <map>
#include <random>

// A player who does anything at any time, in all of the game.
class RandomPlayer : public Journey
{
protected:
    explicit RandomPlayer(int seed) : m_random(unsigned(seed)) {}

    int below(int end) { return int(m_random() % unsigned(end)); }

    void tapAnywhere();
    void tapAButton(); // rather one that gives or takes something
    void openAPage();  // from the menu: a game, a tab, an event or an offer, which would take long to find by chance
    void pressBack();
    void guess(); // in whatever game is on
    void waitABit() { Player::wait(below(40) * 0.1); }

    static QList<QQuickItem *> buttons();  // those that a tap reaches
    std::map<QString, int> visitedScreens; // how often

private:
    void noteScreen();

    std::mt19937 m_random;
};
