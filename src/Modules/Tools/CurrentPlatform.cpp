#include "Modules/Tools/CurrentPlatform.h"

#include "Modules/Core/VGMainSettings.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"

namespace Vantigo::inline Tools {

using Pelmora::Platform::DeviceFacts;
using Pelmora::Platform::services;

bool CurrentPlatform::Is(Platform platform)
{
    const VGMainSettings *settings = VGMainSettings::settings();
    return platform == (settings ? settings->BuildPlatform : Platform::Android);
}

bool CurrentPlatform::IsFireOS()
{
    const QString model = services().phone->device().model;
    return model.contains(u"Amazon") || model.contains(u"Fire");
}

void CurrentPlatform::GetAdvertisingId(QString &advertisingId, bool &limitsAdTracking)
{
    const DeviceFacts device = services().phone->device();
    advertisingId = device.advertisingId;
    limitsAdTracking = device.limitsAdTracking;
}

QString CurrentPlatform::GetOsVersion()
{
    return osVersionIn(services().phone->device().system);
}

QString osVersionIn(const QString &systemName)
{
    const QString name = systemName.section(u'/', 0, 0);
    const QStringList words = name.split(u' ');
    return words.size() >= 3 ? words[2] : name;
}

} // namespace Vantigo::inline Tools
