#include "Core/Text/DebugUtils.h"
#include "Economy/CurrenciesData.h"
#include "Economy/EconomySources.h"
#include "Engine/Device.h"
#include "Engine/LongestWait.h"
#include "Platform/Accounts.h"
#include "Platform/CloudEconomy.h"
#include "Platform/Question.h"
#include "Platform/Services.h"
#include "Shell/RemoteConfigManager.h"

namespace Pelmora {

using DebugUtils::Log;
using Platform::services;

namespace {

// In seconds. A service that never answers must not keep others from their pass.
constexpr double LongestRequest = 60, LongestUpload = 180;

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

// The clocks of phones are wrong now and then. What nobody has stored in the cloud since this phone last agreed with it
// is older than the balance here, whatever they say.
bool isUnchangedSince(const BalanceRecord &remote, const BalanceRecord &local)
{
    return !remote.WriteLock.isEmpty() && remote.WriteLock == local.WriteLock;
}

} // namespace

// Stops a pass that still waits for its time.
void CurrenciesData::start(SyncState state)
{
    m_pass.stop();
    syncState = state;
    m_pass = startTask(this, pass());
}

// Another phone may change the balances while this one sleeps in the middle of a pass. Then the pass starts again.
Task<> CurrenciesData::pass()
{
    const bool asksCloud = syncState == SyncState::Initialize;
    for (bool isOutdated = true; isOutdated;) {
        if (asksCloud) {
            while (!services().accounts->isSignedIn() || IsSyncInCooldown())
                co_await realSeconds(1);
            syncState = SyncState::LoadServerData;
            const QString account = services().accounts->playerId();
            // Balances without the progress that they belong to would be claimed again, or lack what was bought.
            const bool isAgreed = co_await resultWithin(this, LongestUpload, economySources().agreeOnProgress(), false);
            if (!isAgreed)
                break;
            const Platform::Question question;
            co_await RequestServerDataAndWait();
            if (!ServerBalances || account != services().accounts->playerId()) // an empty cloud is not an unknown one
                break;
            if (question.isOld())
                continue;
            PrepareServerData();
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

// Newer balances here go to the cloud, newer ones there into the copy. One that the cloud refuses keeps back no other.
// False when the line is gone, and without ServerBalances when they are out of date.
Task<bool> CurrenciesData::SyncServerAndLocalCopy()
{
    if (services().cloudEconomy->currencies().isEmpty()) // not at the start, with a slow line or without an account
        co_await services().cloudEconomy->syncConfiguration();
    if (services().cloudEconomy->currencies().isEmpty()) {
        Log(QStringLiteral("Economy The cloud's currencies are not known."));
        co_return false;
    }
    const QString account = services().accounts->playerId();
    QList<BalanceRecord> cloud = *ServerBalances; // others may fetch anew meanwhile
    for (BalanceRecord &local : m_localCopy->playerBalances) {
        BalanceRecord *remote = findBalance(cloud, local.CurrencyId);
        if (remote && remote->Balance == local.Balance) {
            local.WriteLock = remote->WriteLock;
            if (local.modifiedAt() == DateTime::maximum())
                takeDates(local, *remote); // the cloud has it now
            continue;
        }
        if (!remote || isUnchangedSince(*remote, local) || remote->modifiedAt() < local.modifiedAt()) {
            if (!remote || !services().cloudEconomy->currencies().contains(local.CurrencyId)) {
                Log(QStringLiteral("Economy Currency not found on server: %1 - skipping.").arg(local.CurrencyId));
                continue;
            }
            if (account != services().accounts->playerId()) // this wallet is not that player's
                co_return false;
            Log(QStringLiteral("Economy Server Balance updating: %1.").arg(local.CurrencyId));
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
                continue;
            }
            takeDates(local, *remote); // those from before the write: the next change here is newer in any case
            *remote = fromCloud(written.value);
            local.WriteLock = remote->WriteLock;
            keepNewerThanCloud(local.CurrencyId, remote->modifiedAt());
            ServerBalances = cloud;
            Log(QStringLiteral("Economy -: %1.").arg(local.CurrencyId));
        } else if (remote->modifiedAt() > local.modifiedAt()) {
            Log(QStringLiteral("Economy Copy Balance updating: %1.").arg(local.CurrencyId));
            takeDates(local, *remote);
            local.WriteLock = remote->WriteLock;
            local.Balance = remote->Balance;
            Log(QStringLiteral("Economy Copy Balance updated: %1.").arg(local.CurrencyId));
        }
    }
    m_localCopy->lastTimeSynched = utcNow();
    co_return true;
}

// What the player did while the cloud stored the balance would look older than that, and be undone by the next pass.
void CurrenciesData::keepNewerThanCloud(const QString &currencyId, const DateTime &storedAt)
{
    BalanceRecord *wallet = findBalance(m_data.playerBalances, currencyId);
    if (!m_changedInPass.contains(currencyId) || wallet->modifiedAt() > storedAt)
        return;
    wallet->Modified = BalanceDate{storedAt + TimeSpan(1)};
    Save();
}

void CurrenciesData::SyncLocalCopyAndLocal()
{
    Log(QStringLiteral("Economy Synching result Copy with Local."));
    m_data.lastTimeSynched = m_localCopy->lastTimeSynched;
    QStringList replaced;
    for (const BalanceRecord &copy : m_localCopy->playerBalances) {
        BalanceRecord *wallet = findBalance(m_data.playerBalances, copy.CurrencyId);
        // Dates alone don't tell what the player changed meanwhile: a balance that was reset has the latest of all.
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
    m_data.lastTimeSynched = DateTime::minimum(); // ends the cool-down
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
    return passed >= 0 && passed <= RemoteConfigManager::EconomySyncCooldownSeconds(); // a clock may go back
}

} // namespace Pelmora
