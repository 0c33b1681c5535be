#pragma once

#include <QString>
#include <QVariantMap>

#include <functional>

namespace Pelmora::Platform {

// Reports to a social network what its advertisements have achieved. Drops events before it is initialised.
class SocialEvents
{
public:
    virtual ~SocialEvents() = default;

    virtual bool isInitialized() const = 0;
    virtual void initialize(std::function<void()> done) = 0; // `done` is also called on failure
    virtual void activateApp() = 0;
    virtual void logPurchase(double dollars, const QVariantMap &parameters) = 0;
    virtual void logEvent(const QString &name) = 0;
};

} // namespace Pelmora::Platform
