#pragma once

#include <QString>

namespace Pelmora::Platform {

// Collects what a report of a crash needs to be understood.
class CrashReporter
{
public:
    virtual ~CrashReporter() = default;

    virtual void log(const QString &line) = 0;
    virtual void recordError(const QString &message) = 0; // a report of its own, though the game goes on
    virtual void setUserId(const QString &playerId) = 0;
};

} // namespace Pelmora::Platform
