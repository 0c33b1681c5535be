#pragma once

#include "Engine/DateTime.h"
#include "Platform/Answer.h"

namespace Pelmora::Platform {

struct CloudSettings
{
    DateTime serverTime; // UTC
};

// The entry point of the cloud services. Initialise it before using accounts, cloud save and the others.
class CloudSuite
{
public:
    virtual ~CloudSuite() = default;

    virtual Task<Answer<>> initialize() = 0;
    virtual bool isInitialized() const = 0;
    virtual Task<Answer<CloudSettings>> fetchSettings() = 0;
};

} // namespace Pelmora::Platform
