#pragma once

#include "Engine/Log.h"

namespace Pelmora {

// Copies every line of the log to the crash reporter, and reports errors there, unless the player refuses statistics.
void startCrashLog();
void followConsentInCrashLog(); // once the service modules are there

// And to somebody who shows the lines. Called on the thread that writes one.
void showLogTo(std::function<void(Engine::LogLevel, const QString &)> viewer);

} // namespace Pelmora
