#pragma once

#include <QList>
#include <QObject>
#include <QString>

namespace Pelmora::Platform {

struct BillingProductDefinition
{
    QString id;
    QString platformId; // the store's name for it
    bool consumable = true;
};

struct BillingProduct
{
    QString id;
    QString platformId;
    QString price; // ready to show, with its currency
    double priceValue = 0;
    QString currencyCode;
};

struct BillingTransaction
{
    enum class State { Unknown, Purchasing, Purchased, Failed, Restored, Deferred, Refunded };

    BillingProduct product;
    State state = State::Unknown;
    QString error;
    QString id = {}; // of a purchase: the same when it is reported again
};

// The phone's own store for real money. All answers come as signals.
class BillingStore : public QObject
{
    Q_OBJECT

public:
    virtual bool isAvailable() const = 0;
    virtual bool canMakePayments() const = 0;
    virtual void initialize(const QList<BillingProductDefinition> &definitions) = 0;
    virtual void buy(const BillingProduct &product) = 0;
    virtual bool isPurchased(const BillingProduct &product) const = 0; // a non-consumable that the player owns
    virtual void restorePurchases() = 0;
    // Within transactionsChanged(): the game could not save what the purchase brings. It is reported again, in the next
    // run; any other purchase is settled when the game has heard of it.
    virtual void keepOpen(const QString &) {} // by the id of the purchase

signals:
    // The error is empty when all went well. A purchase that the game did not hear of, because it was closed or killed,
    // is reported in its next run, after initialized().
    void initialized(const QList<BillingProduct> &products, const QString &error);
    void transactionsChanged(const QList<BillingTransaction> &transactions);
    void restoreFinished(const QList<BillingTransaction> &restored, const QString &error);
};

} // namespace Pelmora::Platform
