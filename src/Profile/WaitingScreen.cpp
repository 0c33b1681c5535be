#include "Profile/WaitingScreen.h"

#include "Engine/LongestWait.h"
#include "Shell/GameManager.h"

namespace Pelmora {

static Task<> endWaitingScreen(LoadingScreen *screen)
{
    co_await secondsInFront(LongestCover);
    screen->ShowLoadingPanel(false);
}

void showWaitingScreen(bool on)
{
    const GameManager *game = GameManager::Instance();
    LoadingScreen *screen = game ? game->loadingScreen.data() : nullptr;
    if (!screen)
        return;
    static TaskHandle end; // the time limit of the previous call
    end.stop();
    screen->ShowLoadingPanel(on); // hiding it also resets its look
    if (on) {
        end = startTask(screen, endWaitingScreen(screen));
        screen->HideLoadingBar();
        screen->ShowLoadingOverlay();
    }
}

} // namespace Pelmora
