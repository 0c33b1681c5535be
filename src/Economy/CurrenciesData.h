#pragma once

#include "Economy/Savings.h"
#include "Economy/WalletRecords.h"
#include "Engine/Task.h"

#include <QObject>
#include <QSet>

namespace Pelmora {

// The wallet: balances in memory, their encrypted file, and the sync with the cloud.
//
// Each change is written to the file before the call returns. If that fails, the balances are still kept in memory.
//
// A sync compares each currency with the cloud, and the later change wins. If two phones have changed a balance, the
// higher one does. Once per run, a sync starts by itself when the player is signed in and the cooldown since the last
// one has passed. All others must be requested. Balances can change during a sync, and these changes take precedence
// over its result.
class CurrenciesData : public QObject
{
    Q_OBJECT

public:
    enum class SyncState {
        Standby,
        Initialize, // waits for sign-in and cooldown
        LoadServerData,
        PrepareServerData,
        CreateLocalCopy,
        SyncServerAndCopy,
        SyncCopyAndLocal,
    };

    CurrenciesData();

    static QString filePath();
    const WalletData &data() const { return m_data; }

    BalanceRecord *GetBalance(const QString &currencyId);   // null for an unknown currency, which is also logged
    void UpdateBalance(BalanceRecord &balance, int amount); // adds the amount
    void ResetBalance(BalanceRecord &balance, int amount);  // wins over the balance in the cloud
    bool Save();
    void Delete();   // sets all balances to 0, only on this device
    void TakeOver(); // applies the balances of progress that was taken over, if that is still to be done
    void KeepAll();  // makes all balances win over those in the cloud
    // The same, after taking over the fetched balances of currencies that the player doesn't have and never spent.
    // Former guests also get those that they have spent: what is fetched belongs to another account.
    void KeepOwn(bool wasGuest);
    // Called when the balances are uploaded with the progress. They then win over those that they replace there.
    // Unknown former balances count as equal.
    void NoteFormer(const Balances &former);

    SyncState syncState = SyncState::Standby;
    std::optional<QList<BalanceRecord>> ServerBalances; // from the last fetch; empty if it failed

    // These wait for a running sync, then start another one and wait for it. The first one also waits for a sign-in.
    Task<> RequestDataSync();
    Task<> RequestServerOverride(); // the wallet wins
    Task<> RequestLocalOverride();  // the fetched balances win

    // A new wallet may lack what the player has in the cloud, because they have reinstalled the game or used another
    // phone. Asks for it, and returns whether the wallet now has everything.
    Task<bool> Complete();
    Task<> RequestServerDataAndWait(); // fetches ServerBalances
    Task<std::optional<QList<BalanceRecord>>> GetServerBalances();
    double GetTimeLeftForSync() const; // seconds since the last sync
    bool IsSyncInCooldown() const;

signals:
    void BalanceReplaced(const QString &currencyId); // by a sync, Delete() or TakeOver(), not by the player

private:
    void Load();
    void change(BalanceRecord &balance, qint64 newBalance, const DateTime &modified);
    void start(SyncState state);
    bool isPassRunning() const { return syncState != SyncState::Standby && syncState != SyncState::Initialize; }
    Task<> pass();
    void PrepareServerData();
    void addToCloudBalances(const QList<BalanceRecord> &cloud);
    Task<bool> SyncServerAndLocalCopy();
    void keepNewerThanCloud(const QString &currencyId, const DateTime &storedAt);
    void SyncLocalCopyAndLocal();

    WalletData m_data;
    std::optional<WalletData> m_localCopy; // the sync works on this copy
    QSet<QString> m_changedInPass;         // currencies that the player changed during the sync
    TaskHandle m_pass;
};

} // namespace Pelmora
