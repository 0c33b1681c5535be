#pragma once

#include "Engine/OrderedMap.h"
#include "Platform/Answer.h"

#include <variant>

namespace Pelmora::Platform {

// Whether the phone has the system services that this one needs.
enum class DependencyStatus { Available, NeedsUpdate, NotSupported, UnavailableOther };

class FirebaseAnalytics
{
public:
    using Parameters = OrderedMap<QString, std::variant<QString, double>>;

    virtual ~FirebaseAnalytics() = default;

    // Repairs what it can. Wait for the result before calling anything else.
    virtual Task<DependencyStatus> checkDependencies() = 0;
    virtual void setCollectionEnabled(bool enabled) = 0; // while off, events are dropped
    virtual void logEvent(const QString &name, const Parameters &parameters) = 0;
    virtual void setUserId(const QString &playerId) = 0;
};

} // namespace Pelmora::Platform
