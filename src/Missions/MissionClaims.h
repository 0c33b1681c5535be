#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

// What the player does with the missions of the week. A mission is named by its place in the saved list, which stays
// while the week lasts: two of one kind may stand in it.
namespace Pelmora::MissionClaims {

void complete(int place); // in exchange for an ad
// False when there is nothing to claim or the wallet refused: it can then be claimed again.
bool claim(int place);
bool hasClaimable();

// All missions of a week open its chest.
struct Week
{
    int claimed = 0;
    int total = 0;
    bool isChestClaimed = false;
    bool isComplete() const { return total > 0 && claimed == total; }
    bool isChestOpen() const { return isComplete() && !isChestClaimed; }

    double progress() const; // of the bar to the chest
    int daysDone() const;    // marks on the bar: the first comes with the first mission, then one for every two
    static constexpr int Days = 5;
};
Week week();
bool claimChest();

// A week goes from Monday to Monday by the day on which its missions were drawn: a journey may bring that day back, or
// the one before. The server tells the day, and the phone its zone.
bool isDayKnown();      // until then the phone's clock may be in any week
DateTime calendarNow(); // as it is saved: the same day and hour in every zone
void correctDay();      // of missions that were drawn while the phone's clock was ahead: they are of this week
bool isWeekOver();
TimeSpan timeLeft();

// Before the missions of another week take their place: what was earned and not collected is owed.
void settleWeek();

} // namespace Pelmora::MissionClaims
