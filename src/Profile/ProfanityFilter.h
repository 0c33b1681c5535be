#pragma once

#include <QString>

namespace Pelmora::ProfanityFilter {

// Whether other players should not have to read this, in any of the game's languages: assets/Data/BadWords.json.
bool ContainsBadWord(const QString &text);

} // namespace Pelmora::ProfanityFilter
