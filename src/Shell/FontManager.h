#pragma once

#include "Core/Core.h"

#include <QString>

namespace Pelmora::FontManager {

// The font family that a language needs in place of the game's own; empty when it needs none.
QString GetFontDataByID(const QString &languageId);

} // namespace Pelmora::FontManager
