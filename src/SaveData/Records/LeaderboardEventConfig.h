#pragma once

#include "Core/PelResource.h"

#include <QList>

namespace Pelmora::Leaderboard {

// What all ranks down to this one win in an event.
struct EventReward
{
    int rank = 0;
    QList<PelResource> rewards;
    FIELDS(rank, rewards)
};

// One scheduled event. Times are Unix seconds.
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
