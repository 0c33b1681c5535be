#pragma once

#include "Engine/Record.h"

namespace Vantigo::inline Tools {

// What the build says of itself, in assets/Settings/Vantigo/VGBuildInfo.json.
struct VGBuildInfo
{
    bool testEnvironment = false;
    FIELDS(testEnvironment)

    static VGBuildInfo &Instance();
    static bool IsTestEnvironment(); // false when the build says nothing
};

} // namespace Vantigo::inline Tools
