#pragma once

#include "Core/GameEvents/MissionTerms.h"
#include "Core/GameLogic/GameMode.h"

#include <QList>
#include <QPointer>

#include <functional>
#include <map>

namespace Pelmora {

// The result of a classic game, as its mode reports it.
struct GameResult
{
    GameMode mode = GameMode::Undefined;
    int wordLength = 0;
    bool didWin = false;
    int attempts = 0;                // guesses used
    int guessesLeft = 0;             // 0 if the number of rows is unlimited
    QList<AchievementType> missions; // mission types that this game counts for, once each
};

// Listeners are called in this order. To add one, add a value here; modes don't change.
enum class ResultListener { SeasonPass, WorldRank, Missions, PlayerLevel, Announcements };

// Modes report finished games here, and features listen.
class GameResults
{
public:
    using Hear = std::function<void(const GameResult &result)>;

    static GameResults &instance();

    void listen(ResultListener listener, QObject *owner, Hear hear); // until the owner is destroyed
    // Called in one saved change, which after a win also contains the last guess. Everything the game earns is counted
    // here; the results screen only shows it.
    void gameIsOver(const GameResult &result) const;

private:
    struct Listening
    {
        QPointer<QObject> owner;
        Hear hear;
    };

    std::map<ResultListener, Listening> m_listeners;
};

} // namespace Pelmora
