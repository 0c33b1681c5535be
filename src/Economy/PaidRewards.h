#pragma once

#include "Economy/ProductTerms.h"
#include "Economy/SaleNotes.h"
#include "Economy/Savings.h"
#include "Platform/CloudEconomy.h"

#include <QStringList>

// Purchases for real money, from the store's confirmation until the rewards are in the wallet. Survives a restart.
namespace Pelmora {

// Marks the purchase as handled, and returns true only the first time. The store reports a purchase again if the game
// was closed while handling it.
bool takeNewPurchase(const QString &purchaseId);

// What a payment has bought: as noted when it was sold, or else as the product is sold now.
SaleNote takeWhatWasSold(const QString &productId);
// Marks the sale as failed. The note is kept in case the store charges the player later.
void setFailedSaleAside(const QString &productId);

// Everything that a payment grants: the catalogue's rewards, and what was sold in addition.
struct PaidBundle
{
    QString productId;
    QList<Platform::ItemQuantity> rewards;
    QList<RewardItemData> alsoSold;
    FIELDS(productId, rewards, alsoSold)
};

// Notes that the payment was granted to this progress. If the player chooses other progress of this account, it is
// granted there too. `purchaseId` is empty if the store didn't report one.
void notePayment(const PaidBundle &bundle, const QString &purchaseId);
// Grants payments made with other progress of this account.
void grantMissingPayments();
Balances missingRewards(); // what it will add to the wallet

// Immediately, or as soon as the wallet accepts it.
void grantPaidRewards(const QList<Platform::ItemQuantity> &rewards, const QList<RewardItemData> &alsoSold = {},
                      const ProductTerms::Booking &booking = {});

// Purchases that can't be identified until the catalogue is loaded.
void keepUnknownPurchase(const QString &platformId);
QStringList takeUnknownPurchases();

// Whether something was bought with the progress here, or the store may still charge the player.
bool hasPurchases();

// Purchases made without an account move to the first account that the player signs in to, and to no other.
bool canPurchasesMoveTo(const QString &account);
void notePurchasesMovedTo(const QString &account);

// For signing out. The store delivers purchases to this phone whichever account is signed in, so the notes about its
// sales are kept.
void removePreferencesButPurchases();

} // namespace Pelmora
