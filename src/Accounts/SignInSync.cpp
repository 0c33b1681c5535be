#include "Accounts/SignInSync.h"

#include "Core/Text/FormatUtils.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Texts.h"
#include "Engine/WrittenNumbers.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/MainDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/WordRunDataHandler.h"

#include <algorithm>

namespace Pelmora {

namespace {

QString timeAgo(const DateTime &utc)
{
    const TimeSpan ago = std::max(utcNow() - utc, TimeSpan::fromMinutes(1));
    return text(QStringLiteral("sync_played")).replace("%time%", FormatUtils::GetFormattedTimeLeft(ago));
}

int bestLevel(const RunDataHandler &run)
{
    int best = 0;
    for (const QString &language : languageNames())
        best = std::max(best, run.GetBestLevelReached(language));
    return best;
}

// Older saves don't have the time of the last game: they use the time of the last upload. If nobody has played yet,
// neither side is marked as latest.
QVariantMap describe(const MainDataHandler &main, const PlayerStatsDataHandler &stats, const DailyDataHandler &daily,
                     const EndlessDataHandler &endless, const WordRunDataHandler &wordRun,
                     const NormalModeDataHandler &levels)
{
    const LevelProgressData level = PlayerStatsManager::Instance()->GetLevelData(stats.GetPlayerLevel());
    const int needed = level.RequiredXPToComplete;
    const int games = daily.TotalPlayedGames(DataDuration::AllTime) + endless.TotalFinishedGames();
    const int best[] = {bestLevel(wordRun), bestLevel(levels)};
    LastPlayed last = main.GetLastPlayed();
    if (last.time == DateTime() && games + best[0] + best[1] > 0)
        last.time = main.GetCloudSync().version;
    return {
        {"time", last.time.ticks()},
        {"played", last.time == DateTime() ? QString() : timeAgo(last.time)},
        {"phone", last.phone},
        {"name", stats.GetPlayerName()},
        {"level", level.Level},
        {"progress", needed > 0 ? double(stats.GetPlayerXP()) / needed : 0.0},
        {"experience", writtenFraction(stats.GetPlayerXP(), needed)},
        {"worldIQ", stats.GetWorldIQ()},
        {"daily", daily.TotalPlayedGames(DataDuration::AllTime)},
        {"endless", endless.TotalFinishedGames()},
        {"wordRun", best[0]},
        {"levels", best[1]},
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

// Called once per opening, because the saves of a long-time player are large.
void SignInSync::compare()
{
    const SaveDataManager &saves = *SaveDataManager::Instance();
    m_local = describe(saved<MainDataHandler>(), saved<PlayerStatsDataHandler>(), saved<DailyDataHandler>(),
                       saved<EndlessDataHandler>(), saved<WordRunDataHandler>(), saved<NormalModeDataHandler>());
    const SaveTexts there = saves.CloudSaveController->StoredRemoteData.value_or(SaveTexts());
    m_cloud = describe(MainDataHandler(there), PlayerStatsDataHandler(there), DailyDataHandler(there),
                       EndlessDataHandler(there), WordRunDataHandler(there), NormalModeDataHandler(there));
    m_local.remove("phone"); // it's this phone
    m_local["isLatest"] = m_local["time"].toLongLong() > m_cloud["time"].toLongLong();
    m_cloud["isLatest"] = m_cloud["time"].toLongLong() > m_local["time"].toLongLong();
    m_local["balances"] = balances(balancesHere());
    m_cloud["balances"] = balances(MainDataHandler::ReadCloudSync(there).balances);
}

SignInSync::SignInSync(QQuickItem *parent) : SimplePopup(parent)
{
    compare();
}

void SignInSync::UpdatePopupContents()
{
    compare();
    emit changed();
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
