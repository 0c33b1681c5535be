#pragma once

namespace Pelmora {

// The crossword event starts with the tower. Players who complete it enter the leaderboard.
enum class EventPhase { Tower, Leaderboard };

} // namespace Pelmora
