/*
 * Connects a Kit button's clicks to GameManager while the view is enabled: a click either enters
 * the side mode described by the button's properties or leaves the current one.
 */
#include "Shell/SideMode/GameModeButtons.h"

#include "Core/Widgets/Clicks.h"
#include "Shell/GameManager.h"

namespace Pelmora {

void GameModeButton::enabled()
{
    if (m_button)
        AddClickListener(m_button, this, [this] { Clicked(); });
}

void GameModeButton::disabled()
{
    if (m_button)
        RemoveClickListeners(m_button, this);
}

void GameModeLoadButton::Clicked()
{
    if (GameManager *game = GameManager::Instance())
        game->EnterGameMode({m_gameScene, m_transitionColor, m_title});
}

void GameModeExitButton::Clicked()
{
    if (GameManager *game = GameManager::Instance())
        game->ExitGameMode();
}

} // namespace Pelmora
