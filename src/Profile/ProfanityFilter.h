#pragma once

#include <QString>

namespace Pelmora::ProfanityFilter {

// Whether `text` has a word that other players shouldn't have to read, in any language: assets/Data/BadWords.json.
bool ContainsBadWord(const QString &text);

} // namespace Pelmora::ProfanityFilter
