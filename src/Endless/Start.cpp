#include "Endless/Start.h"

#include "Endless/EndlessMode.h"
#include "Engine/Texts.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/ModeNotes.h"

namespace Pelmora {

void startEndless(Services &)
{
    GameManager &game = *GameManager::Instance();
    game.registerMode(endlessMode());
    ModeNotes::instance().of[endlessMode().name] = [] {
        const GameManager &game = *GameManager::Instance();
        const int level = SaveDataManager::Instance()->EndlessDataHandler->GetCurrentLevel(game.SelectedLanguageName());
        return fill(text(QStringLiteral("endless_level")), "level", level + 1);
    };
    game.WordRepairs.append({QStringLiteral("Endless"), [](const QString &language) {
                                 return SaveDataManager::Instance()->EndlessDataHandler->HandleChangedWords(language);
                             }});
}

} // namespace Pelmora
