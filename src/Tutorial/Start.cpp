#include "Engine/Services.h"
#include "SaveData/Cloud/DoneByItself.h"
#include "SaveData/FtueTutorialDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Tutorial/FTUETutorialController.h"
#include "Tutorial/TutorialMode.h"

namespace Pelmora {

void skipTutorial(const QString &language)
{
    FtueTutorialDataHandler &lessons = saved<FtueTutorialDataHandler>();
    if (lessons.GetPlayerReachedEndOfContent(language))
        return;
    const DoneByItself dueAnyway;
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
