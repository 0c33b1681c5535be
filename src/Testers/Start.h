#pragma once

namespace Vantigo {

// Adds the testers' console and the panel with their actions to all games opened from now on. Releases aren't even
// linked with it.
void addTestersPanel();

} // namespace Vantigo
