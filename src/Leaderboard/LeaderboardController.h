#pragma once

#include "Engine/Task.h"
#include "Leaderboard/LeaderboardUtilities.h"

#include <QObject>

namespace Pelmora::Leaderboard {

// What an event game is told of its own board.
class ILeaderboardHandler
{
public:
    virtual ~ILeaderboardHandler() = default;
    // The player's entry is none while they have no score, or when it could not be read.
    virtual void LiveLoadCompleted(const std::optional<LeaderboardEntry> &playerEntry,
                                   const EntriesRequestResult &topPlayers) = 0;
    virtual void ArchivedParticipationFound(const LeaderboardVersionEntry &playerEntry) = 0;
};

// The board of one event game, apart from the standing ones. Each call works in the background and answers the handler,
// which must outlive this.
class LeaderboardController : public QObject
{
    Q_OBJECT

public:
    explicit LeaderboardController(ILeaderboardHandler *handler) : m_handler(handler) {}

    void LoadLiveLeaderboard(const QString &leaderboardId);
    void SubmitScore(const QString &leaderboardId, int score, bool loadLiveLeaderboard); // as soon as there is a line
    // How the player did on the first board that ended after this date and has them: a score that waited for a line may
    // have come too late for the one before.
    void LoadArchivedLeaderboards(const QString &leaderboardId, const DateTime &participationDate);

private:
    Task<> loadLive(QString leaderboardId);
    Task<> loadAfterSubmission(QString leaderboardId);
    Task<> loadArchived(QString leaderboardId, DateTime participationDate);

    ILeaderboardHandler *m_handler;
};

} // namespace Pelmora::Leaderboard
