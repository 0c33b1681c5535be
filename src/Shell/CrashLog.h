#pragma once

namespace Pelmora {

// Copies every line of the log to the crash reporter, and reports errors there.
void startCrashLog();

} // namespace Pelmora
