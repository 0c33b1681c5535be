#include "Endless/Start.h"

#include "Endless/EndlessMode.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

void startEndless(Services &)
{
    GameManager &game = *GameManager::Instance();
    game.registerMode(endlessMode());
    game.WordRepairs.append({QStringLiteral("Endless"), [](const QString &language) {
                                 return SaveDataManager::Instance()->EndlessDataHandler->HandleChangedWords(language);
                             }});
}

} // namespace Pelmora
