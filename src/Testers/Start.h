#pragma once

namespace Vantigo {

// Gives all games that are opened from now on the testers' console, and the panel of what testers can do at a tap.
// Releases are not even linked with it.
void addTestersPanel();

} // namespace Vantigo
