#pragma once

class QObject;

namespace Pelmora {

// Whether an ad covers the game, the store or the account is being waited for, or the game is about to restart.
// Meanwhile the back key is ignored and a friend's link waits, so that the player doesn't lose what they are watching
// or paying for.
bool IsSomethingInFront();

// Makes IsSomethingInFront() return true until this object is destroyed. Not needed for ads. Null is allowed.
void RestBehind(QObject *inFront);

} // namespace Pelmora
