#pragma once

#include "Engine/DateTime.h"
#include "Platform/Answer.h"

#include <QList>

namespace Pelmora::Platform {

// How one player stands on a board.
struct LeaderboardEntry
{
    QString playerId;
    QString playerName;
    int rank = 0; // 0 is first
    double score = 0;
    DateTime updatedTime; // UTC; of the last score that counted
};

// A board starts anew from time to time. What it was before stays as a version.
struct LeaderboardVersion
{
    QString id;
    DateTime start; // UTC, as the next one
    DateTime end;
};
struct LeaderboardVersions
{
    QList<LeaderboardVersion> results; // finished ones, newest first
    DateTime nextReset;
};

struct LeaderboardVersionEntry : LeaderboardEntry
{
    LeaderboardVersion version;
};

// The players' scores, for signed-in players. Failure codes tell two situations apart from all others.
class Leaderboards
{
public:
    enum FailureCode { NoSuchBoard = 27001, NoEntry = 27009 };

    virtual ~Leaderboards() = default;

    virtual Task<Answer<LeaderboardEntry>> addScore(QString board, double score) = 0; // to the player's own
    virtual Task<Answer<LeaderboardEntry>> playerEntry(QString board) = 0;
    virtual Task<Answer<QList<LeaderboardEntry>>> topEntries(QString board, int limit) = 0;
    virtual Task<Answer<LeaderboardVersions>> versions(QString board) = 0;
    virtual Task<Answer<LeaderboardVersionEntry>> versionPlayerEntry(QString board, QString versionId) = 0;

    // What the cloud function "GetPlayerStatsData" tells of any player: {"Title": ..., "AvatarID": ...}
    virtual Task<Answer<QByteArray>> playerStatsData(QString playerId) = 0;
};

} // namespace Pelmora::Platform
