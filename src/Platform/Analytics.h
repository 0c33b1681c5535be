#pragma once

#include <QString>
#include <QVariantMap>

namespace Pelmora::Platform {

// One service that counts what players do. Recording never fails and never waits.
class Analytics
{
public:
    virtual ~Analytics() = default;

    virtual void record(const QString &event, const QVariantMap &parameters = {}) = 0;
    virtual void setUserId(const QString &playerId) = 0;
};

} // namespace Pelmora::Platform
