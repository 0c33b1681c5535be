#pragma once

#include <QString>

#include <functional>

namespace Engine {

enum class LogLevel { Info, Warning, Error };

void writeLog(LogLevel level, const QString &message);
inline void logInfo(const QString &message)
{
    writeLog(LogLevel::Info, message);
}
inline void logWarning(const QString &message)
{
    writeLog(LogLevel::Warning, message);
}
inline void logError(const QString &message)
{
    writeLog(LogLevel::Error, message);
}

// The listener (crash reporter, tests) gets every message after it was written.
void setLogListener(std::function<void(LogLevel, const QString &)> listener);

// Whether information messages are also printed to the terminal. Off by default, because there are many.
void setLogVerbose(bool verbose);

} // namespace Engine
