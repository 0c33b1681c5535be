#pragma once

#include <QString>

namespace Pelmora {

// Why a player can't have this name, as the key of a text; empty when he can. For the profile and the boards alike.
QString refusalOfName(const QString &name);

} // namespace Pelmora
