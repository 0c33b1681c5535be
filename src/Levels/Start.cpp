#include "Levels/Start.h"

#include "Engine/Texts.h"
#include "Levels/Lives/NormalModeEnergyManager.h"
#include "Levels/NormalMode.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/ModeNotes.h"

namespace Pelmora {

void startLevels(Services &services)
{
    services.make<NormalModeEnergyManager>();
    GameManager::Instance()->registerMode(normalMode());
    ModeNotes::instance().of[normalMode().name] = [] {
        const QString language = GameManager::Instance()->SelectedLanguageName();
        const int level = SaveDataManager::Instance()->NormalModeDataHandler->GetCurrentAbsoluteLevel(language);
        return fill(text(QStringLiteral("endless_level")), "level", level);
    };
}

} // namespace Pelmora
