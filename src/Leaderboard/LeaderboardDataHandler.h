#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/OrderedMap.h"
#include "Engine/Record.h"
#include "Engine/Service.h"
#include "Engine/Task.h"
#include "Platform/Answer.h"

#include <QHash>
#include <QList>
#include <QObject>
#include <QSet>

namespace Pelmora::Leaderboard {

// Every score waits here, in a file of its own, until its board has counted it for the account that earned it. What was
// sent without an answer is compared with the board before it is sent again: so none counts twice, and none is lost
// because another phone of the player was quicker. A score that its board refuses is dropped.
class LeaderboardDataHandler : public QObject, public Service<LeaderboardDataHandler>
{
    Q_OBJECT

public:
    LeaderboardDataHandler() { load(); }

    void AddScore(const QString &leaderboardId, int score); // and sends it, when there is a line
    Task<> SendWaiting();                      // to all boards; ends when each has had its try, or after half a minute
    void Forget(const QString &leaderboardId); // its result is known, and nothing counts there any more

    // Scores of the account that is signed in
    bool isWaiting(const QString &leaderboardId) const;
    bool awaitsConnection(const QString &leaderboardId) const; // they may still count: the board has not refused them

signals:
    void synched(); // boards have counted something new

private:
    struct QueuedScore
    {
        static constexpr double NotSent = -1;

        int score = 0;
        DateTime timeStamp;      // UTC
        QString account;         // empty: whose the progress here is when it can be sent
        double before = NotSent; // the player's score on the board when this was sent
        DateTime refused;        // for the first time; the minimum date: never
        FIELDS(score, timeStamp, account, before, refused)

        bool isOf(const QString &player) const { return account.isEmpty() || account == player; }
        bool isSent() const { return before != NotSent; }
    };
    struct BoardRecord
    {
        QList<QueuedScore> localScores; // in the order of the games
        DateTime lastTimeSynched;
        FIELDS(localScores, lastTimeSynched)
    };

    static QString filePath();
    void load();
    void save();
    void start();
    QString nextBoard() const; // empty: none
    Task<> sendAll();
    Task<> sendTo(QString leaderboardId);
    Task<bool> send(QString leaderboardId); // false: scores still wait
    void noteRefusal(const QString &leaderboardId, const QString &account, const Platform::Failure &failure);
    void settleSent(const QString &leaderboardId, const QString &account, double scoreThere);
    void removeSent(const QString &leaderboardId, const QString &account);

    OrderedMap<QString, BoardRecord> m_localData;
    QSet<QString> m_tried;                 // boards that have had their turn
    QSet<QString> m_refusing;              // boards whose last answer was a refusal
    QHash<QString, TaskHandle> m_requests; // by board; one that is never answered goes on, but nobody waits for it
    TaskHandle m_sending;
    bool m_isAnyCounted = false;
};

} // namespace Pelmora::Leaderboard
