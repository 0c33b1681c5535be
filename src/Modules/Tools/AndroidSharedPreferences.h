#pragma once

#include "Modules/Base/Event.h"
#include "Platform/ConsentPlatform.h"
#include "Platform/Services.h"

namespace Vantigo::inline Tools {

// Values that third-party libraries save on an Android phone.
class AndroidSharedPreferences
{
public:
    static QString GetString(const QString &key, const QString &defaultValue)
    {
        const QString value = Pelmora::Platform::services().consent->storedValue(key);
        return value.isEmpty() ? defaultValue : value;
    }
};

} // namespace Vantigo::inline Tools
