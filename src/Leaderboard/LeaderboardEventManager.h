#pragma once

#include "Leaderboard/Boards.h"
#include "Leaderboard/DailyPuzzle/DailyPuzzleScore.h"
#include "SaveData/Records/LeaderboardEventConfig.h"

#include <QObject>

#include <optional>

namespace Pelmora::Leaderboard {

enum class LeaderboardEventConfigType { NotActive, Running, OnPreview, ComingSoon };

LeaderboardEventConfigType GetEventConfigType(const LeaderboardEventConfig &config); // now

// The schedule of the events: which come, run and have ended. It is read whenever the remote settings are, and goes by
// the clock each second.
class LeaderboardEventManager : public QObject
{
    Q_OBJECT

public:
    using Configs = QList<LeaderboardEventConfig>;

    LeaderboardEventManager();

    void FetchConfigs(); // a list that cannot be read leaves the schedule as it is

    const Configs &FutureEventConfigs() const { return m_future; }
    const Configs &IncomingEventConfigs() const { return m_incoming; } // in preview
    const Configs &CurrentRunningEventConfigs() const { return m_running; }
    const Configs &ArchivedEventConfigs() const { return m_archived; }
    const QList<DailyPuzzleEvent::DailyPuzzleLeaderboardEventConfig> &DailyPuzzles() const { return m_dailyPuzzles; }

    bool IsLeaderboardEventAvailable(LeaderboardEventType type) const; // never while the boards are locked
    bool IsAnyEventAvailable() const { return !m_running.isEmpty(); }
    std::optional<LeaderboardEventConfig> GetAvailableEvent(LeaderboardEventType type) const;
    int GetRunningEventID(LeaderboardEventType type) const;                // 0 when none runs
    int GetEventID(LeaderboardEventType type, const DateTime &time) const; // of the one that runs then; 0: none
    Configs GetArchivedEvents() const;                                     // ended, and their results not seen
    std::optional<LeaderboardEventConfig> GetArchivedEvent() const;        // the first of them
    static bool WasAnnounced(const LeaderboardEventConfig &config);
    std::optional<LeaderboardEventConfig> GetEventToAnnounce() const;
    static void SetAnnounced(const LeaderboardEventConfig &config); // each is told once
    static std::optional<EventReward> GetPlayerRewards(int playerRank, const LeaderboardEventConfig &config);

signals:
    void OnLeaderboardEventsUpdated(); // something can be seen to come, began or ended

private:
    void CheckCurrentRunningEvents();
    void sortByTime();

    Configs m_all;
    Configs m_future;
    Configs m_incoming;
    Configs m_running;
    Configs m_archived;
    QList<DailyPuzzleEvent::DailyPuzzleLeaderboardEventConfig> m_dailyPuzzles; // with their points
};

} // namespace Pelmora::Leaderboard
