#include "Modules/Tools/DeviceInfo.h"

#include "Platform/Services.h"

#include <algorithm>
#include <cmath>

namespace Vantigo::inline Tools {

using Pelmora::Platform::DeviceFacts;
using Pelmora::Platform::services;

DeviceInfo::DeviceInfo() : DeviceInfo(services().phone->device()) {}

DeviceInfo::DeviceInfo(const DeviceFacts &facts)
    : DeviceModel(facts.model), DeviceType(facts.type), DeviceName(facts.name), SystemMemorySize(facts.memory),
      GraphicsMemorySize(facts.graphicsMemory), ProcessorCount(facts.processors),
      ProcessorFrequency(facts.processorFrequency)
{}

bool DeviceInfo::IsTablet()
{
    const DeviceFacts facts = services().phone->device();
    return isTabletScreen(facts.screenWidth, facts.screenHeight, facts.dotsPerInch);
}

bool isTabletScreen(int width, int height, float dotsPerInch)
{
    if (width <= 0 || height <= 0 || dotsPerInch <= 0)
        return false;
    const float diagonal = std::hypot(float(width) / dotsPerInch, float(height) / dotsPerInch);
    return std::max(width, height) / std::min(width, height) < 2 && diagonal > 6.5F;
}

} // namespace Vantigo::inline Tools
