#pragma once

namespace Pelmora::Leaderboard {

// The modes that have a board. Saved and sent as numbers, which are not those of the GameMode of the classic modes.
enum class GameMode { Daily, Endless, WordRun, Invalid, Trellune, Seltrane };

} // namespace Pelmora::Leaderboard
