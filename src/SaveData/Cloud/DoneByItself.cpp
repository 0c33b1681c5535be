#include "SaveData/Cloud/DoneByItself.h"

#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/SaveDataManager.h"

namespace Pelmora {

static QString progressMark()
{
    const SaveDataManager *saves = SaveDataManager::Instance(); // null on a screen that was opened without the game
    return saves ? saves->GetProgressMark() : QString();
}

DoneByItself::DoneByItself() : m_before(progressMark()) {}

DoneByItself::~DoneByItself()
{
    if (const QString now = progressMark(); now != m_before)
        SaveDataManager::Instance()->CloudSaveController->NoteDoneByItself(m_before, now);
}

} // namespace Pelmora
