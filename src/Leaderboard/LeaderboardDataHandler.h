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

// Keeps scores, in a file of their own, until their board has counted them for the account that earned them. If an
// answer was lost, the board's score is compared before sending again. So no score counts twice, and none is lost when
// another phone of the player sends scores meanwhile. Scores that their board refuses are dropped.
class LeaderboardDataHandler : public QObject, public Service<LeaderboardDataHandler>
{
    Q_OBJECT

public:
    LeaderboardDataHandler() { load(); }

    void AddScore(const QString &leaderboardId, int score); // also sends it if the phone is online
    Task<> SendWaiting();                      // to all boards; ends when each has been tried, or after half a minute
    void Forget(const QString &leaderboardId); // drops its scores, because its result is known

    // For scores of the account that owns the progress on this device
    bool isWaiting(const QString &leaderboardId) const;
    bool awaitsConnection(const QString &leaderboardId) const; // and may still count: the board hasn't refused them

signals:
    void synched(); // boards have counted new scores

private:
    struct QueuedScore
    {
        static constexpr double NotSent = -1;

        int score = 0;
        DateTime timeStamp;      // UTC
        QString account;         // empty: whichever account owns the progress when it is sent
        double before = NotSent; // the player's score on the board before this was sent
        DateTime refused;        // when first refused; the minimum date: never
        FIELDS(score, timeStamp, account, before, refused)

        bool isOf(const QString &player) const { return account.isEmpty() || account == player; }
        bool isSent() const { return before != NotSent; }
    };
    struct BoardRecord
    {
        QList<QueuedScore> localScores; // in the order in which they were earned
        DateTime lastTimeSynched;
        FIELDS(localScores, lastTimeSynched)
    };

    static QString filePath();
    void load();
    void save();
    void start();
    QString nextBoard() const; // empty if there is none
    Task<> sendAll();
    Task<> sendTo(QString leaderboardId);
    Task<bool> send(QString leaderboardId); // false if scores are still waiting
    void sendLater();                       // after answers were lost
    Task<> sendAfterPause();
    void noteRefusal(const QString &leaderboardId, const QString &account, const Platform::Failure &failure);
    void settleSent(const QString &leaderboardId, const QString &account, double scoreThere);
    void removeSent(const QString &leaderboardId, const QString &account);

    OrderedMap<QString, BoardRecord> m_localData;
    QSet<QString> m_tried;    // boards that have been tried in this round
    QSet<QString> m_refusing; // boards that refused the last request
    // By board; requests without an answer keep running, but nothing waits for them.
    QHash<QString, TaskHandle> m_requests;
    TaskHandle m_sending;
    TaskHandle m_sendingLater;
    bool m_isAnyCounted = false;
};

} // namespace Pelmora::Leaderboard
