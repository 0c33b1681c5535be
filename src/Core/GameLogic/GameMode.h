#pragma once

#include "Core/Core.h"

#include <QObject>

namespace Pelmora {

// The classic modes, as named in code and settings. Leaderboards and the season pass have their own enums with other
// numbers: Leaderboard::GameMode and GameModes.
class GameModeNames
{
    Q_GADGET

public:
    // Other: a mode without a value of its own. Undefined: games that aren't counted, such as the first lessons.
    enum class GameMode { Daily, Endless, WordRun, NormalMode, Undefined, Other };
    Q_ENUM(GameMode)
};
using GameMode = GameModeNames::GameMode;

} // namespace Pelmora
