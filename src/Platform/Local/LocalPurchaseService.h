#pragma once

namespace Pelmora::Platform::Local {

// How many of the things that run out the player pays for at the moment, as the purchase service sees it.
int &activeEntitlements();

} // namespace Pelmora::Platform::Local
