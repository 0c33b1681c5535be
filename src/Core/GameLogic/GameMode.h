#pragma once

#include "Core/Core.h"

#include <QObject>

namespace Pelmora {

// The classic modes, as the game and its settings name them. The boards and the season pass group the games in ways of
// their own, with other numbers: Leaderboard::GameMode and GameModes.
class GameModeNames
{
    Q_GADGET

public:
    enum class GameMode { Daily, Endless, WordRun, NormalMode, Undefined };
    Q_ENUM(GameMode)
};
using GameMode = GameModeNames::GameMode;

} // namespace Pelmora
