#include "Boot/SaveWatch.h"

#include "Engine/FrameLoop.h"
#include "Engine/Saves.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/MainDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/NoticePopup.h"

namespace Pelmora {

namespace {

// Marks what was uploaded while the disk was full as known to this phone. Otherwise the next start would download it
// and lose what was played since.
bool saveAll()
{
    if (!retrySaves())
        return false;
    const SaveDataManager &saves = *SaveDataManager::Instance();
    const CloudSync agreed = saves.CloudSaveController->GetAgreed(), saved = saves.MainDataHandler->GetCloudSync();
    if (agreed.version != saved.version || agreed.begun != saved.begun)
        saves.CloudSaveController->Agree(agreed);
    return true;
}

} // namespace

SaveWatch::SaveWatch()
{
    onFailedSave([this] {
        if (!m_trying.isRunning())
            m_trying = startTask(this, keepTrying());
    });
    connect(&FrameLoop::instance(), &FrameLoop::paused, this, saveAll);
}

SaveWatch::~SaveWatch()
{
    onFailedSave({});
}

Task<> SaveWatch::keepTrying()
{
    constexpr double SecondsBetweenTries = 5;
    for (;;) {
        co_await realSeconds(SecondsBetweenTries);
        if (saveAll())
            co_return;
        const LoadingScreen *screen = GameManager::Instance()->loadingScreen;
        const bool isLoading = screen && screen->isActive();
        if (!m_isTold && !isLoading) {
            m_isTold = true;
            showNotice({"UI/warning", "not_saved_title", "not_saved_message"});
        }
    }
}

} // namespace Pelmora
