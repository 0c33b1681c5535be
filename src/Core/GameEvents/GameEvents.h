#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

// The data that GameEventsManager sends with its events.
namespace Pelmora {

namespace DailyGameEvents {
enum class GameState { UnfinishedGame, PreviousDefeat, PreviousVictory, Defeat, Victory };
struct Data
{
    GameState gameState = GameState::UnfinishedGame;
    DateTime levelDate;
    int levelResetCount = 0;
    int totalAttemptsCount = 0;
    int totalHintsUsed = 0;
};
} // namespace DailyGameEvents

// Endless and tutorial levels.
namespace EndlessGameEvents {
struct Data
{
    int currentLevel = 0;
    int addedAttempts = 0; // since the mode was opened
    int levelAttemptsCount = 0;
    int totalHintsUsed = 0;
};
} // namespace EndlessGameEvents

// Word run and normal mode.
namespace WordRunGameEvents {
enum class GameState { UnfinishedGame, Defeat, Victory };
struct Data
{
    int currentAbsoluteLevel = 0;
    GameState gameState = GameState::UnfinishedGame;
};
} // namespace WordRunGameEvents
namespace NormalModeGameEvents = WordRunGameEvents;

} // namespace Pelmora
