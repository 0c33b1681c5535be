#pragma once

#include "Engine/Log.h"

namespace Pelmora {

// Copies every line of the log to the crash reporter, reports errors there, and says whose they are: all of it only
// while the player allows statistics, and not before he has answered.
void startCrashLog();
void followConsentInCrashLog(); // once the service modules are there
void setCrashLogUser(const QString &playerId);

// And to somebody who shows the lines. Called on the thread that writes one.
void showLogTo(std::function<void(Engine::LogLevel, const QString &)> viewer);

} // namespace Pelmora
