#pragma once

#include <QString>

namespace Pelmora {

// Fills the data folder as somebody does who has played every mode each day for years, up to yesterday. No game may be
// open.
void writeYearsOfPlay(int years, const QString &language = QStringLiteral("English"));

} // namespace Pelmora
