#pragma once

#include "Engine/Log.h"

namespace Pelmora {

// Sends the log, errors and the player's id to the crash reporter, but only after the player has allowed statistics.
void startCrashLog();
void followConsentInCrashLog(); // call it once the service modules exist
void setCrashLogUser(const QString &playerId);

// Also passes every log line to `viewer`, on the thread that wrote it.
void showLogTo(std::function<void(Engine::LogLevel, const QString &)> viewer);

} // namespace Pelmora
