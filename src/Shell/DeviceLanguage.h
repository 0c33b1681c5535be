#pragma once

#include <QLocale>

namespace Pelmora {

// The phone's own, such as "DE". The game may not have it.
inline QString deviceLanguageId()
{
    return QLocale().name().section(u'_', 0, 0).toUpper();
}

} // namespace Pelmora
