#pragma once

#include "Modules/Base/Event.h"
#include "Platform/Phone.h"

namespace Vantigo::inline Tools {

// Information about the device, read when the object is created.
class DeviceInfo
{
public:
    DeviceInfo();

    const QString DeviceModel;
    const QString DeviceType;
    const QString DeviceName;
    const int SystemMemorySize; // MB
    const int GraphicsMemorySize;
    const int ProcessorCount;
    const int ProcessorFrequency; // MHz

    static bool IsTablet();

private:
    explicit DeviceInfo(const Pelmora::Platform::DeviceFacts &facts);
};

bool isTabletScreen(int width, int height, float dotsPerInch);

} // namespace Vantigo::inline Tools
