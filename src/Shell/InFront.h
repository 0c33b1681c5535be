#pragma once

#include "Engine/View.h"

#include <functional>

namespace Pelmora {

// Whether an ad covers the game, the store or the account is being waited for, or the game is about to restart.
// Meanwhile the back key is ignored and a friend's link waits, so that the player doesn't lose what they are watching
// or paying for.
bool IsSomethingInFront();

// Makes IsSomethingInFront() return true until this object is destroyed. Not needed for ads. Null is allowed.
void RestBehind(QObject *inFront);

// Makes a friend's link wait while `canStillGoOn` returns true for this game: the player has lost, but can still accept
// an offer to continue, which leaving would decline.
void KeepFriendWaiting(Engine::View *game, std::function<bool()> canStillGoOn);
bool MustFriendWait(); // for such a game, or because something is in front

} // namespace Pelmora
