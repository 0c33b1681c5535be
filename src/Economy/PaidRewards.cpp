/*
 * Stores notes about sales and purchases as JSON lists in the preferences, and turns what was paid
 * for into rewards. What a product contained is taken from its open sale note, then from a failed
 * one, and otherwise from the present product terms. Granting claims unique items directly and
 * records currencies as a debt, which is shown in boxes at once or left to be paid later. Payments
 * that this progress lacks run through the same grant. Steps that belong together share a
 * SaveAsOne.
 */
#include "Economy/PaidRewards.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/EconomyManager.h"
#include "Economy/OwedPayments.h"
#include "Engine/Json.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PaymentNotes.h"
#include "SaveData/SaveDataManager.h"

#include <QCryptographicHash>
#include <QUuid>

namespace Pelmora {

namespace {

const QString FailedKey = QStringLiteral("FailedSales");
const QString UnknownKey = QStringLiteral("UnknownPurchases");
const QString HandledKey = QStringLiteral("HandledPurchases");
const QString MovedToKey = QStringLiteral("PurchasesMovedTo"); // a hash, so that the account can't be identified

template<typename T>
QList<T> savedList(const QString &key)
{
    // A text that can't be parsed counts as an empty list, so the next saveList for this key
    // replaces it.
    return parseJson<QList<T>>(Preferences::instance().getText(key).toUtf8()).value_or(QList<T>());
}

template<typename T>
void saveList(const QString &key, const QList<T> &list)
{
    if (list.isEmpty())
        Preferences::instance().remove(key);
    else
        Preferences::instance().setText(key, QString::fromUtf8(toJson(list)));
}

// An owed bundle has only one category, so each category needs a separate one.
QByteArray debtOf(Category category)
{
    // Shop gives "Purchases", while a category with the number 2 gives "Purchases2". Renumbering
    // Category would therefore change the ids of debts.
    return "Purchases" + (category == Category::Shop ? QByteArray() : QByteArray::number(int(category)));
}

SaleNote takeFailedSale(const QString &productId)
{
    QList<SaleNote> failed = savedList<SaleNote>(FailedKey);
    const auto found = std::ranges::find(failed, productId, &SaleNote::productId);
    // A note without a product id means that none was found. takeWhatWasSold relies on this.
    if (found == failed.end())
        return {};
    const SaleNote sale = failed.takeAt(found - failed.begin());
    saveList(FailedKey, failed);
    return sale;
}

} // namespace

bool takeNewPurchase(const QString &purchaseId)
{
    constexpr qsizetype Remembered = 20;
    // Without an id, a repeated report can't be recognised, so it counts as new.
    if (purchaseId.isEmpty())
        return true;
    QStringList handled = savedList<QString>(HandledKey);
    if (handled.contains(purchaseId))
        return false;
    handled.append(purchaseId);
    // Keeps the newest ids. With 21 in the list, mid(1) drops the oldest; with 5, the start is
    // max(0, -15) = 0 and nothing is dropped.
    saveList<QString>(HandledKey, handled.mid(std::max<qsizetype>(0, handled.size() - Remembered)));
    return true;
}

void keepUnknownPurchase(const QString &platformId)
{
    saveList(UnknownKey, savedList<QString>(UnknownKey) << platformId);
}

QStringList takeUnknownPurchases()
{
    const QStringList unknown = savedList<QString>(UnknownKey);
    // The stored list is already empty when the caller gets its copy, so an id that still can't be
    // identified has to be kept again.
    saveList<QString>(UnknownKey, {});
    return unknown;
}

bool hasPurchases()
{
    // Handled ids don't count, since they merely serve to recognise repeated reports.
    return !paymentsOf(saved<PlayerDataHandler>()).isEmpty() || !savedList<SaleNote>(SaleNotesKey).isEmpty() ||
           !savedList<SaleNote>(FailedKey).isEmpty() || !savedList<QString>(UnknownKey).isEmpty();
}

static QString hashOf(const QString &account)
{
    return QString::fromLatin1(QCryptographicHash::hash(account.toUtf8(), QCryptographicHash::Sha256).toHex());
}

bool canPurchasesMoveTo(const QString &account)
{
    const QString first = Preferences::instance().getText(MovedToKey);
    return first.isEmpty() || first == hashOf(account);
}

void notePurchasesMovedTo(const QString &account)
{
    Preferences::instance().setText(MovedToKey, hashOf(account));
}

void removePreferencesButPurchases()
{
    Preferences &preferences = Preferences::instance();
    OrderedMap<QString, QString> kept;
    // A new preference about purchases has to be added here, or it is lost on signing out.
    for (const QString &key : {UnknownKey, HandledKey, FailedKey, SaleNotesKey, MovedToKey}) {
        // Absent keys stay absent instead of coming back as empty texts.
        if (preferences.has(key))
            kept.insert(key, preferences.getText(key));
    }
    preferences.removeAll();
    for (const auto &[key, text] : kept)
        preferences.setText(key, text);
}

SaleNote takeWhatWasSold(const QString &productId)
{
    // The open note goes first. If it exists, the loop ends there and a failed note for the same
    // product stays stored.
    for (const auto take : {takeSaleNote, takeFailedSale}) {
        if (const SaleNote sale = take(productId); !sale.productId.isEmpty())
            return sale;
    }
    return {productId, productTerms().bonusPercentage(productId), productTerms().alsoSold(productId)};
}

void setFailedSaleAside(const QString &productId)
{
    // Taking the open note and storing it as failed belong together: stopping in between would
    // lose the sale.
    const SaveAsOne together;
    const SaleNote sale = takeSaleNote(productId);
    if (sale.productId.isEmpty())
        return;
    takeFailedSale(productId); // remove an older one
    saveList(FailedKey, savedList<SaleNote>(FailedKey) << sale);
}

void notePayment(const PaidBundle &bundle, const QString &purchaseId)
{
    // A random id gives a payment without one an entry of its own.
    markPaymentReceived(purchaseId.isEmpty() ? QUuid::createUuid().toString(QUuid::WithoutBraces) : purchaseId,
                        toJson(bundle));
}

void grantMissingPayments()
{
    // Fetched before the loop, because the loop marks payments as received.
    const Payments missing = missingPayments();
    const QString background = saved<NormalModeDataHandler>().GetSelectedThemeID();
    for (const auto &[id, brought] : missing) {
        const SaveAsOne together;
        const PaidBundle bundle = parseJson<PaidBundle>(brought.text).value_or(PaidBundle());
        // Marked and granted within one SaveAsOne per payment, so that neither is saved without
        // the other.
        markPaymentReceived(id, brought.text);
        grantPaidRewards(bundle.rewards, bundle.alsoSold, productTerms().bookings.value(bundle.productId));
        emit EconomyManager::Instance()->OnProductRedeemed(bundle.productId);
        if (!background.isNull()) { // a theme that was bought earlier doesn't replace the player's choice
            saved<NormalModeDataHandler>().SaveThemeAsSelected(background);
            emit RewardManager::Instance()->OnThemeSelected();
        }
    }
    if (!missing.isEmpty())
        SaveDataManager::Instance()->StartPush(); // otherwise another phone could grant them again to the same progress
}

Balances missingRewards()
{
    // Adds both lists up by id: 100 of a currency as a reward and 50 sold in addition give 150.
    // Nothing is marked as received, so grantMissingPayments still finds the same payments.
    Balances all;
    for (const auto &[id, brought] : missingPayments()) {
        const PaidBundle bundle = parseJson<PaidBundle>(brought.text).value_or(PaidBundle());
        for (const Platform::ItemQuantity &reward : bundle.rewards)
            all[reward.id] += reward.amount;
        for (const RewardItemData &item : bundle.alsoSold)
            all[item.itemType] += item.itemAmount;
    }
    return all;
}

void grantPaidRewards(const QList<Platform::ItemQuantity> &rewards, const QList<RewardItemData> &alsoSold,
                      const ProductTerms::Booking &booking)
{
    EconomyManager &economy = *EconomyManager::Instance();
    const SaveAsOne together;
    QList<PelResource> owed;
    const auto owe = [&](const QString &id, int amount) {
        if (amount > 0 && RewardManager::IsCurrency(id))
            owed.append({id, amount});
        else
            DebugUtils::LogError(QStringLiteral("A purchase holds %1 of %2; that is left out.").arg(amount).arg(id));
    };
    for (const Platform::ItemQuantity &reward : rewards) {
        if (reward.id == ItemIds::RemoveAdsToken)
            RewardManager::Instance()->ClaimReward({RewardItemData{reward.id}}, booking.category);
        else
            owe(reward.id, reward.amount);
    }
    for (const RewardItemData &item : alsoSold) {
        if (RewardManager::IsUniqueReward(item.itemType))
            RewardManager::Instance()->ClaimReward({item}, booking.category);
        else
            owe(item.itemType, item.itemAmount);
    }
    // The bundle is built from a pointer into this array, so the array must outlive the last use
    // of `paid`.
    const QByteArray debt = debtOf(booking.category);
    const OwedBundle paid{debt.constData(), booking.category};
    // The debt is recorded before anything tries to pay it. If the wallet can't accept it now, it
    // remains for PayLater.
    paid.Owe(owed);
    if (economy.owedPayments->canPay())
        paid.Give(
            OwedBundle::Show::InBoxes, [] {}, booking.boxes);
    else
        economy.owedPayments->PayLater(QLatin1String(paid.id));
}

} // namespace Pelmora
