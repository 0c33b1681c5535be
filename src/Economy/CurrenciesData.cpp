#include "Economy/CurrenciesData.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/CurrencyIds.h"
#include "Economy/EncryptionHelper.h"
#include "Economy/OwedPayments.h"
#include "Economy/PaidRewards.h"
#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/Json.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "Engine/SettingsFile.h"
#include "SaveData/Cloud/TakenOver.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"

#include <QFile>

#include <algorithm>

namespace Pelmora {

using DebugUtils::Log;

namespace {

const EncryptionHelper::Secret &fileSecret()
{
    static const auto secret = readSettingsFile<EncryptionHelper::Secret>(QStringLiteral("Wallet.json"));
    return secret;
}

std::optional<WalletData> readWallet(const QString &path)
{
    const std::optional<QByteArray> text = readFile(path);
    if (!text)
        return {};
    if (EncryptionHelper::IsValidJson(*text)) // written by a tester
        return parseJson<WalletData>(*text);
    const std::optional<QString> json = EncryptionHelper::Decrypt(*text, fileSecret());
    return json ? parseJson<WalletData>(json->toUtf8()) : std::nullopt;
}

// Makes the next sync start immediately, and prefer the balances that were changed in the cloud after this time.
void forgetSync(WalletData &wallet, const DateTime &time)
{
    wallet.lastTimeSynched = DateTime::minimum();
    for (BalanceRecord &balance : wallet.playerBalances) {
        balance.Modified = BalanceDate{time};
        balance.WriteLock.clear();
    }
    wallet.beforeFirstSync = wallet.playerBalances;
}

// Makes the next sync start immediately and prefer the balances in the cloud.
void giveWayToCloud(WalletData &wallet)
{
    wallet.lastTimeSynched = DateTime::minimum();
    if (!wallet.beforeFirstSync->isEmpty()) { // what has changed since then belongs to the replaced progress
        wallet.playerBalances = *wallet.beforeFirstSync;
        return;
    }
    forgetSync(wallet, {});
}

// The wallet has the balances of progress that was uploaded at this time. Balances in the cloud only count if they are
// higher than these and what the progress owes: then something was bought.
void preferPurchasesSince(WalletData &wallet, const DateTime &uploaded)
{
    forgetSync(wallet, uploaded);
    for (BalanceRecord &before : *wallet.beforeFirstSync)
        before.WriteLock = OnlyIfHigher;
    for (const Debt &debt : savedDebts()) {
        for (const PelResource &resource : debt.bundle) {
            if (BalanceRecord *before = findBalance(*wallet.beforeFirstSync, resource.id))
                before->Balance += resource.amount;
        }
    }
}

WalletData emptyWallet()
{
    return {{}, GetRequiredCurrencies(), GetRequiredCurrencies()};
}

// The balances that belong to progress that was taken over. Empty: use those in the cloud.
Balances takenOver()
{
    return parseJson<Balances>(Preferences::instance().getText(TakenOverKey).toUtf8()).value_or(Balances());
}

} // namespace

Balances savedBalances()
{
    Balances balances;
    for (const BalanceRecord &balance : readWallet(CurrenciesData::filePath()).value_or(WalletData()).playerBalances)
        balances.insert(balance.CurrencyId, balance.Balance);
    for (const auto &[currencyId, amount] : takenOver())
        balances.insert(currencyId, amount);
    return balances;
}

QList<BalanceRecord> GetRequiredCurrencies()
{
    QList<BalanceRecord> records;
    for (const QLatin1String id : CurrencyIds::All)
        records.append({id, 0, {}, {}, BalanceDate{}});
    return records;
}

CurrenciesData::CurrenciesData()
{
    Load();
    start(SyncState::Initialize);
}

QString CurrenciesData::filePath()
{
    return dataDirectory() + QStringLiteral("/Pelmora/Economy.Json");
}

void CurrenciesData::Load()
{
    if (QFile::exists(filePath())) {
        std::optional<WalletData> stored = readWallet(filePath());
        if (!stored) {
            Log(QStringLiteral("Economy Deserialization of local data failed. Initializing with required currencies!"));
            keepDamagedFile(filePath());
            m_data = emptyWallet();
            return;
        }
        m_data = std::move(*stored);
    }
    for (const BalanceRecord &required : GetRequiredCurrencies()) {
        if (!findBalance(m_data.playerBalances, required.CurrencyId))
            m_data.playerBalances.append(required);
    }
    if (!m_data.beforeFirstSync) { // a new wallet, or one from an earlier version
        m_data.beforeFirstSync = m_data.playerBalances;
        m_data.lastTimeSynched = DateTime::minimum();
    }
    Log(QStringLiteral("Economy Local data successfully loaded."));
    TakeOver();
}

void CurrenciesData::TakeOver()
{
    Preferences &preferences = Preferences::instance();
    if (!preferences.has(TakenOverKey))
        return;
    const Balances balances = takenOver();
    const auto uploaded = parseJson<DateTime>(preferences.getText(TakenOverTimeKey).toUtf8());
    const SaveAsOne together;
    m_data.former.clear();
    if (balances.isEmpty())
        giveWayToCloud(m_data);
    for (const auto &[currencyId, amount] : balances) {
        if (BalanceRecord *balance = GetBalance(currencyId); balance && balance->Balance != amount) {
            balance->Balance = amount;
            emit BalanceReplaced(currencyId);
        }
    }
    if (!balances.isEmpty() && uploaded)
        preferPurchasesSince(m_data, *uploaded);
    else if (!balances.isEmpty())
        KeepAll();
    Save();
    preferences.remove(TakenOverKey);
    preferences.remove(TakenOverTimeKey);
}

void CurrenciesData::KeepAll()
{
    m_data.beforeFirstSync.emplace();
    for (BalanceRecord &balance : m_data.playerBalances)
        change(balance, balance.Balance, DateTime::maximum());
    m_data.lastTimeSynched = DateTime::minimum(); // makes the next sync start immediately
}

void CurrenciesData::KeepOwn(bool wasGuest)
{
    const QList<BalanceRecord> cloud = ServerBalances.value_or(QList<BalanceRecord>());
    const Balances paid = missingRewards(); // these are granted in the next menu
    for (BalanceRecord &balance : m_data.playerBalances) {
        const BalanceRecord *there = findBalance(cloud, balance.CurrencyId);
        const bool isSpent = saved<PlayerStatsDataHandler>().GetTotalResourceUsage(balance.CurrencyId) > 0;
        if (there && balance.Balance == 0 && (wasGuest || !isSpent)) // what was spent must not come back
            balance.Balance = std::max<qint64>(0, there->Balance - paid.value(balance.CurrencyId));
    }
    if (wasGuest)
        m_data.former.clear();
    KeepAll();
}

void CurrenciesData::NoteFormer(const Balances &former)
{
    for (const BalanceRecord &balance : m_data.playerBalances) {
        const qint64 before = former.value(balance.CurrencyId, balance.Balance);
        if (before != balance.Balance)
            m_data.former.append({balance.CurrencyId, before});
    }
    Save();
}

BalanceRecord *CurrenciesData::GetBalance(const QString &currencyId)
{
    BalanceRecord *balance = findBalance(m_data.playerBalances, currencyId);
    if (!balance)
        Log(QStringLiteral("Economy CurrencyId %1 doesn't exist.").arg(currencyId));
    return balance;
}

void CurrenciesData::UpdateBalance(BalanceRecord &balance, int amount)
{
    // The clock may be wrong or have been set back. A later change never looks older than the one before.
    change(balance, balance.Balance + amount, std::max(utcNow(), balance.modifiedAt()));
}

void CurrenciesData::ResetBalance(BalanceRecord &balance, int amount)
{
    change(balance, amount, DateTime::maximum());
}

void CurrenciesData::change(BalanceRecord &balance, qint64 newBalance, const DateTime &modified)
{
    balance.Balance = newBalance;
    balance.Modified = BalanceDate{modified};
    m_changedInPass.insert(balance.CurrencyId);
    Save();
}

bool CurrenciesData::Save()
{
    const bool saved = saveFile(
        filePath(), [this] { return EncryptionHelper::Encrypt(QString::fromUtf8(toJson(m_data)), fileSecret()); });
    if (!saved)
        Log(QStringLiteral("Economy Saving of local data failed. The balances are kept in memory."));
    return saved;
}

void CurrenciesData::Delete()
{
    Log(QStringLiteral("Economy Deleting local data."));
    if (m_localCopy) { // cancel a running sync: the data that it compared is gone
        m_pass.stop();
        m_localCopy.reset();
        syncState = SyncState::Standby;
    }
    m_data = emptyWallet();
    Save();
    for (const QLatin1String id : CurrencyIds::All)
        emit BalanceReplaced(id);
}

} // namespace Pelmora
