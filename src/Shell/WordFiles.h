#pragma once

#include "Core/Words/Languages.h"
#include "Engine/Task.h"

namespace Pelmora {

// Word lists can be updated without a new version of the game. Downloaded files are stored in "CCS" in the data
// directory. They replace the built-in ones only if all lists of the language are complete and consistent with each
// other.
LanguageWords loadNewestWords(const QString &languageName);

// Downloads newer lists from the content service. Changes nothing if it can't be reached or sends broken files.
Task<> refreshWords(LanguageInfo language);

} // namespace Pelmora
