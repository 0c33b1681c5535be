#pragma once

#include "Leaderboard/LeaderboardManager.h"

#include <QVariantList>

// The lines of a board, as PlayerEntryRow shows them.
namespace Pelmora::Leaderboard {

// What each rank wins, whichever family the board is of.
class RankRewards
{
public:
    RankRewards() = default;
    explicit RankRewards(QList<Reward> standing) : m_standing(std::move(standing)) {}
    explicit RankRewards(QList<EventReward> tiers) : m_tiers(std::move(tiers)) {}

    Reward at(int rank) const; // 1 is first; an empty one when there is none

private:
    QList<Reward> m_standing;
    QList<EventReward> m_tiers;
};

bool isBoardOpen(GameMode mode); // there is one to show
bool isBoardLoaded(GameMode mode);
QList<const BoardKind *> shownBoards();   // as their tabs stand; those of events are there when none runs, too
std::optional<GameMode> firstOpenBoard(); // of the classic modes: without one there is nothing to show
QVariantList boardRows(GameMode mode);
QVariantMap ownRow(GameMode mode); // empty while the player has no score there
Reward rewardOf(GameMode mode, int rank);

} // namespace Pelmora::Leaderboard
