#pragma once

#include <QList>
#include <QObject>
#include <QString>

namespace Pelmora::Platform {

struct BillingProductDefinition
{
    QString id;
    QString platformId; // the product's id in the store
    bool consumable = true;
};

struct BillingProduct
{
    QString id;
    QString platformId;
    QString price; // formatted, with its currency
    double priceValue = 0;
    QString currencyCode;
};

struct BillingTransaction
{
    enum class State { Unknown, Purchasing, Purchased, Failed, Restored, Deferred, Refunded };

    BillingProduct product;
    State state = State::Unknown;
    QString error;
    QString id = {}; // of the purchase; stays the same if it is reported again
};

// The phone's app store, for purchases with real money. All results are reported through signals.
class BillingStore : public QObject
{
    Q_OBJECT

public:
    virtual bool isAvailable() const = 0;
    virtual bool canMakePayments() const = 0;
    virtual void initialize(const QList<BillingProductDefinition> &definitions) = 0;
    virtual void buy(const BillingProduct &product) = 0;
    virtual bool isPurchased(const BillingProduct &product) const = 0; // whether the player owns this non-consumable
    virtual void restorePurchases() = 0;
    // Call this from a slot of transactionsChanged() if the game couldn't save what was bought. The store then reports
    // the purchase again in the next run. All other purchases are completed once they have been reported.
    virtual void keepOpen(const QString &) {} // the purchase's id

signals:
    // The error is empty on success. If the game was closed before it was notified of a purchase, the purchase is
    // reported in the next run, after initialized().
    void initialized(const QList<BillingProduct> &products, const QString &error);
    void transactionsChanged(const QList<BillingTransaction> &transactions);
    void restoreFinished(const QList<BillingTransaction> &restored, const QString &error);
};

} // namespace Pelmora::Platform
