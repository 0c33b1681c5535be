#pragma once

class QObject;

namespace Pelmora {

// While an ad lies in front of the whole game, the store or the account is waited for, or the game is about to begin
// anew, the game behind it rests: the back key is deaf, and a friend's link waits. Only so is nothing lost of what is
// being watched or paid for.
bool IsSomethingInFront();

// Until this object is gone. Ads see to it by themselves. Null is allowed.
void RestBehind(QObject *inFront);

} // namespace Pelmora
