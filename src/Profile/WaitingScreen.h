#pragma once

namespace Pelmora {

// Dims the game while it waits for something outside of it.
void showWaitingScreen(bool on);

} // namespace Pelmora
