#pragma once

#include "Engine/Task.h"
#include "Leaderboard/LeaderboardUtilities.h"

#include <QObject>

namespace Pelmora::Leaderboard {

// Receives the data of an event game's board.
class ILeaderboardHandler
{
public:
    virtual ~ILeaderboardHandler() = default;
    // `playerEntry` is empty if the player has no score. Without `topPlayers`, the board couldn't be loaded.
    virtual void LiveLoadCompleted(const std::optional<LeaderboardEntry> &playerEntry,
                                   const EntriesRequestResult &topPlayers) = 0;
    virtual void ArchivedParticipationFound(const LeaderboardVersionEntry &playerEntry) = 0;
};

// The board of one event game, which has no standing board. Each call runs in the background and reports to the
// handler, which must outlive this object.
class LeaderboardController : public QObject
{
    Q_OBJECT

public:
    explicit LeaderboardController(ILeaderboardHandler *handler) : m_handler(handler) {}

    void LoadLiveLeaderboard(const QString &leaderboardId);
    void SubmitScore(const QString &leaderboardId, int score, bool loadLiveLeaderboard); // as soon as it is online
    // Finds the player's result on the first board that ended after this date and has an entry of theirs. The board
    // before it may have none, because a score was sent too late after the phone was offline.
    void LoadArchivedLeaderboards(const QString &leaderboardId, const DateTime &participationDate);

private:
    Task<> loadLive(QString leaderboardId);
    Task<> loadAfterSubmission(QString leaderboardId);
    Task<> loadArchived(QString leaderboardId, DateTime participationDate);

    ILeaderboardHandler *m_handler;
    TaskHandle m_submission; // the latest one, which loads the board when all scores have been sent
};

} // namespace Pelmora::Leaderboard
