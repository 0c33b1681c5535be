#pragma once

#include "Modules/Base/Event.h"

#include <QString>

namespace Vantigo::inline Tools {

enum class Platform { Android, IOS, FireOS, Editor };

// The platform that the build is for: a setting, so that a desktop plays a phone.
class CurrentPlatform
{
public:
    static bool Is(Platform platform); // Fire tablets answer as Android
    static bool IsFireOS();
    static void GetAdvertisingId(QString &advertisingId, bool &limitsAdTracking);
    static QString GetOsVersion();
};

QString osVersionIn(const QString &systemName); // "14" in "Android OS 14 / API-34"

} // namespace Vantigo::inline Tools
