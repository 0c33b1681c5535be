#pragma once

#include "Core/Core.h"

#include <QObject>

namespace Pelmora {

class GameModeNames // for the settings
{
    Q_GADGET

public:
    enum class GameMode { Daily, Endless, WordRun, NormalMode, Undefined };
    Q_ENUM(GameMode)
};
using GameMode = GameModeNames::GameMode;

} // namespace Pelmora
