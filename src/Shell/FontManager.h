#pragma once

#include "Core/Core.h"

#include <QString>

namespace Pelmora::FontManager {

// Returns the font family for a language that needs its own; otherwise an empty text.
QString GetFontDataByID(const QString &languageId);

} // namespace Pelmora::FontManager
