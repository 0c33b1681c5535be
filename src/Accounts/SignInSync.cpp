/*
 * Prepares the popup that lets the player choose between the progress on this device and the
 * progress in the cloud. One function turns either set of saves into a map with the same keys, so
 * the two can be compared fact by fact and shown side by side. The maps are built on construction
 * and again in UpdatePopupContents, which then emits changed so that bound properties are read
 * anew. Open stores two callbacks and shows the popup; choose answers through the first and
 * CloseClicked through the second, and both do nothing while the popup isn't shown.
 */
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
    // The difference can be negative if the other device's clock runs ahead. Whatever is below one
    // minute is raised to one minute, so the text doesn't show zero or less.
    const TimeSpan ago = std::max(utcNow() - utc, TimeSpan::fromMinutes(1));
    return text(QStringLiteral("sync_played")).replace("%time%", FormatUtils::GetFormattedTimeLeft(ago));
}

int bestLevel(const RunDataHandler &run)
{
    // The best level of any one language counts: 12 in one and 30 in another give 30. Starting at
    // 0 also covers an empty list of languages.
    int best = 0;
    for (const QString &language : languageNames())
        best = std::max(best, run.GetBestLevelReached(language));
    return best;
}

// Older saves don't have the time of the last game: they use the time of the last upload.
QVariantMap describe(const MainDataHandler &main, const PlayerStatsDataHandler &stats, const DailyDataHandler &daily,
                     const EndlessDataHandler &endless, const WordRunDataHandler &wordRun,
                     const NormalModeDataHandler &levels)
{
    const LevelProgressData level = PlayerStatsManager::Instance()->GetLevelData(stats.GetPlayerLevel());
    // Can be 0. Then "progress" below is 0.0 instead of a division by zero; otherwise 50 of 200 XP
    // gives 0.25, with the cast preventing an integer division.
    const int needed = level.RequiredXPToComplete;
    const int best[] = {bestLevel(wordRun), bestLevel(levels)};
    // A reached level counts as one word: 5 daily games, 7 endless ones and best levels of 10 and
    // 20 make 42.
    const int words = daily.TotalPlayedGames(DataDuration::AllTime) + endless.TotalFinishedGames() + best[0] + best[1];
    LastPlayed last = main.GetLastPlayed();
    // Without any words the time stays unset, and "played" becomes an empty string instead of an
    // age.
    if (last.time == DateTime() && words > 0)
        last.time = main.GetCloudSync().version;
    return {
        {"played", last.time == DateTime() ? QString() : timeAgo(last.time)},
        {"phone", last.phone},
        {"name", stats.GetPlayerName()},
        {"level", level.Level},
        {"xp", stats.GetPlayerXP()},
        {"words", words},
        {"progress", needed > 0 ? double(stats.GetPlayerXP()) / needed : 0.0},
        {"experience", writtenFraction(stats.GetPlayerXP(), needed)},
        {"worldIQ", stats.GetWorldIQ()},
        {"daily", daily.TotalPlayedGames(DataDuration::AllTime)},
        {"endless", endless.TotalFinishedGames()},
        {"wordRun", best[0]},
        {"levels", best[1]},
    };
}

// Whether the first one, as described above, has more progress: a higher level, then more experience, then more words.
bool isFurther(const QVariantMap &one, const QVariantMap &other)
{
    // The first fact that differs decides: level 5 with 10 XP is further than level 4 with 900 XP,
    // and the words aren't looked at.
    for (const char *fact : {"level", "xp", "words"}) {
        if (one[fact] != other[fact])
            return one[fact].toInt() > other[fact].toInt();
    }
    // Equal in all three facts. This is false whichever side comes first, so neither gets the
    // recommendation.
    return false;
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
    // Rows follow the server's records, for the local side too, so both lists show the same
    // currencies in the same order. Before the server's balances are known, there are no rows. A
    // currency missing from `known` falls back to the server's amount.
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
    // Without a download, the cloud side is described from empty saves.
    const SaveTexts there = saves.CloudSaveController->StoredRemoteData.value_or(SaveTexts());
    m_cloud = describe(MainDataHandler(there), PlayerStatsDataHandler(there), DailyDataHandler(there),
                       EndlessDataHandler(there), WordRunDataHandler(there), NormalModeDataHandler(there));
    m_local.remove("phone"); // it's this phone
    // Both maps have to be described before this, as each recommendation reads the other map.
    m_local["isRecommended"] = isFurther(m_local, m_cloud);
    m_cloud["isRecommended"] = isFurther(m_cloud, m_local);
    m_local["balances"] = balances(balancesHere());
    m_cloud["balances"] = balances(saves.GetRemoteBalances());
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
    // Replaces the callbacks of an earlier opening. `chosen` must be callable, because choose
    // calls it unchecked; `closed` may be empty.
    m_chosen = std::move(chosen);
    m_closed = std::move(closed);
    Show();
}

void SignInSync::choose(bool keepLocal)
{
    if (!IsShown())
        return;
    // Hidden before the callback runs, so that the callback can open a notice or this popup again
    // without it being hidden afterwards.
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
