#pragma once

namespace Engine {

// False while something else is over the game: an ad, the store's window, or another app. The system may only call the
// game inactive then, and it goes on running.
bool isInFront();
void setInFront(bool isInFront); // for the frame loop, which is told

} // namespace Engine
