#include "Boot/SaveWatch.h"

#include "Engine/FrameLoop.h"
#include "Engine/Saves.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/NoticePopup.h"

namespace Pelmora {

SaveWatch::SaveWatch()
{
    onFailedSave([this] {
        if (!m_trying.isRunning())
            m_trying = startTask(this, keepTrying());
    });
    connect(&FrameLoop::instance(), &FrameLoop::paused, this, retrySaves);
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
        if (retrySaves())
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
