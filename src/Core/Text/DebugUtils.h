#pragma once

#include "Core/Core.h"

#include <QString>

#include <exception>

// The game's log. Messages also go to the crash reporter, if it is enabled. Logging never fails.
namespace Pelmora::DebugUtils {

void Log(const QString &message);
void Log(const QString &message, const QString &tag); // "[TAG] message"
void LogError(const QString &message);
void LogException(const std::exception &exception); // including nested exceptions

} // namespace Pelmora::DebugUtils
