#pragma once

#include <QString>

namespace Pelmora {

// Fills the data folder as if a player had played every mode each day for years, until yesterday. Must not be called
// while a game is open.
void writeYearsOfPlay(int years, const QString &language = QStringLiteral("English"));

} // namespace Pelmora
