#pragma once

#include "Economy/WalletRecords.h"
#include "Engine/Task.h"

#include <QObject>
#include <QSet>

namespace Pelmora {

// The wallet: its balances in memory, their encrypted file, and the agreement with the balances in the cloud.
//
// Each change is in the file before the call returns. When the file can't be written the balances live on in memory.
//
// A pass of synchronisation compares each currency with the cloud, and the later change wins. One pass starts by itself
// in each run, once the player is signed in and the last pass is long enough ago; all others are requested. Grants and
// spends go on meanwhile, and win over what the pass brings.
class CurrenciesData : public QObject
{
    Q_OBJECT

public:
    enum class SyncState {
        Standby,
        Initialize, // waits for its time
        LoadServerData,
        PrepareServerData,
        CreateLocalCopy,
        SyncServerAndCopy,
        SyncCopyAndLocal,
    };

    CurrenciesData();

    static QString filePath();
    const WalletData &data() const { return m_data; }

    BalanceRecord *GetBalance(const QString &currencyId);   // null, with a line in the log, for what is no currency
    void UpdateBalance(BalanceRecord &balance, int amount); // adds
    void ResetBalance(BalanceRecord &balance, int amount);  // newer than whatever the cloud has
    bool Save();
    void Delete();   // every balance to 0, here only
    void TakeOver(); // the balances of the progress that was taken over last, if the wallet doesn't know of it yet
    void KeepAll();  // newer than whatever the cloud has

    SyncState syncState = SyncState::Standby;
    std::optional<QList<BalanceRecord>> ServerBalances; // as last fetched; none after a failed fetch

    // These wait for a running pass, then for their own to end: not before the player is signed in, for the first.
    Task<> RequestDataSync();
    Task<> RequestServerOverride(); // the wallet wins
    Task<> RequestLocalOverride();  // the balances fetched last win

    Task<> RequestServerDataAndWait(); // fetches ServerBalances
    Task<std::optional<QList<BalanceRecord>>> GetServerBalances();
    double GetTimeLeftForSync() const; // seconds since the last pass
    bool IsSyncInCooldown() const;

signals:
    void BalanceReplaced(const QString &currencyId); // by a pass or by Delete(), not by the player's doing

private:
    void Load();
    void change(BalanceRecord &balance, qint64 newBalance, const DateTime &modified);
    void start(SyncState state);
    bool isPassRunning() const { return syncState != SyncState::Standby && syncState != SyncState::Initialize; }
    Task<> pass();
    void PrepareServerData();
    Task<bool> SyncServerAndLocalCopy();
    void keepNewerThanCloud(const QString &currencyId, const DateTime &storedAt);
    void SyncLocalCopyAndLocal();

    WalletData m_data;
    std::optional<WalletData> m_localCopy; // the pass works on this one
    QSet<QString> m_changedInPass;         // by the player
    TaskHandle m_pass;
};

} // namespace Pelmora
