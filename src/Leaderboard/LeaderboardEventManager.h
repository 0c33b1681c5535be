#pragma once

#include "Leaderboard/Boards.h"
#include "Leaderboard/DailyPuzzle/DailyPuzzleScore.h"
#include "SaveData/Records/LeaderboardEventConfig.h"

#include <QObject>

#include <optional>

namespace Pelmora::Leaderboard {

enum class LeaderboardEventConfigType { NotActive, Running, OnPreview, ComingSoon };

LeaderboardEventConfigType GetEventConfigType(const LeaderboardEventConfig &config); // at the current time

// The schedule of the events: future, running and ended ones. It is read again with the remote settings, and updated
// every second.
class LeaderboardEventManager : public QObject
{
    Q_OBJECT

public:
    using Configs = QList<LeaderboardEventConfig>;

    LeaderboardEventManager();

    void FetchConfigs(); // an invalid list leaves the schedule unchanged

    const Configs &FutureEventConfigs() const { return m_future; }
    const Configs &IncomingEventConfigs() const { return m_incoming; } // shown as a preview
    const Configs &CurrentRunningEventConfigs() const { return m_running; }
    const Configs &ArchivedEventConfigs() const { return m_archived; }
    const QList<DailyPuzzleEvent::DailyPuzzleLeaderboardEventConfig> &DailyPuzzles() const { return m_dailyPuzzles; }

    // Always false while the boards are locked or the events are switched off.
    bool IsLeaderboardEventAvailable(LeaderboardEventType type) const;
    bool IsAnyEventAvailable() const { return !m_running.isEmpty(); }
    std::optional<LeaderboardEventConfig> GetAvailableEvent(LeaderboardEventType type) const;
    int GetRunningEventID(LeaderboardEventType type) const;                // 0 if none is running
    int GetEventID(LeaderboardEventType type, const DateTime &time) const; // the one running at that time; 0 if none
    Configs GetArchivedEvents() const; // ended, with results that the player hasn't seen
    static bool WasAnnounced(const LeaderboardEventConfig &config);
    std::optional<LeaderboardEventConfig> GetEventToAnnounce() const;
    static void SetAnnounced(const LeaderboardEventConfig &config); // so that it is announced only once
    // Call it when the player scores, so that the result is shown even if the event is never announced.
    void SetPlayed(LeaderboardEventType type, int eventID) const;
    static std::optional<EventReward> GetPlayerRewards(int playerRank, const LeaderboardEventConfig &config);

signals:
    void OnLeaderboardEventsUpdated(); // an event has become visible, begun or ended

private:
    void CheckCurrentRunningEvents();
    void sortByTime();

    Configs m_all;
    Configs m_future;
    Configs m_incoming;
    Configs m_running;
    Configs m_archived;
    QList<DailyPuzzleEvent::DailyPuzzleLeaderboardEventConfig> m_dailyPuzzles; // including their points
};

} // namespace Pelmora::Leaderboard
