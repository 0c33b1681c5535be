/*
 * Keeps each player's currency balances in a file and takes currencies and purchases from the
 * local catalogue. syncConfiguration fills the lists that the plain getters return. Balances carry
 * a write lock that changes with each write; getBalances and setBalance note the locks that reach
 * this phone, and setBalance refuses to write if the file has a different one. Requests go there,
 * do their work on the file and send the answer back, so an answer can get lost after the work is
 * done.
 */
#include "Engine/Device.h"
#include "Platform/Local/Catalogue.h"
#include "Platform/Local/LocalState.h"
#include "Platform/Local/Makers.h"

#include <algorithm>

namespace Pelmora::Platform::Local {

namespace {

class LocalCloudEconomy : public CloudEconomy
{
public:
    explicit LocalCloudEconomy(SharedSession session) : m_session(std::move(session)) {}

    Task<Answer<>> syncConfiguration() override
    {
        const Answer<> trip = co_await m_session->request(QStringLiteral("CloudEconomy.syncConfiguration"));
        if (!trip)
            co_return trip;
        const Catalogue catalogue = loadCatalogue();
        m_currencies = catalogue.currencies;
        // Cleared only after the request has succeeded, so a failed sync keeps the previous lists
        // and a repeated one doesn't double them.
        m_purchases.clear();
        for (const CatalogueProduct &product : catalogue.products) {
            QVariantMap customData;
            if (!product.consumable)
                customData.insert(QStringLiteral("isNonConsumable"), true);
            if (product.bonus != 0)
                customData.insert(QStringLiteral("bonus"), product.bonus);
            m_purchases.append({product.id, product.storeId, product.storeId, product.rewards, customData});
        }
        co_return Answer<>();
    }

    QStringList currencies() const override { return m_currencies; }
    QList<RealMoneyPurchase> realMoneyPurchases() const override { return m_purchases; }

    Task<Answer<QList<CloudBalance>>> getBalances(int pageSize) override
    {
        // A copy, so that the whole request belongs to the player who sent it even if the shared
        // session changes during the waits. The manners are likewise taken once and used for both
        // ways.
        const Session sender = *m_session;
        const QString name = QStringLiteral("CloudEconomy.getBalances");
        const Manners manners = network().takeManners(name);
        const Answer<> trip = co_await sender.request(name, manners, Network::Way::There);
        if (!trip)
            co_return trip.failure;
        Answer<QList<CloudBalance>> balances = loadState<QList<CloudBalance>>(file(sender)).mid(0, pageSize);
        balances = co_await network().sendBack(balances, manners);
        if (balances) {
            // First notes an empty lock for each known currency, then the loop below overwrites
            // those that have a balance. A currency without a balance is thus remembered as such,
            // and setBalance notices if another phone creates one. Nothing is noted if the answer
            // got lost.
            for (const QString &currencyId : std::as_const(m_currencies))
                m_seen.insert(file(sender) + currencyId, {});
            for (const CloudBalance &balance : std::as_const(balances.value))
                m_seen.insert(file(sender) + balance.currencyId, balance.writeLock);
        }
        co_return balances;
    }

    Task<Answer<CloudBalance>> setBalance(QString currencyId, qint64 balance) override
    {
        const Session sender = *m_session;
        const QString name = QStringLiteral("CloudEconomy.setBalance");
        const Manners manners = network().takeManners(name);
        const Answer<> trip = co_await sender.request(name, manners, Network::Way::There);
        if (!trip)
            co_return trip.failure;
        // Goes by the catalogue, not by m_currencies, so the check also works before
        // syncConfiguration.
        if (balance < 0 || !loadCatalogue().currencies.contains(currencyId))
            co_return Failure{Failure::Kind::Validation, QStringLiteral("Unknown currency or negative balance")};

        QList<CloudBalance> balances = loadState<QList<CloudBalance>>(file(sender));
        auto record = std::find_if(balances.begin(), balances.end(),
                                   [&](const CloudBalance &each) { return each.currencyId == currencyId; });
        const QString lock = file(sender) + currencyId;
        // Without a noted lock the write goes through unchecked. With one it has to equal the lock
        // in the file, where a missing record counts as an empty lock: if this phone noted "3" and
        // another has since written "4", the call fails and the file stays as it is.
        if (m_seen.contains(lock) && m_seen.value(lock) != (record == balances.end() ? QString() : record->writeLock))
            co_return Failure{Failure::Kind::Service, QStringLiteral("Another phone has changed the balance since")};
        // Takes the iterator that insert returns, because inserting into a QList invalidates the
        // old one.
        if (record == balances.end())
            record = balances.insert(balances.end(), {currencyId, 0, {}, utcNow(), {}});
        record->balance = balance;
        record->modified = utcNow();
        // A new record has no lock, which reads as 0, so its first write gives "1" and the next
        // "2".
        record->writeLock = QString::number(record->writeLock.toLongLong() + 1);
        Answer<CloudBalance> written = *record;
        if (const Answer<> saved = saveState(file(sender), balances); !saved)
            co_return saved.failure;
        written = co_await network().sendBack(written, manners);
        // If the answer got lost, the new balance is in the file but the old lock stays noted. The
        // next setBalance is then refused until getBalances has fetched the current lock.
        if (written)
            m_seen.insert(lock, written.value.writeLock);
        co_return written;
    }

private:
    static QString file(const Session &sender) { return sender.playerFile(QStringLiteral("Balances.json")); }

    SharedSession m_session;
    // The last write lock that this phone has received for each balance, by file and currency. It is sent with a new
    // balance, so that changes by another phone aren't overwritten unseen.
    QHash<QString, QString> m_seen;
    QStringList m_currencies;
    QList<RealMoneyPurchase> m_purchases;
};

} // namespace

std::unique_ptr<CloudEconomy> makeCloudEconomy(SharedSession session)
{
    return std::make_unique<LocalCloudEconomy>(std::move(session));
}

} // namespace Pelmora::Platform::Local
