#include "Engine/Saves.h"
#include "Engine/Services.h"
#include "SaveData/Cloud/DoneByItself.h"
#include "SaveData/FtueTutorialDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Tutorial/FTUETutorialController.h"
#include "Tutorial/TutorialMode.h"
#include "Tutorial/TutorialSettings.h"

namespace Pelmora {

void skipTutorial(const QString &language)
{
    FtueTutorialDataHandler &lessons = saved<FtueTutorialDataHandler>();
    if (lessons.GetPlayerReachedEndOfContent(language))
        return;
    const DoneByItself dueAnyway;
    if (lessons.HasBegun(language)) {
        const auto setup =
            readOnboardingSetup(TutorialSettings::FTUETutorialConfigs(), RemoteConfigManager::OnBoardingSetupID());
        for (int level = lessons.GetCurrentLevel(language) + 1; level <= setup.Levels.size(); ++level) {
            if (const auto reward = setup.GetRewardForLevel(level))
                TutorialGift.Owe(PelGachaBox(reward->rewards).OpenBox());
        }
    }
    lessons.SetPlayerReachedEndOfContent(language, true);
}

// The tutorial has no button: the menu opens it for new players. Its ads follow the rules of the endless mode.
void startTutorial(Services &)
{
    GameManager::Instance()->registerMode({.name = QStringLiteral("FTUETutorial"),
                                           .screen = QStringLiteral("Tutorial/FTUETutorialScene"),
                                           .adKey = QStringLiteral("endless"),
                                           .hintCategory = int(Category::FTUETutorial),
                                           .start = openClassicScene<FTUETutorialController>});
}

} // namespace Pelmora
