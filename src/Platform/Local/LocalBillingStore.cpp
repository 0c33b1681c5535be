#include "Platform/Local/Catalogue.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalState.h"
#include "Platform/Local/Makers.h"

#include <QLocale>

#include <algorithm>

namespace Pelmora::Platform::Local {

namespace {

using State = BillingTransaction::State;

// Sells what stands in the catalogue, for no money, and remembers the non-consumables.
class LocalBillingStore : public BillingStore
{
public:
    explicit LocalBillingStore(const QString &folder) : m_file(folder + QStringLiteral("/Purchases.json")) {}

    bool isAvailable() const override { return true; }
    bool canMakePayments() const override { return true; }

    void initialize(const QList<BillingProductDefinition> &definitions) override
    {
        startTask(this, findProducts(definitions));
    }
    void buy(const BillingProduct &product) override { startTask(this, sell(product)); }
    void restorePurchases() override { startTask(this, restore()); }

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
        const QList<CatalogueProduct> sold = trip ? loadCatalogue().products : QList<CatalogueProduct>();
        for (const BillingProductDefinition &definition : definitions) {
            const auto found = std::find_if(sold.begin(), sold.end(), [&](const CatalogueProduct &each) {
                return each.storeId == definition.platformId;
            });
            if (found == sold.end())
                continue;
            m_products.append({definition.id, definition.platformId,
                               QLocale().toCurrencyString(found->euros, QStringLiteral("€")), found->euros,
                               QStringLiteral("EUR")});
            if (definition.consumable)
                m_consumables.append(definition.platformId);
        }
        emit initialized(m_products, trip.failure.message);
    }

    Task<> sell(BillingProduct product)
    {
        emit transactionsChanged({{product, State::Purchasing, {}}});
        const Answer<> trip = co_await network().request(QStringLiteral("BillingStore.buy"));
        QString error = trip.failure.message;
        if (trip && !isSold(product))
            error = QStringLiteral("The store has no such product");
        if (error.isEmpty() && !m_consumables.contains(product.platformId)) {
            QStringList owned = loadState<QStringList>(m_file);
            owned.append(product.platformId);
            error = saveState(m_file, owned).failure.message;
        }
        emit transactionsChanged({{product, error.isEmpty() ? State::Purchased : State::Failed, error}});
    }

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
    QList<BillingProduct> m_products;
    QStringList m_consumables; // by the store's id
};

} // namespace

std::unique_ptr<BillingStore> makeBillingStore(const QString &folder)
{
    return std::make_unique<LocalBillingStore>(folder);
}

} // namespace Pelmora::Platform::Local
