#pragma once

#include <QLocale>

namespace Pelmora {

// The device's language, such as "DE". The game may not support it.
inline QString deviceLanguageId()
{
    return QLocale().name().section(u'_', 0, 0).toUpper();
}

} // namespace Pelmora
