#pragma once

#include <QString>

#include <optional>

namespace Pelmora::Platform {

// Functions of Android, and of the publisher's companion app for testers, that only testers' builds use. That's why
// they aren't part of Services.
class AndroidBridge
{
public:
    virtual ~AndroidBridge() = default;

    virtual bool isAppInstalled(const QString &appId) const = 0;
    virtual void shareTextFile(const QString &path) = 0; // opens the share sheet

    // The companion app's variables. allSharedVariables() returns them as lines of "key=value".
    virtual std::optional<QString> sharedVariable(const QString &key) const = 0;
    virtual bool setSharedVariable(const QString &key, const QString &value) = 0;
    virtual bool deleteSharedVariable(const QString &key) = 0;
    virtual bool clearSharedVariables() = 0;
    virtual QString allSharedVariables() const = 0;

    // The system's store for passwords and tokens.
    virtual QString secret(const QString &key) const = 0; // empty if there is none
    virtual void setSecret(const QString &key, const QString &value) = 0;
};

AndroidBridge &androidBridge();

} // namespace Pelmora::Platform
