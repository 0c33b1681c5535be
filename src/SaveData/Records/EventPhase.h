#pragma once

namespace Pelmora {

// The crossword event goes through the tower first; who has climbed it enters the leaderboard.
enum class EventPhase { Tower, Leaderboard };

} // namespace Pelmora
