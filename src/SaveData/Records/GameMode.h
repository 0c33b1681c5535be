#pragma once

namespace Pelmora::Leaderboard {

// The modes that have a board. Saved and sent as numbers.
enum class GameMode { Daily, Endless, WordRun, Invalid, Trellune, Seltrane };

} // namespace Pelmora::Leaderboard
