#pragma once

#include "Core/Core.h"
#include "Engine/OrderedMap.h"

#include <QString>

// The balances of the wallet, available even before it is initialised.
namespace Pelmora {

using Balances = OrderedMap<QString, qint64>; // by currency

Balances balancesByCurrency();
Balances savedBalances(); // from the wallet's file, or from progress that was taken over since

// Including what is owed. Without the lives of the levels and of the crossword, which regenerate.
Balances savings();
Balances lastingSavings(); // also without the letter board's keys, which each event starts with

} // namespace Pelmora
