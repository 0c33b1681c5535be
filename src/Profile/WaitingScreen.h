#pragma once

namespace Pelmora {

// Dims the game while it waits for something outside it, such as the store or the account.
void showWaitingScreen(bool on);

} // namespace Pelmora
