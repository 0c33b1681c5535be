#pragma once

namespace Engine {

// Waits until the disk has all the files that were written since the last time: a loss of power costs none of it then.
// That takes tens of milliseconds, so it is for the moment when the game is left, and for purchases.
void syncFiles();

} // namespace Engine
