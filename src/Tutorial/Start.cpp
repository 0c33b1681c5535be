#include "Tutorial/Start.h"

#include "Shell/GameManager.h"
#include "Tutorial/FTUETutorialController.h"
#include "Tutorial/TutorialMode.h"

namespace Pelmora {

// It has no button: the menu opens it for new players. Its ads, if any, follow the rules of the endless mode.
const ModeRecord &tutorialMode()
{
    static const ModeRecord record{.name = QStringLiteral("FTUETutorial"),
                                   .scene = QStringLiteral("FTUETutorial"),
                                   .screen = QStringLiteral("Tutorial/FTUETutorialScene"),
                                   .adKey = QStringLiteral("endless"),
                                   .hintCategory = int(Category::FTUETutorial),
                                   .start = openClassicScene<FTUETutorialController>};
    return record;
}

void startTutorial(Services &)
{
    GameManager *game = GameManager::Instance();
    game->registerMode(tutorialMode());
    TutorialGift.GiveInMenu(game);
}

} // namespace Pelmora
