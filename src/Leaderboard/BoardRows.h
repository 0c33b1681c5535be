#pragma once

#include "Leaderboard/LeaderboardManager.h"

#include <QVariantList>

// The rows of a board, as BoardRow shows them.
namespace Pelmora::Leaderboard {

// The reward for each rank, on standing boards and event boards.
class RankRewards
{
public:
    RankRewards() = default;
    explicit RankRewards(QList<Reward> standing) : m_standing(std::move(standing)) {}
    explicit RankRewards(QList<EventReward> tiers) : m_tiers(std::move(tiers)) {}

    Reward at(int rank) const; // ranks count from 1; empty if there is no reward

private:
    QList<Reward> m_standing;
    QList<EventReward> m_tiers;
};

bool isBoardOpen(GameMode mode); // whether there is a board to show
bool isBoardLoaded(GameMode mode);
QList<const BoardKind *> shownBoards();   // in the order of their tabs; includes event boards without a running event
std::optional<GameMode> firstOpenBoard(); // the first classic mode with a board, if any
QVariantList boardRows(GameMode mode);
QVariantMap ownRow(GameMode mode); // empty if the player has no score there
Reward rewardOf(GameMode mode, int rank);
QString ownName(const LeaderboardEntry &entry); // the saved one, because boards get a new name only with a score
bool canGoTo(GameMode mode);                    // event games may be locked or switched off

} // namespace Pelmora::Leaderboard
