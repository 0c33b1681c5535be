#pragma once

#include "Core/PelResource.h"

#include <QList>

namespace Pelmora::Leaderboard {

// The event reward for this rank, and for all better ranks that have no entry of their own.
struct EventReward
{
    int rank = 0;
    QList<PelResource> rewards;
    FIELDS(rank, rewards)
};

// A scheduled event. Times are Unix seconds.
struct LeaderboardEventConfig
{
    int eventID = 0;
    QString eventName; // the mode: "DailyWord", "Wordrun", "Endless", "Trellune" or "Seltrane"
    qint64 previewTimestamp = 0;
    qint64 startTimestamp = 0;
    qint64 endTimestamp = 0;
    QList<EventReward> rewards; // best rank first
    FIELDS(eventID, eventName, previewTimestamp, startTimestamp, endTimestamp, rewards)
};

} // namespace Pelmora::Leaderboard
