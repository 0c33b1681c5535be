#pragma once

#include "Core/Core.h"
#include "Engine/OrderedMap.h"

#include <QString>

// What the wallet holds, also before it is open.
namespace Pelmora {

using Balances = OrderedMap<QString, qint64>; // by currency

Balances balancesByCurrency();
Balances savedBalances(); // of the file, and of progress that was taken over since

// With what is owed. Lives and the tokens of events are left out: they come and go by themselves.
Balances savings();

} // namespace Pelmora
