#include "Core/Text/DebugUtils.h"
#include "Economy/CurrenciesData.h"
#include "Economy/EconomySources.h"
#include "Economy/OwedPayments.h"
#include "Engine/Device.h"
#include "Engine/LongestWait.h"
#include "Platform/Accounts.h"
#include "Platform/CloudEconomy.h"
#include "Platform/Question.h"
#include "Platform/Services.h"
#include "SaveData/PaymentNotes.h"
#include "Shell/RemoteConfigManager.h"

namespace Pelmora {

using DebugUtils::Log;
using Platform::services;

namespace {

// In seconds. A service that never answers must not block later syncs. LongestRequest must be less than the time after
// which a Platform::Question is old. Otherwise a slow request would look as if the phone had slept, and the sync would
// start again.
constexpr double LongestRequest = 50, LongestUpload = 180;

Platform::Failure noAnswer()
{
    return {Platform::Failure::Kind::Network, QStringLiteral("No answer came.")};
}

BalanceRecord fromCloud(const Platform::CloudBalance &balance)
{
    return {balance.currencyId, balance.balance, balance.writeLock, BalanceDate{balance.created},
            BalanceDate{balance.modified}};
}

void takeDates(BalanceRecord &record, const BalanceRecord &from)
{
    record.Created = from.Created;
    record.Modified = from.Modified;
}

// The clocks of phones can be wrong. If nobody has changed the cloud's balance since this phone last synced it, the
// balance here is newer, whatever the dates say.
bool isUnchangedSince(const BalanceRecord &remote, const BalanceRecord &local)
{
    return !remote.WriteLock.isEmpty() && remote.WriteLock == local.WriteLock;
}

bool isFormer(const BalanceRecord &remote, const QList<BalanceRecord> &former)
{
    return std::ranges::any_of(former, [&remote](const BalanceRecord &each) {
        return each.CurrencyId == remote.CurrencyId && each.Balance == remote.Balance;
    });
}

bool isOwed(const QString &currencyId)
{
    return std::ranges::any_of(savedDebts(), [&currencyId](const Debt &debt) {
        return std::ranges::any_of(debt.bundle, [&currencyId](const auto &each) { return each.id == currencyId; });
    });
}

// Another phone with an earlier version of the game has changed the balance. If this one has, too, the higher one is
// kept: the difference may have been bought. What the last sync stored counts as well, because the other phone only
// looks at the cloud from time to time. Lives and keys change without the player, so for them only the date counts.
bool isBehind(const BalanceRecord &remote, const BalanceRecord &local, const QList<BalanceRecord> &former)
{
    const bool isOlder = remote.modifiedAt() < local.modifiedAt();
    const bool hasChangedHere =
        (isOlder && !local.WriteLock.isEmpty()) ||
        std::ranges::any_of(former, [&local](const auto &each) { return each.CurrencyId == local.CurrencyId; });
    const bool isReset = local.modifiedAt() == DateTime::maximum();
    if (!hasChangedHere || isReset || !lastingSavings().contains(local.CurrencyId))
        return isOlder;
    return remote.Balance < local.Balance;
}

} // namespace

// Adds what the player has earned and spent with this wallet to the balances in the cloud, but only once.
void CurrenciesData::addToCloudBalances(const QList<BalanceRecord> &cloud)
{
    const QList<BalanceRecord> beginning = *std::exchange(m_data.beforeFirstSync, QList<BalanceRecord>());
    if (beginning.isEmpty())
        return;
    QStringList replaced;
    for (const BalanceRecord &before : beginning) {
        BalanceRecord *here = findBalance(m_data.playerBalances, before.CurrencyId);
        const BalanceRecord *there = findBalance(cloud, before.CurrencyId);
        const bool isReset = here && here->modifiedAt() == DateTime::maximum();
        if (!here || !there || isReset || isUnchangedSince(*there, before) ||
            there->modifiedAt() <= before.modifiedAt())
            continue;
        if (before.WriteLock == OnlyIfHigher && there->Balance <= before.Balance) {
            here->WriteLock = there->WriteLock; // so that the balance here wins
            continue;
        }
        const qint64 change = here->Balance - before.Balance;
        const DateTime changedAt = std::max(here->modifiedAt(), there->modifiedAt() + TimeSpan(1));
        *here = *there;
        if (change != 0) {
            here->Balance = std::max<qint64>(0, there->Balance + change);
            here->Modified = BalanceDate{changedAt};
        }
        replaced.append(here->CurrencyId);
    }
    Save();
    for (const QString &currencyId : replaced)
        emit BalanceReplaced(currencyId);
}

Task<bool> CurrenciesData::Complete()
{
    const QString account = services().accounts->playerId();
    for (int tries = 3; tries > 0 && !m_data.beforeFirstSync->isEmpty(); --tries) {
        const Platform::Question question;
        const std::optional<QList<BalanceRecord>> cloud = co_await GetServerBalances();
        if (cloud && !question.isOld() && account == services().accounts->playerId())
            addToCloudBalances(*cloud);
    }
    co_return m_data.beforeFirstSync->isEmpty();
}

// Also cancels a sync that hasn't started yet.
void CurrenciesData::start(SyncState state)
{
    m_pass.stop();
    syncState = state;
    m_pass = startTask(this, pass());
}

// If the phone sleeps during a sync, another phone may change the balances. The sync then starts again.
Task<> CurrenciesData::pass()
{
    const bool asksCloud = syncState == SyncState::Initialize;
    for (bool isOutdated = true; isOutdated;) {
        if (asksCloud) {
            while (!services().accounts->isSignedIn() || IsSyncInCooldown())
                co_await realSeconds(1);
            syncState = SyncState::LoadServerData;
            const QString account = services().accounts->playerId();
            const QStringList payments = receivedPayments();
            const QList<BalanceRecord> before = m_data.playerBalances;
            // Without the matching progress, rewards could be claimed twice, or purchases could be missing.
            const bool isAgreed = co_await resultWithin(this, LongestUpload, economySources().agreeOnProgress(), false);
            if (!isAgreed)
                break;
            const Platform::Question question;
            co_await RequestServerDataAndWait();
            // If the fetch failed, the balances are unknown, not empty.
            if (!ServerBalances || account != services().accounts->playerId())
                break;
            if (question.isOld() || receivedPayments() != payments) // the progress with a new payment isn't there yet
                continue;
            PrepareServerData();
            std::ranges::copy_if(before, std::back_inserter(m_data.former), [this](const BalanceRecord &each) {
                return GetBalance(each.CurrencyId)->Balance != each.Balance; // changed here meanwhile
            });
            addToCloudBalances(*ServerBalances);
        }
        m_localCopy = m_data;
        m_changedInPass.clear();
        syncState = SyncState::SyncServerAndCopy;
        const bool compared = co_await SyncServerAndLocalCopy();
        if (compared) {
            syncState = SyncState::SyncCopyAndLocal;
            co_await nextFrame();
            SyncLocalCopyAndLocal();
        }
        m_localCopy.reset();
        isOutdated = asksCloud && !compared && !ServerBalances;
    }
    syncState = SyncState::Standby;
}

Task<std::optional<QList<BalanceRecord>>> CurrenciesData::GetServerBalances()
{
    constexpr int PageSize = 20;
    Log(QStringLiteral("Economy Loading server balances."));
    const Platform::Answer<QList<Platform::CloudBalance>> none = noAnswer();
    const Platform::Answer<QList<Platform::CloudBalance>> answer =
        co_await resultWithin(this, LongestRequest, services().cloudEconomy->getBalances(PageSize), none);
    if (!answer) {
        Log(QStringLiteral("Economy Balances retrive failed. Error: ") + answer.failure.message);
        co_return std::nullopt;
    }
    Log(QStringLiteral("Economy Balances retrive succeeded."));
    QList<BalanceRecord> balances;
    for (const Platform::CloudBalance &balance : answer.value)
        balances.append(fromCloud(balance));
    co_return balances;
}

Task<> CurrenciesData::RequestServerDataAndWait()
{
    ServerBalances = co_await GetServerBalances();
}

void CurrenciesData::PrepareServerData()
{
    syncState = SyncState::PrepareServerData;
    if (!ServerBalances)
        ServerBalances.emplace();
    for (const BalanceRecord &required : GetRequiredCurrencies()) {
        if (!findBalance(*ServerBalances, required.CurrencyId))
            ServerBalances->append(required);
    }
    syncState = SyncState::CreateLocalCopy;
}

// Uploads newer balances from here, and copies newer ones from the cloud to the local copy. If the cloud refuses one,
// the others are still synced. Returns false when offline. If ServerBalances are out of date, also clears them.
Task<bool> CurrenciesData::SyncServerAndLocalCopy()
{
    // The currencies are missing if start-up was offline, too slow or without an account.
    if (services().cloudEconomy->currencies().isEmpty()) {
        const Platform::Answer<> none = noAnswer();
        co_await resultWithin(this, LongestRequest, services().cloudEconomy->syncConfiguration(), none);
    }
    if (services().cloudEconomy->currencies().isEmpty()) {
        Log(QStringLiteral("Economy The cloud's currencies are not known."));
        co_return false;
    }
    const QString account = services().accounts->playerId();
    QList<BalanceRecord> cloud = *ServerBalances; // another fetch may replace it while this one waits
    const Balances lasting = lastingSavings();
    QList<BalanceRecord> stillFormer;
    for (BalanceRecord &local : m_localCopy->playerBalances) {
        // Keys are no reason for an upload, so another phone may have stored them with what is still owed here.
        if (!lasting.contains(local.CurrencyId) && isOwed(local.CurrencyId)) {
            std::ranges::copy_if(m_localCopy->former, std::back_inserter(stillFormer),
                                 [&local](const auto &each) { return each.CurrencyId == local.CurrencyId; });
            continue;
        }
        BalanceRecord *remote = findBalance(cloud, local.CurrencyId);
        if (remote && remote->Balance == local.Balance) {
            local.WriteLock = remote->WriteLock;
            const bool isInCloud = remote->modifiedAt() != DateTime::minimum(); // it may be a required currency at 0
            if (local.modifiedAt() == DateTime::maximum() && isInCloud)
                takeDates(local, *remote); // the cloud has this balance now
            continue;
        }
        if (!remote || isFormer(*remote, m_localCopy->former) || isUnchangedSince(*remote, local) ||
            isBehind(*remote, local, m_localCopy->former)) {
            if (!remote || !services().cloudEconomy->currencies().contains(local.CurrencyId)) {
                Log(QStringLiteral("Economy Currency not found on server: %1 - skipping.").arg(local.CurrencyId));
                continue;
            }
            if (account != services().accounts->playerId()) // the wallet doesn't belong to this account
                co_return false;
            Log(QStringLiteral("Economy Server Balance updating: %1.").arg(local.CurrencyId));
            // If the answer is lost or the game is killed, the cloud may have the balance with a date of its own clock.
            // Later changes here must win over it.
            m_data.former.append(local);
            Save();
            const Platform::Question question;
            const Platform::Answer<Platform::CloudBalance> none = noAnswer();
            Task<Platform::Answer<Platform::CloudBalance>> writing =
                services().cloudEconomy->setBalance(local.CurrencyId, local.Balance);
            const Platform::Answer<Platform::CloudBalance> written =
                co_await resultWithin(this, LongestRequest, std::move(writing), none);
            if (question.isOld()) {
                ServerBalances.reset();
                co_return false;
            }
            if (!written) {
                Log(QStringLiteral("Economy Error synching Balances. Economy error: ") + written.failure.message);
                if (written.failure.kind == Platform::Failure::Kind::Network)
                    co_return false;
                m_data.former.append(*remote); // the next sync tries again
                continue;
            }
            // The dates from before the upload, so that the next change here is newer in any case.
            takeDates(local, *remote);
            *remote = fromCloud(written.value);
            local.WriteLock = remote->WriteLock;
            keepNewerThanCloud(local.CurrencyId, remote->modifiedAt());
            ServerBalances = cloud;
            Log(QStringLiteral("Economy -: %1.").arg(local.CurrencyId));
        } else if (remote->modifiedAt() != local.modifiedAt()) {
            Log(QStringLiteral("Economy Copy Balance updating: %1.").arg(local.CurrencyId));
            takeDates(local, *remote);
            local.WriteLock = remote->WriteLock;
            local.Balance = remote->Balance;
            Log(QStringLiteral("Economy Copy Balance updated: %1.").arg(local.CurrencyId));
        }
    }
    m_localCopy->lastTimeSynched = utcNow();
    m_data.former += stillFormer;
    co_return true;
}

// Changes made while the cloud was saving the balance must stay newer than it. Otherwise the next sync would undo them.
void CurrenciesData::keepNewerThanCloud(const QString &currencyId, const DateTime &storedAt)
{
    if (!m_changedInPass.contains(currencyId))
        return;
    findBalance(m_data.playerBalances, currencyId)->Modified = BalanceDate{storedAt + TimeSpan(1)};
    Save();
}

void CurrenciesData::SyncLocalCopyAndLocal()
{
    Log(QStringLiteral("Economy Synching result Copy with Local."));
    m_data.lastTimeSynched = m_localCopy->lastTimeSynched;
    m_data.beforeFirstSync.emplace();
    m_data.former = m_data.former.mid(m_localCopy->former.size()); // an upload may have begun meanwhile
    QStringList replaced;
    for (const BalanceRecord &copy : m_localCopy->playerBalances) {
        BalanceRecord *wallet = findBalance(m_data.playerBalances, copy.CurrencyId);
        // Dates aren't enough to recognise changes made during the sync: a reset balance always has the latest date.
        if (wallet)
            wallet->WriteLock = copy.WriteLock;
        if (!wallet || m_changedInPass.contains(copy.CurrencyId))
            continue;
        takeDates(*wallet, copy);
        if (wallet->Balance != copy.Balance) {
            wallet->Balance = copy.Balance;
            replaced.append(copy.CurrencyId);
            Log(QStringLiteral("Economy Local Balance updated: %1.").arg(copy.CurrencyId));
        }
    }
    Save();
    for (const QString &currencyId : replaced)
        emit BalanceReplaced(currencyId);
}

Task<> CurrenciesData::RequestDataSync()
{
    co_await until([this] { return !isPassRunning(); });
    m_data.lastTimeSynched = DateTime::minimum(); // skips the cooldown
    start(SyncState::Initialize);
    co_await until([this] { return syncState == SyncState::Standby; });
}

Task<> CurrenciesData::RequestServerOverride()
{
    Log(QStringLiteral("Economy Server override was requested."));
    co_await until([this] { return !isPassRunning(); });
    ServerBalances = GetRequiredCurrencies();
    start(SyncState::CreateLocalCopy);
    co_await until([this] { return syncState == SyncState::Standby; });
    Log(QStringLiteral("Economy Server override finished."));
}

Task<> CurrenciesData::RequestLocalOverride()
{
    Log(QStringLiteral("Economy Local override was requested."));
    co_await until([this] { return !isPassRunning(); });
    Delete();
    PrepareServerData();
    start(SyncState::CreateLocalCopy);
    co_await until([this] { return syncState == SyncState::Standby; });
    Log(QStringLiteral("Economy Local override finished."));
}

double CurrenciesData::GetTimeLeftForSync() const
{
    return (utcNow() - m_data.lastTimeSynched).totalSeconds();
}

bool CurrenciesData::IsSyncInCooldown() const
{
    const double passed = GetTimeLeftForSync();
    // Negative if the clock was set back.
    return passed >= 0 && passed <= RemoteConfigManager::EconomySyncCooldownSeconds();
}

} // namespace Pelmora
