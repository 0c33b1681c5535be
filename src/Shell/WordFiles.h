#pragma once

#include "Core/Words/Languages.h"
#include "Engine/Task.h"

namespace Pelmora {

// Word lists can be renewed without a new version of the game. The delivered files are kept in "CCS" in the data
// directory, and take the place of the built-in ones while all lists of the language together are whole and make sense.
LanguageWords loadNewestWords(const QString &languageName);

// Fetches what the content service has newer. Nothing changes when it cannot be reached or delivers something broken.
Task<> refreshWords(LanguageInfo language);

} // namespace Pelmora
