#include "Accounts/SignInSync.h"

#include "Economy/EconomyManager.h"
#include "Engine/WrittenNumbers.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/MainDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/WordRunDataHandler.h"
#include "Shell/GameManager.h"

namespace Pelmora {

namespace {

QVariantMap column(const PlayerStatsDataHandler &stats, const DailyDataHandler &daily,
                   const WordRunDataHandler &wordRun, const NormalModeDataHandler &levels)
{
    const QString language = GameManager::Instance()->SelectedLanguageName();
    const LevelProgressData level = PlayerStatsManager::Instance()->GetLevelData(stats.GetPlayerLevel());
    const int needed = level.RequiredXPToComplete;
    return {
        {"name", stats.GetPlayerName()},
        {"level", level.Level},
        {"experience", QStringLiteral("%1/%2").arg(written(stats.GetPlayerXP()), written(needed))},
        {"progress", needed > 0 ? double(stats.GetPlayerXP()) / needed : 0.0},
        {"worldIQ", stats.GetWorldIQ()},
        {"daily", daily.TotalPlayedGames(language, DataDuration::AllTime)},
        {"wordRun", wordRun.GetBestLevelReached(language)},
        {"levels", levels.GetBestLevelReached(language)},
    };
}

using Balances = OrderedMap<QString, qint64>;

Balances balancesHere()
{
    Balances all;
    for (const QLatin1String id : CurrencyIds::All)
        all.insert(id, EconomyManager::Instance()->GetBalance(id));
    return all;
}

QVariantList balances(const Balances &known)
{
    static const QStringList Compared = {"GEM", "HINT_REVEAL_LETTER", "HINT_REVEAL_KEYBOARD", "ENERGY",
                                         "HINT_REVEAL_KEYBOARD_CORRECT"};
    const EconomyManager &economy = *EconomyManager::Instance();
    QVariantList rows;
    for (const BalanceRecord &balance : economy.ServerBalances().value_or(QList<BalanceRecord>())) {
        if (Compared.contains(balance.CurrencyId))
            rows.append(
                QVariantMap{{"id", balance.CurrencyId}, {"amount", known.value(balance.CurrencyId, balance.Balance)}});
    }
    return rows;
}

} // namespace

QVariantMap SignInSync::local()
{
    const SaveDataManager &saves = *SaveDataManager::Instance();
    QVariantMap shown = column(*saves.PlayerStatsDataHandler, *saves.DailyDataHandler, *saves.WordRunDataHandler,
                               *saves.NormalModeDataHandler);
    shown["balances"] = balances(balancesHere());
    return shown;
}

QVariantMap SignInSync::cloud()
{
    const SaveTexts there = SaveDataManager::Instance()->CloudSaveController->StoredRemoteData.value_or(SaveTexts());
    QVariantMap shown = column(PlayerStatsDataHandler(there), DailyDataHandler(there), WordRunDataHandler(there),
                               NormalModeDataHandler(there));
    shown["balances"] = balances(MainDataHandler::ReadCloudSync(there).balances);
    return shown;
}

void SignInSync::Open(std::function<void(bool)> chosen, std::function<void()> closed)
{
    m_chosen = std::move(chosen);
    m_closed = std::move(closed);
    Show();
}

void SignInSync::choose(bool keepLocal)
{
    if (!IsShown())
        return;
    Hide();
    m_chosen(keepLocal);
}

void SignInSync::CloseClicked()
{
    if (!IsShown())
        return;
    Hide();
    if (m_closed)
        m_closed();
}

} // namespace Pelmora
