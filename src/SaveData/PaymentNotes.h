#pragma once

#include "Engine/Json.h"
#include "SaveData/PlayerDataHandler.h"

// Purchases for real money belong to the account, whichever progress the player continues with. Each progress lists all
// payments that it knows of, and which of them it has received. A missing one is granted once.
namespace Pelmora {

inline constexpr QLatin1String PlayerKey{"player_data"}; // the record with these notes

using Payments = OrderedMap<QString, RawJson>; // what each payment granted, by payment id

Payments paymentsOf(const PlayerDataHandler &player);
Payments joined(Payments payments, const Payments &others);
void notePayments(PlayerDataHandler &player, const Payments &payments);          // replaces the list
QByteArray withPayments(const Payments &payments, const QByteArray &playerData); // the same for the record as JSON

void markPaymentReceived(const QString &id, const QByteArray &brought); // by this progress
QStringList receivedPayments();
bool isPaymentReceived(const QString &id);
Payments missingPayments(); // known but not received

} // namespace Pelmora
