/*
 * Builds the row maps that a board's list displays from the boards of LeaderboardManager, the
 * player stats and the save data. IsEventsAvailable() is asked anew at each step and switches
 * between event boards and standing boards, so the board, rewards and looks of a row match only
 * while its answer stays the same. boardRows() and ownRow() fetch the board and its RankRewards,
 * choose a title and avatar, and pass them all to row(). Nothing is cached here. Entries count
 * ranks from 0, while the rows and RankRewards count from 1.
 */
#include "Leaderboard/BoardRows.h"

#include "Engine/Texts.h"
#include "Leaderboard/LeaderboardSettings.h"
#include "Leaderboard/ResultPopup.h"
#include "Missions/DailyMissionsData.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"

#include <algorithm>

namespace Pelmora::Leaderboard {

namespace {

const QString GiftBox = QStringLiteral("GIFT_BOX_BLUE");
const QStringList Chests{"CHEST_GOLD", "CHEST_SILVER", "CHEST_BRONZE"}; // for the top ranks in events

// The title and avatar that a player has chosen.
struct Look
{
    QString title;
    QString avatar;
};

QString shownTitle(const QString &title) // "-" for players who haven't chosen one
{
    // While events are available the placeholder is recognised in any case, otherwise only in this
    // exact spelling.
    const auto care = LeaderboardManager::IsEventsAvailable() ? Qt::CaseInsensitive : Qt::CaseSensitive;
    if (title.compare(QStringLiteral("Select Title"), care) == 0)
        return QStringLiteral("-");
    const QString name = text(QStringLiteral("title_") + title);
    // A title without a text of its own is shown as it is rather than as a blank.
    return name.isEmpty() ? title : name;
}

Look ownLook()
{
    return {shownTitle(saved<PlayerStatsDataHandler>().GetPlayerTitle()),
            PlayerStatsManager::Instance()->GetCurrentSelectedAvatar()};
}

const LeaderboardManager::Board &shownBoard(GameMode mode)
{
    const LeaderboardManager &manager = *LeaderboardManager::Instance();
    return LeaderboardManager::IsEventsAvailable() ? manager.event(mode) : manager.standing(mode);
}

Look lookOf(const LeaderboardManager::Board &board, const LeaderboardEntry &entry)
{
    const PlayerStatsManager &stats = *PlayerStatsManager::Instance();
    if (LeaderboardManager::IsEventsAvailable()) {
        // A player id that is missing from the map gets a default made of "-" and 0, so the entry
        // still has something to show.
        const RealtimeLeaderboardEntry player = board.players.value(entry.playerId, {QStringLiteral("-"), 0});
        return {shownTitle(player.Title), stats.GetAvatarByID(player.AvatarID)};
    }
    // board.players isn't used for standing boards: the name is all that both lookups receive.
    const QString name = entry.playerName;
    return {shownTitle(stats.GetRandomTitle(name)), stats.GetRandomAvatar(name)};
}

// The constructor that fits the returned list is chosen, so at most one of the two lists in
// RankRewards is filled and at() needs no flag for the sort of board.
RankRewards rewardsOf(GameMode mode)
{
    const LeaderboardManager &manager = *LeaderboardManager::Instance();
    return LeaderboardManager::IsEventsAvailable() ? RankRewards(manager.GetEventRewards(mode))
                                                   : RankRewards(manager.GetRewards(mode));
}

// Event boards show up to two resources next to each other, standing boards one. Larger rewards are shown as a box.
QVariantList rewardItems(const Reward &reward, bool *isBox)
{
    const bool isEvent = LeaderboardManager::IsEventsAvailable();
    *isBox = reward.bundle.size() > (isEvent ? 2 : 1);
    // A bundle of two is therefore a box on a standing board but two items on an event board. An
    // empty bundle is never a box.
    if (*isBox)
        return {QVariantMap{{"id", reward.iconName}, {"amount", QString()}}};
    return isEvent ? toVariants(reward.bundle, TimesAmount) : toVariants(reward.bundle);
}

// A null entry stands for a place that nobody holds: it shows defaultRank, "-" and a score of 0,
// but still the rewards of that rank.
QVariantMap row(const LeaderboardEntry *entry, int defaultRank, const RankRewards &rewards, const Look &look, bool own)
{
    // An entry with rank 0 is shown as 1. defaultRank already counts from 1 and is used unchanged.
    const int rank = entry ? entry->rank + 1 : defaultRank;
    bool isBox = false;
    // Has to run before the map is built, because it also sets isBox.
    const QVariantList items = rewardItems(rewards.at(rank), &isBox);
    return {{"rank", rank},
            {"name", !entry ? QStringLiteral("-")
                     : own  ? ownName(*entry)
                            : entry->playerName},
            {"score", entry ? entry->score : 0},
            {"title", look.title},
            {"avatar", look.avatar},
            {"own", own},
            {"rewards", items},
            {"isBox", isBox}};
}

} // namespace

QString ownName(const LeaderboardEntry &entry)
{
    const QString name = saved<PlayerStatsDataHandler>().GetPlayerName();
    return name.isEmpty() ? entry.playerName : name;
}

Reward RankRewards::at(int rank) const
{
    // value() returns an empty Reward for a rank outside the list, including 0 and below.
    Reward reward = m_standing.value(rank - 1);
    // Relies on tiers in ascending order, each holding the last rank that it covers. With tiers at
    // 1, 3 and 10, rank 2 gets the tier at 3, and rank 11 gets none.
    const auto tier =
        std::find_if(m_tiers.begin(), m_tiers.end(), [=](const EventReward &each) { return each.rank >= rank; });
    // Without the lower bound, rank 0 would match the first tier. Ranks 1 to 3 get the gold,
    // silver and bronze chest, and from rank 4 on the gift box.
    if (rank >= 1 && tier != m_tiers.end())
        reward = {Chests.value(rank - 1, GiftBox), tier->rewards};
    // A rank without a reward gets this icon too, so only an empty bundle tells that there is
    // nothing to win.
    if (reward.iconName == u"BOX" || reward.iconName.isEmpty())
        reward.iconName = GiftBox;
    return reward;
}

bool isBoardOpen(GameMode mode)
{
    const LeaderboardManager &manager = *LeaderboardManager::Instance();
    if (LeaderboardManager::IsEventsAvailable())
        return manager.events().IsLeaderboardEventAvailable(boardKind(mode).eventType);
    const bool isModeOn = mode != GameMode::WordRun || GameManager::Instance()->isModeRegistered("WordRun");
    // The order matters: top is tested before it is read, so a board that hasn't been loaded
    // counts as closed.
    return boardKind(mode).isStanding() && isModeOn && manager.standing(mode).top &&
           manager.standing(mode).top->isAvailable;
}

// Tells only whether the top entries are there. The board may still be closed, which isBoardOpen()
// decides.
bool isBoardLoaded(GameMode mode)
{
    return shownBoard(mode).top.has_value();
}

QList<const BoardKind *> shownBoards()
{
    QList<const BoardKind *> kinds;
    for (const BoardKind &kind : boardKinds()) {
        if (LeaderboardManager::IsEventsAvailable() || isBoardOpen(kind.mode))
            kinds.append(&kind);
    }
    // Tabs of event boards follow the LeaderboardEventType enum, so reordering it moves them. Word
    // run comes before endless there, but after it in boardKinds(), whose order holds without
    // events.
    if (LeaderboardManager::IsEventsAvailable())
        std::sort(kinds.begin(), kinds.end(),
                  [](const BoardKind *a, const BoardKind *b) { return a->eventType < b->eventType; });
    return kinds;
}

std::optional<GameMode> firstOpenBoard()
{
    for (const BoardKind &kind : boardKinds()) {
        // isStanding() is needed here as well, because isBoardOpen() doesn't test it while events
        // are available and could accept an event game.
        if (kind.isStanding() && isBoardOpen(kind.mode))
            return kind.mode;
    }
    return {};
}

QVariantList boardRows(GameMode mode)
{
    const LeaderboardManager::Board &board = shownBoard(mode);
    const RankRewards rewards = rewardsOf(mode);
    // A board that hasn't been loaded counts as empty, so the list keeps its full length.
    const qsizetype known = board.top ? board.top->entries.size() : 0;
    QVariantList rows;
    for (int i = 0; i < LeaderboardSettings::LeaderboardBucketSize(); ++i) {
        // Points into the board's own list, which must not change while the rows are built. With a
        // bucket size of 50 and 12 entries, rows 13 to 50 get null.
        const LeaderboardEntry *entry = i < known ? &board.top->entries[i] : nullptr;
        const bool own = entry && board.playerEntry && board.playerEntry->playerId == entry->playerId;
        rows.append(row(entry, i + 1, rewards, own ? ownLook() : entry ? lookOf(board, *entry) : Look(), own));
    }
    return rows;
}

QVariantMap ownRow(GameMode mode)
{
    const auto &entry = shownBoard(mode).playerEntry;
    // Uses playerEntry rather than the top entries, so it also works for a player below the listed
    // places. The -1 is never shown, because the entry exists.
    return entry ? row(&*entry, -1, rewardsOf(mode), ownLook(), true) : QVariantMap();
}

Reward rewardOf(GameMode mode, int rank)
{
    return rewardsOf(mode).at(rank);
}

bool canGoTo(GameMode mode)
{
    // A lock check that isn't set counts as locked. Calling an empty std::function would throw.
    const auto isOpen = [](const std::function<bool()> &isLocked) { return isLocked && !isLocked(); };
    if (mode == GameMode::Trellune)
        return RemoteConfigManager::TrelluneEnabled() && isOpen(EventGameLocks::IsTrelluneLocked);
    if (mode == GameMode::Seltrane)
        return RemoteConfigManager::SeltraneIsEnabled() && isOpen(EventGameLocks::IsSeltraneLocked);
    return true;
}

} // namespace Pelmora::Leaderboard
