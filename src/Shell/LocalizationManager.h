#pragma once

#include "Core/Core.h"
#include "Engine/Texts.h"

namespace Pelmora::LocalizationManager {

inline QString GetTranslation(const QString &key) // empty when there is none
{
    return text(key);
}

inline QString GetSelectedLocaleCode() // "en", "fr", ...
{
    return Texts::instance().languageId().toLower();
}

} // namespace Pelmora::LocalizationManager
