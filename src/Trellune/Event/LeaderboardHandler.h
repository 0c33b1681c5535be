#pragma once

#include "Leaderboard/LeaderboardController.h"

namespace Pelmora::Trellune {

// The crossword's board, one for all languages and events. The landing page shows what is held here.
class LeaderboardHandler : public QObject, public Leaderboard::ILeaderboardHandler
{
    Q_OBJECT

public:
    static QString LeaderboardId() { return QStringLiteral("Trellune"); }

    std::optional<Leaderboard::LeaderboardEntry> LiveEntry; // the player's; none without a score
    Leaderboard::EntriesRequestResult LiveEntriesResult;

    void LoadLive(); // at most every 15 minutes
    void SubmitScore(int score);
    void LoadArchived(const DateTime &lastParticipationTime);
    void OnNameChanged(const QString &playerName); // the player took another name

    void LiveLoadCompleted(const std::optional<Leaderboard::LeaderboardEntry> &playerEntry,
                           const Leaderboard::EntriesRequestResult &topPlayers) override;
    void ArchivedParticipationFound(const Leaderboard::LeaderboardVersionEntry &playerEntry) override;

signals:
    void changed();
    void resultFound(const Pelmora::Leaderboard::LeaderboardVersionEntry &playerEntry); // of a board that has ended

private:
    Leaderboard::LeaderboardController m_controller{this};
    DateTime m_lastRefresh; // on the device's clock
};

} // namespace Pelmora::Trellune
