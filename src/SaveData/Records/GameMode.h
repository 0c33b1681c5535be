#pragma once

namespace Pelmora::Leaderboard {

// The modes that have a leaderboard. Saved and sent as numbers, which differ from those of the classic modes' GameMode.
enum class GameMode { Daily, Endless, WordRun, Invalid, Trellune, Seltrane };

} // namespace Pelmora::Leaderboard
