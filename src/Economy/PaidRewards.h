#pragma once

#include "Economy/ProductTerms.h"
#include "Economy/SaleNotes.h"
#include "Platform/CloudEconomy.h"

#include <QStringList>

// What was paid for, from the moment the phone's store says so until it lies in the wallet. Kept over the end of a run.
namespace Pelmora {

// Once for each purchase: the store reports it again when the game ended while it heard of it.
bool isNewPurchase(const QString &purchaseId);

// What one payment has bought: as it was noted at its sale, or else as the product is sold now.
SaleNote takeWhatWasSold(const QString &productId);
// Its note is no longer that of an open payment. It is kept for a store that takes the money after all.
void setFailedSaleAside(const QString &productId);

// What one payment brings: what the catalogue lists, and what was sold beside it.
struct PaidBundle
{
    QString productId;
    QList<Platform::ItemQuantity> rewards;
    QList<RewardItemData> alsoSold;
    FIELDS(productId, rewards, alsoSold)
};

// Notes that this progress has it. The progress that the player chooses on another phone gets it, too.
void notePayment(const PaidBundle &bundle, const QString &purchaseId); // empty: the store did not say
void grantMissingPayments();                                           // paid with another progress of this account

// At once, or when the wallet takes it.
void grantPaidRewards(const QList<Platform::ItemQuantity> &rewards, const QList<RewardItemData> &alsoSold = {},
                      const ProductTerms::Booking &booking = {});

// Products that can't be looked up before the catalogue comes.
void keepUnknownPurchase(const QString &platformId);
QStringList takeUnknownPurchases();

// What a player bought before having an account moves with them to the first one, and to no other.
bool canPurchasesMoveTo(const QString &account);
void notePurchasesMovedTo(const QString &account);

// For a sign-out. The store delivers to this phone whoever is signed in by then, so what is noted of its sales stays.
void removePreferencesButPurchases();

} // namespace Pelmora
