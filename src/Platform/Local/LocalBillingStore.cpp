/*
 * Simulates a store whose sales survive a restart. A purchase is first written to the sales file,
 * then announced by transactionsChanged and taken out of the file, so a sale that the game hasn't
 * heard of is delivered by a later initialize. Owned non-consumables are in a second file, which
 * isPurchased and restore read. initialize has to finish before buy or restorePurchases, as both
 * go by the products it found. The manners taken from the network decide which kind of trouble a
 * purchase runs into.
 */
#include "Platform/Local/Catalogue.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Local/LocalState.h"
#include "Platform/Local/Makers.h"

#include <QLocale>
#include <QMetaMethod>
#include <QSet>
#include <QUuid>

#include <algorithm>

namespace Pelmora::Platform::Local {

namespace {

using State = BillingTransaction::State;

// A completed purchase that still has to be announced. It holds only the storeId, by which the
// product is found again after a restart; the id is the one that keepOpen takes.
struct Sale
{
    QString id;
    QString storeId;
    FIELDS(id, storeId)
};

// Sells the products in the catalogue for free, and remembers which non-consumables the player owns.
class LocalBillingStore : public BillingStore
{
public:
    explicit LocalBillingStore(const QString &folder)
        : m_file(folder + QStringLiteral("/Purchases.json")), m_salesFile(folder + QStringLiteral("/Sales.json"))
    {}

    bool isAvailable() const override { return true; }
    bool canMakePayments() const override { return true; }

    void initialize(const QList<BillingProductDefinition> &definitions) override
    {
        startTask(this, findProducts(definitions));
    }
    void buy(const BillingProduct &product) override { startTask(this, sell(product)); }
    void restorePurchases() override { startTask(this, restore()); }
    // For a delivered sale this has to be called while transactionsChanged is being handled,
    // because deliver looks for the id as soon as the signal returns.
    void keepOpen(const QString &purchaseId) override { m_keptOpen.insert(purchaseId); }

    bool isPurchased(const BillingProduct &product) const override
    {
        return loadState<QStringList>(m_file).contains(product.platformId);
    }

private:
    Task<> findProducts(QList<BillingProductDefinition> definitions)
    {
        const Answer<> trip = co_await network().request(QStringLiteral("BillingStore.initialize"));
        m_products.clear();
        m_consumables.clear();
        // After a failed request nothing is for sale: initialized reports an empty list with the
        // error, and no old sale is delivered below.
        const QList<CatalogueProduct> sold = trip ? loadCatalogue().products : QList<CatalogueProduct>();
        for (const BillingProductDefinition &definition : definitions) {
            const auto found = std::find_if(sold.begin(), sold.end(), [&](const CatalogueProduct &each) {
                return each.storeId == definition.platformId;
            });
            if (found == sold.end())
                continue;
            constexpr int Cents = 2; // digits: by default as many as the locale's own currency has, for yen none
            m_products.append({definition.id, definition.platformId,
                               QLocale().toCurrencyString(found->euros, QStringLiteral("€"), Cents), found->euros,
                               QStringLiteral("EUR")});
            if (definition.consumable)
                m_consumables.append(definition.platformId);
        }
        emit initialized(m_products, trip.failure.message);
        // Follows the signal, so that the game knows its products before it hears of old sales.
        // The loop runs over its own copy of the list, which lets deliver rewrite the file
        // meanwhile. A sale whose product wasn't found stays in the file.
        for (const Sale &sale : loadState<QList<Sale>>(m_salesFile)) {
            for (const BillingProduct &product : std::as_const(m_products)) {
                if (product.platformId == sale.storeId)
                    deliver(product, sale);
            }
        }
    }

    Task<> sell(BillingProduct product)
    {
        emit transactionsChanged({{product, State::Purchasing, {}}});
        const QString name = QStringLiteral("BillingStore.buy");
        const Manners manners = network().takeManners(name);
        // Silent and Unheard concern the news of the sale, not the request. The request then runs
        // as Polite, so the sale can be made and saved although the game isn't told of it now.
        const bool isTold = manners != Manners::Silent && manners != Manners::Unheard;
        if (network().takeManners(QStringLiteral("BillingStore.ask")) == Manners::Late)
            co_await askBuyer();
        const Answer<> trip = co_await network().request(name, isTold ? manners : Manners::Polite);
        QString error = trip.failure.message;
        if (trip && !isSold(product))
            error = QStringLiteral("The store has no such product");
        const Sale sale{QUuid::createUuid().toString(QUuid::WithoutBraces), product.platformId};
        // Saved before the game hears of success, so that a crash from here on leaves the sale for
        // the next initialize. If it can't be saved, the purchase fails.
        if (error.isEmpty())
            error = saveState(m_salesFile, loadState<QList<Sale>>(m_salesFile) << sale).failure.message;
        // Unheard reports a failure even if the error is empty and the sale is in the file. The
        // game then gets the sale as Purchased from a later initialize.
        if (!error.isEmpty() || manners == Manners::Unheard) {
            emit transactionsChanged({{product, State::Failed, error}});
            co_return;
        }
        own(product);
        // Both cases skip deliver, so the sale also stays in the file and is announced as
        // Purchased by a later initialize.
        if (manners == Manners::Restored || manners == Manners::Unknown) {
            const State state = manners == Manners::Restored ? State::Restored : State::Unknown;
            emit transactionsChanged({{product, state, {}, sale.id}});
            co_return;
        }
        // Silent runs no round, so its sale waits in the file. Twice runs two, and the game gets
        // two Purchased transactions that it can recognise as one sale by their common id.
        for (int times = !isTold ? 0 : manners == Manners::Twice ? 2 : 1; times > 0; --times)
            deliver(product, sale);
    }

    // For a password, or the bank's question.
    static Task<> askBuyer()
    {
        Screen::coverGame(true);
        co_await realSeconds(60);
        Screen::coverGame(false);
    }

    void own(const BillingProduct &product)
    {
        // Consumables are left out because they can be bought again. The second check keeps the
        // list free of duplicates, as sell and deliver both call this for the same sale.
        if (!m_consumables.contains(product.platformId) && !isPurchased(product))
            saveState(m_file, loadState<QStringList>(m_file) << product.platformId);
    }

    // A sale stays on the list until the game has been notified of it.
    void deliver(const BillingProduct &product, const Sale &sale)
    {
        own(product);
        if (!isSignalConnected(QMetaMethod::fromSignal(&BillingStore::transactionsChanged)))
            return; // the game is restarting
        emit transactionsChanged({{product, State::Purchased, {}, sale.id}});
        // The id is in the set if the game called keepOpen during the signal. The sale then stays
        // in the file for a later initialize, and removing the id lets that delivery complete it.
        if (m_keptOpen.remove(sale.id))
            return;
        QList<Sale> sales = loadState<QList<Sale>>(m_salesFile);
        sales.removeIf([&](const Sale &each) { return each.id == sale.id; });
        saveState(m_salesFile, sales);
    }

    // Goes by the list of owned products and leaves waiting sales alone, so these transactions
    // carry no sale id. A failed request gives an empty list with the error.
    Task<> restore()
    {
        const Answer<> trip = co_await network().request(QStringLiteral("BillingStore.restorePurchases"));
        QList<BillingTransaction> restored;
        for (const BillingProduct &product : std::as_const(m_products)) {
            if (trip && isPurchased(product))
                restored.append({product, State::Restored, {}});
        }
        emit restoreFinished(restored, trip.failure.message);
    }

    bool isSold(const BillingProduct &product) const
    {
        return std::any_of(m_products.begin(), m_products.end(),
                           [&](const BillingProduct &each) { return each.platformId == product.platformId; });
    }

    QString m_file;
    QString m_salesFile; // sales that the game hasn't been notified of yet
    QList<BillingProduct> m_products;
    QStringList m_consumables; // the store's ids
    QSet<QString> m_keptOpen;  // ids of purchases that the game couldn't save
};

} // namespace

std::unique_ptr<BillingStore> makeBillingStore(const QString &folder)
{
    return std::make_unique<LocalBillingStore>(folder);
}

} // namespace Pelmora::Platform::Local
