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

// Every line is also given to the listener (crash reporter, tests). It is called after the line was written.
void setLogListener(std::function<void(LogLevel, const QString &)> listener);

// Information lines go to the terminal only when asked for: they are many.
void setLogVerbose(bool verbose);

} // namespace Engine
