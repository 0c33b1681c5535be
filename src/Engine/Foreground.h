#pragma once

namespace Engine {

// False while something else covers the game: an ad, the store's window, or another app. The game may keep running
// meanwhile, because the system may only report it as inactive.
bool isInFront();
void setInFront(bool isInFront); // called when the system reports a change

} // namespace Engine
