#pragma once

#include "Core/LanguageInfo.h"

namespace Pelmora {

// The languages and word lengths that save data is kept for; all empty while there is no game manager.
const QList<LanguageInfo> &languages();
QStringList languageNames();
QList<int> lengthsOf(const QString &language); // that it offers
QList<int> selectedLengths();                  // of the selected language

} // namespace Pelmora
