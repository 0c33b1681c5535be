#pragma once

#include <QString>

namespace Pelmora::Platform {

// Collects information for crash reports.
class CrashReporter
{
public:
    virtual ~CrashReporter() = default;

    virtual void log(const QString &line) = 0;
    virtual void recordError(const QString &message) = 0; // sends a report although the game hasn't crashed
    virtual void setUserId(const QString &playerId) = 0;
};

} // namespace Pelmora::Platform
