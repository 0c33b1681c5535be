#pragma once

#include "Core/GameEvents/MissionTerms.h"
#include "Core/GameLogic/GameMode.h"

#include <QList>
#include <QPointer>

#include <functional>
#include <map>

namespace Pelmora {

// A classic game that has ended, as its mode reports it.
struct GameResult
{
    GameMode mode = GameMode::Undefined;
    int wordLength = 0;
    bool didWin = false;
    int attempts = 0;                // guesses used
    int guessesLeft = 0;             // 0 where the rows have no end
    QList<AchievementType> missions; // those that this win counts for, one each
};

// Who hears of a finished game, in this order. A new listener adds itself here and touches no mode.
enum class ResultListener { SeasonPass, WorldRank, Missions, PlayerLevel, Announcements };

// Where the modes report, and the features above listen.
class GameResults
{
public:
    using Hear = std::function<void(const GameResult &result)>;

    static GameResults &instance();

    void listen(ResultListener listener, QObject *owner, Hear hear); // as long as the owner lives
    // In one saved change with the last guess. All that the game brings is counted here; the results only show it.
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
