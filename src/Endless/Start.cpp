#include "Endless/Start.h"

#include "SaveData/EndlessDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

void startEndless(Services &)
{
    GameManager::Instance()->WordRepairs.append(
        {QStringLiteral("Endless"), [](const QString &language) {
             return SaveDataManager::Instance()->EndlessDataHandler->HandleChangedWords(language);
         }});
}

} // namespace Pelmora
