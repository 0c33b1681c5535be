#pragma once

namespace Pelmora::Platform::Local {

// How many active subscriptions the purchase service reports for the player. Tests can change it.
int &activeEntitlements();

} // namespace Pelmora::Platform::Local
