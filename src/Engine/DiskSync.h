#pragma once

namespace Engine {

// Waits until all files written since the last call are on the disk, so that a power loss can't lose them. This takes
// tens of milliseconds: call it only when the player leaves the game, and for purchases.
void syncFiles();

} // namespace Engine
