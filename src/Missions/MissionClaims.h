#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

// Skipping and claiming the missions of the week. Missions are identified by their index in the saved list, which
// doesn't change during the week, because two may have the same type.
namespace Pelmora::MissionClaims {

void complete(int place); // as the reward for watching an ad
// Returns false if there is nothing to claim, or if the wallet refused the reward: it can then be claimed again.
bool claim(int place);
bool hasClaimable();

// The progress towards the week's chest, which needs all missions.
struct Week
{
    int claimed = 0;
    int total = 0;
    bool isChestClaimed = false;
    bool isComplete() const { return total > 0 && claimed == total; }
    bool isChestOpen() const { return isComplete() && !isChestClaimed; }

    double progress() const; // of the bar that leads to the chest, from 0 to 1
    int daysDone() const;    // marks reached on the bar: the first after one mission, then one for every two
    static constexpr int Days = 5;
};
Week week();
bool claimChest();

// A week lasts from Monday to Monday, counted from the day on which its missions were created. Travelling west can set
// the calendar back to that day or the one before. The day is based on the server's time and the phone's time zone.
bool isDayKnown();      // before that, the phone's clock may show any week
DateTime calendarNow(); // saved without a time zone, so that day and hour stay the same everywhere
void correctDay();      // moves missions that were created while the phone's clock was ahead to this week
bool isWeekOver();
TimeSpan timeLeft();

} // namespace Pelmora::MissionClaims
