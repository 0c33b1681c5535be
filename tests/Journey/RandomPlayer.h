#pragma once

#include "Journey/Journey.h"

#include <map>
#include <random>

// A player who does anything at any time, anywhere in the game.
class RandomPlayer : public Journey
{
protected:
    explicit RandomPlayer(int seed) : m_random(unsigned(seed)) {}

    int below(int end) { return int(m_random() % unsigned(end)); }

    // Taps every 0.2 to 0.5 seconds, and looks only before the first tap.
    void tapAnywhere();
    void tapAButton(); // preferably one that gives or costs something
    void throwAList(); // and stops it
    void openAPage();  // from the menu: a game, a tab, an event or an offer, which random taps would rarely find
    void pressBack();
    void guess(); // in the game that is open
    void waitABit() { Player::wait(below(40) * 0.1); }

    enum class Which { Tappable, Seen };
    static QList<QQuickItem *> buttons(Which which = Which::Tappable);
    std::map<QString, int> visitedScreens; // number of visits
    QStringList blindPresses;              // presses on buttons that appeared too late for the player to see them

private:
    void noteScreen();
    void tapQuickly(QPointF windowPoint, int times); // sometimes a second finger taps somewhere else at the same time
    QPointF anywhere();

    std::mt19937 m_random;
};
