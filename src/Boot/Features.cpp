#include "Boot/Features.h"

#include "Calendar/Start.h"
#include "Challenge/Start.h"
#include "Daily/Start.h"
#include "Endless/Start.h"
#include "Leaderboard/Start.h"
#include "Levels/Start.h"
#include "LiveEvents/Start.h"
#include "MainMenu/Start.h"
#include "Missions/Start.h"
#include "Offers/Start.h"
#include "PrizeWheel/Start.h"
#include "Profile/Start.h"
#include "SeasonPass/Start.h"
#include "Seltrane/Start.h"
#include "Store/Start.h"
#include "Tabs/Start.h"
#include "Trellune/Start.h"
#include "Themes/Start.h"
#include "Tutorial/Start.h"
#include "WordRun/Start.h"

namespace Pelmora {

// In the order in which they start. Games have their buttons in the menu in this order, too.
void startFeatures(Services &services)
{
    startTabs(services);
    startThemes(services);
    startLiveEvents(services);
    startMissions(services);
    startSeasonPass(services);
    startStore(services);
    startOffers(services);
    startPrizeWheel(services);
    startDaily(services);
    startCalendar(services);
    startEndless(services);
    startLevels(services);
    startWordRun(services);
    startChallenge(services);
    startSeltrane(services);
    startTutorial(services);
    startLeaderboard(services);
    startMainMenu(services);
    startProfile(services);
    startTrellune(services);
}

} // namespace Pelmora
