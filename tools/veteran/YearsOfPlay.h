#pragma once

namespace Pelmora {

// Fills the data folder as somebody does who has played every mode each day for years, up to yesterday. No game may be
// open.
void writeYearsOfPlay(int years);

} // namespace Pelmora
