#pragma once

#include "Engine/DateTime.h"
#include "Engine/OrderedMap.h"
#include "Platform/Answer.h"

namespace Pelmora::Platform {

struct CloudSettings
{
    DateTime serverTime; // UTC
    OrderedMap<QString, QString> values;
};

// The entrance to the cloud services: accounts, cloud save, economy and their events need it initialised.
class CloudSuite
{
public:
    virtual ~CloudSuite() = default;

    virtual Task<Answer<>> initialize() = 0;
    virtual bool isInitialized() const = 0;
    virtual Task<Answer<CloudSettings>> fetchSettings() = 0;
};

} // namespace Pelmora::Platform
