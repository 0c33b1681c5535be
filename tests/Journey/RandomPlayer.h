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

    // A tap every 0.2 to 0.5 seconds, and he has looked only before the first of them.
    void tapAnywhere();
    void tapAButton(); // rather one that gives or takes something
    void throwAList(); // and stop it
    void openAPage();  // from the menu: a game, a tab, an event or an offer, which would take long to find by chance
    void pressBack();
    void guess(); // in whatever game is on
    void waitABit() { Player::wait(below(40) * 0.1); }

    enum class Which { Tappable, Seen };
    static QList<QQuickItem *> buttons(Which which = Which::Tappable);
    std::map<QString, int> visitedScreens; // how often
    QStringList blindPresses;              // on buttons that nobody could have seen when the finger set out

private:
    void noteScreen();
    void tapQuickly(QPointF windowPoint, int times); // now and then another finger taps somewhere at the same time
    QPointF anywhere();

    std::mt19937 m_random;
};
