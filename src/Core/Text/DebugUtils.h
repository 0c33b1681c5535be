#pragma once

#include "Core/Core.h"

#include <QString>

#include <exception>

// The game's log. Each line also reaches the crash reporter, when that is on. Logging never fails.
namespace Pelmora::DebugUtils {

void Log(const QString &message);
void Log(const QString &message, const QString &tag); // "[TAG] message"
void LogError(const QString &message);
void LogException(const std::exception &exception); // with the exceptions nested in it

} // namespace Pelmora::DebugUtils
