#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/OrderedMap.h"
#include "Engine/Record.h"
#include "Engine/Service.h"
#include "Engine/Task.h"

#include <QList>
#include <QObject>

#include <functional>
#include <optional>

namespace Pelmora::Leaderboard {

// Every score waits here, in a file of its own, until its board has counted it. A score from before the board's last
// update has been counted already, even when the answer was lost on the way: so none counts twice.
class LeaderboardDataHandler : public QObject, public Service<LeaderboardDataHandler>
{
    Q_OBJECT

public:
    using EndTime = std::function<std::optional<DateTime>(const QString &leaderboardId)>; // of the running board
    explicit LeaderboardDataHandler(EndTime endTime);

    void AddScore(const QString &leaderboardId, int score);
    void SyncScores(const QString &leaderboardId); // not while another board is at it: its scores then wait
    Task<> SyncScoresAsync(QString leaderboardId); // when no other is at it; ends when it is done

    qsizetype waiting(const QString &leaderboardId) const
    {
        return m_localData.value(leaderboardId).localScores.size();
    }

signals:
    void synched(); // a board has counted something new

private:
    struct QueuedScore
    {
        int score = 0;
        DateTime timeStamp; // UTC
        FIELDS(score, timeStamp)
    };
    struct BoardRecord
    {
        QList<QueuedScore> localScores; // in the order of the games
        DateTime lastTimeSynched;
        FIELDS(localScores, lastTimeSynched)
    };
    struct Outcome
    {
        bool isSettled = false; // nothing of these scores is owed any more
        std::optional<DateTime> updatedTime;
    };

    static QString filePath();
    void load();
    void save();
    DateTime stampFor(const QString &leaderboardId) const;
    Task<> synchronise(QString leaderboardId);
    void keepFromFuture(const QString &leaderboardId, qsizetype count, const DateTime &now);
    Task<Outcome> send(QString leaderboardId, QList<QueuedScore> scores);

    EndTime m_endTime;
    OrderedMap<QString, BoardRecord> m_localData;
    bool m_isSynching = false;
};

} // namespace Pelmora::Leaderboard
