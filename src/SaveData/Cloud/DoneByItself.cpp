/*
 * Compares the progress mark from construction with the one at destruction and reports a
 * difference to the cloud controller, whose answer, together with `Again`, decides whether a push
 * starts.
 */
#include "SaveData/Cloud/DoneByItself.h"

#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/SaveDataManager.h"

namespace Pelmora {

static QString progressMark()
{
    const SaveDataManager *saves = SaveDataManager::Instance(); // null on a screen that was opened without the game
    return saves ? saves->GetProgressMark() : QString();
}

DoneByItself::DoneByItself(Upload upload) : m_before(progressMark()), m_upload(upload) {}

DoneByItself::~DoneByItself()
{
    const QString now = progressMark();
    // Without a game both marks are empty, so this returns before the null instance is
    // dereferenced.
    if (now == m_before)
        return;
    SaveDataManager &saves = *SaveDataManager::Instance();
    const bool isRestInCloud = saves.CloudSaveController->NoteDoneByItself(m_before, now);
    if (isRestInCloud && m_upload == Upload::Again)
        saves.StartPush();
}

} // namespace Pelmora
