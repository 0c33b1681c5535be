#pragma once

#include "Core/LanguageInfo.h"

namespace Pelmora {

// The languages and word lengths that have save data. All are empty without a game manager.
const QList<LanguageInfo> &languages();
QStringList languageNames();
QList<int> lengthsOf(const QString &language); // offered in that language
QList<int> selectedLengths();                  // offered in the selected language

} // namespace Pelmora
