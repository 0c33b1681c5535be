#pragma once

#include "Engine/Record.h"

namespace Vantigo::inline Tools {

// Information about the build, from assets/Settings/Vantigo/VGBuildInfo.json.
struct VGBuildInfo
{
    bool testEnvironment = false;
    FIELDS(testEnvironment)

    static VGBuildInfo &Instance();
    static bool IsTestEnvironment(); // false if the file doesn't say
};

} // namespace Vantigo::inline Tools
