#pragma once

#include "Modules/Base/Event.h"

#include <QString>

namespace Vantigo::inline Tools {

enum class Platform { Android, IOS, FireOS, Editor };

// The platform that the build is for. It is a setting, so that a desktop build can simulate a phone.
class CurrentPlatform
{
public:
    static bool Is(Platform platform); // Fire tablets count as Android
    static bool IsFireOS();
    static void GetAdvertisingId(QString &advertisingId, bool &limitsAdTracking);
    static QString GetOsVersion();
};

QString osVersionIn(const QString &systemName); // returns "14" for "Android OS 14 / API-34"

} // namespace Vantigo::inline Tools
