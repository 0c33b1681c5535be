#include "Missions/Start.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Core/GameEvents/GameResults.h"
#include "Core/Hints/HintsSources.h"
#include "Economy/EconomySources.h"
#include "Missions/DailyMissionsManager.h"
#include "PlayerStats/PlayerStatsManager.h"

namespace Pelmora {

// Everything that players do is reported here.
void startMissions(Services &services)
{
    auto &missions = services.make<DailyMissionsManager>();
    GameResults::instance().listen(ResultListener::Missions, &missions, [&](const GameResult &result) {
        for (const AchievementType mission : result.missions)
            missions.OnDailyMissionCompleted(mission, 1);
    });
    economySources().reportMissionProgress = [&](AchievementType type, int amount) {
        missions.OnDailyMissionCompleted(type, amount);
    };
    HintsSources::instance().HintUsed = [&](HintType hint) {
        if (hint == HintType::RevealRandomLetter)
            missions.OnDailyMissionCompleted(AchievementType::UseXHintBoosters, 1);
        else if (hint == HintType::RevealKeyboardIncorrectLetters)
            missions.OnDailyMissionCompleted(AchievementType::UseXBombBoosters, 1);
    };
    QObject::connect(PlayerStatsManager::Instance(), &PlayerStatsManager::OnMissionProgress, &missions,
                     &DailyMissionsManager::OnDailyMissionCompleted);
    QObject::connect(GameEventsManager::Instance(), &GameEventsManager::OnPlayerAtLeisure, &missions,
                     &DailyMissionsManager::StartDailyMissionsTutorial);
    services.atEnd([] {
        economySources().reportMissionProgress = [](AchievementType, int) {};
        HintsSources::instance().HintUsed = [](HintType) {};
    });
}

} // namespace Pelmora
