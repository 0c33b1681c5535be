#pragma once

#include <QString>

namespace Pelmora {

// Returns why a player can't have this name, as a text key; empty if they can. For the profile and the leaderboards.
QString refusalOfName(const QString &name);

} // namespace Pelmora
