#pragma once

#include <QString>
#include <QVariantMap>

namespace Pelmora::Platform {

// An analytics service. Recording never fails and never blocks.
class Analytics
{
public:
    virtual ~Analytics() = default;

    virtual void record(const QString &event, const QVariantMap &parameters = {}) = 0;
    virtual QString userId() const = 0; // under which the service has this player's events
};

} // namespace Pelmora::Platform
