#pragma once

#include "Leaderboard/LeaderboardController.h"

namespace Pelmora::Trellune {

// The crossword's leaderboard, shared by all languages and events. The landing page shows the entries stored here.
class LeaderboardHandler : public QObject, public Leaderboard::ILeaderboardHandler
{
    Q_OBJECT

public:
    static QString LeaderboardId() { return QStringLiteral("Trellune"); }

    std::optional<Leaderboard::LeaderboardEntry> LiveEntry; // the player's; empty without a score
    Leaderboard::EntriesRequestResult LiveEntriesResult;

    void LoadLive(); // at most every 15 minutes, unless the last load failed
    void Clear();    // the next visit loads it again
    void SubmitScore(int score);
    void LoadArchived(const DateTime &lastParticipationTime);
    void OnNameChanged(const QString &playerName); // when the player changes their name

    void LiveLoadCompleted(const std::optional<Leaderboard::LeaderboardEntry> &playerEntry,
                           const Leaderboard::EntriesRequestResult &topPlayers) override;
    void ArchivedParticipationFound(const Leaderboard::LeaderboardVersionEntry &playerEntry) override;

signals:
    void changed();
    void resultFound(const Pelmora::Leaderboard::LeaderboardVersionEntry &playerEntry); // of an ended leaderboard

private:
    Leaderboard::LeaderboardController m_controller{this};
    DateTime m_lastRefresh; // by the device's clock
};

} // namespace Pelmora::Trellune
