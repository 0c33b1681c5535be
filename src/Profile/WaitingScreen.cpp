#include "Profile/WaitingScreen.h"

#include "Shell/GameManager.h"

namespace Pelmora {

void showWaitingScreen(bool on)
{
    const GameManager *game = GameManager::Instance();
    LoadingScreen *screen = game ? game->loadingScreen.data() : nullptr;
    if (!screen)
        return;
    screen->ShowLoadingPanel(on); // switched off, it takes on its usual look
    if (on) {
        screen->HideLoadingBar();
        screen->ShowLoadingOverlay();
    }
}

} // namespace Pelmora
