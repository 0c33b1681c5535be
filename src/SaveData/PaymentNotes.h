#pragma once

#include "Engine/Json.h"
#include "SaveData/PlayerDataHandler.h"

// What was paid for with real money belongs to the account, whichever progress it goes on with. Each progress notes all
// payments that it has heard of, and which of them it holds. One that it lacks is given there, once.
namespace Pelmora {

inline constexpr QLatin1String PlayerKey{"player_data"}; // the record with the notes

using Payments = OrderedMap<QString, RawJson>; // by their ids: what they brought

Payments paymentsOf(const PlayerDataHandler &player);
Payments joined(Payments payments, const Payments &others);
void notePayments(PlayerDataHandler &player, const Payments &payments);          // these and no others
QByteArray withPayments(const Payments &payments, const QByteArray &playerData); // the same for the record as JSON

void holdPayment(const QString &id, const QByteArray &brought); // here and now
bool holdsPayment(const QString &id);
Payments missingPayments(); // heard of, and not held

} // namespace Pelmora
