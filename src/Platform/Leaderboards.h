#pragma once

#include "Engine/DateTime.h"
#include "Platform/Answer.h"

#include <QList>

namespace Pelmora::Platform {

// A player's place on a leaderboard.
struct LeaderboardEntry
{
    QString playerId;
    QString playerName;
    int rank = 0; // 0 is first
    double score = 0;
    DateTime updatedTime; // of the last score that counted, in UTC
};

// Leaderboards are reset regularly. The old standings are kept as a version.
struct LeaderboardVersion
{
    QString id;
    DateTime start; // UTC, like `end`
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

// The scores of all players. Requires a signed-in player. The two failure codes need special handling.
class Leaderboards
{
public:
    enum FailureCode { NoSuchBoard = 27001, NoEntry = 27009 };

    virtual ~Leaderboards() = default;

    virtual Task<Answer<LeaderboardEntry>> addScore(QString board, double score) = 0; // adds to the player's own score
    virtual Task<Answer<LeaderboardEntry>> playerEntry(QString board) = 0;
    virtual Task<Answer<QList<LeaderboardEntry>>> topEntries(QString board, int limit) = 0;
    virtual Task<Answer<LeaderboardVersions>> versions(QString board) = 0;
    virtual Task<Answer<LeaderboardVersionEntry>> versionPlayerEntry(QString board, QString versionId) = 0;

    // Calls the cloud function "GetPlayerStatsData" for any player. Returns {"Title": ..., "AvatarID": ...}
    virtual Task<Answer<QByteArray>> playerStatsData(QString playerId) = 0;
};

} // namespace Pelmora::Platform
