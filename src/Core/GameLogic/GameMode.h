#pragma once

namespace Pelmora {

enum class GameMode { Daily, Endless, WordRun, NormalMode, Undefined };

} // namespace Pelmora
