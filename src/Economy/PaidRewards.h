#pragma once

#include "Economy/RewardManager.h"
#include "Platform/CloudEconomy.h"

#include <QStringList>

// What was paid for, from the moment the phone's store says so until it lies in the wallet. Kept over the end of a run.
namespace Pelmora {

// Once for each purchase: the store reports it again when the game ended while it heard of it.
bool isNewPurchase(const QString &purchaseId);

// At once, or when the wallet takes it. What the catalogue lists, and what was sold beside it.
void grantPaidRewards(const QList<Platform::ItemQuantity> &rewards, const QList<RewardItemData> &alsoSold = {});

// Products that can't be looked up before the catalogue comes.
void keepUnknownPurchase(const QString &platformId);
QStringList takeUnknownPurchases();

} // namespace Pelmora
