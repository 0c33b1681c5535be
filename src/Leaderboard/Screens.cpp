/*
 * Opens the leaderboard panel from the menu behind a coloured transition, closes it again, and
 * shows the popup for a locked leaderboard. In the animated paths the panel is created or
 * destroyed in the callback of the transition in, and the transition out is requested right after
 * that. The board can also be open as a page of the bottom panel, so the check for an open board
 * looks at both.
 */
#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Popups/SimplePopup.h"
#include "Core/Text/DebugUtils.h"
#include "Engine/SceneEnd.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Leaderboard/LeaderboardPanel.h"
#include "Leaderboard/LeaderboardSettings.h"
#include "Platform/Accounts.h"
#include "Platform/Services.h"
#include "Shell/GameManager.h"
#include "Tabs/BottomPanelController.h"
#include "Tabs/BottomPanelManager.h"

// Opens and closes the boards over the menu.
namespace Pelmora::Leaderboard {

// Opening and closing ask for the same id, so both work with one transition screen on the loading
// layer.
TransitionScreen *LeaderboardManager::transition()
{
    return m_elements.GetObjById<TransitionScreen>(QStringLiteral("Transition"),
                                                   QStringLiteral("Core/TransitionScreen"),
                                                   Stage::instance().layer(Stage::Layer::Loading));
}

bool LeaderboardManager::IsLeaderboardOpen() const
{
    const Panel *page = BottomPanelManager::Instance()->find(PanelType::leaderboard);
    return (m_panel && m_panel->isActive()) || (page && page->IsPanelOpen());
}

void LeaderboardManager::OpenLeaderboardPanel(GameMode targetMode)
{
    if (!Platform::services().accounts->isSignedIn()) {
        emit GameManager::Instance()->ShowNoConnectionPopup();
        return;
    }
    if (IsLeaderboardOpen())
        return DebugUtils::Log(QStringLiteral("[Leaderboard] Leaderboard panel is already opened."));
    const QColor colour = GameManager::Instance()->ColorPalette.correctColor;
    transition()->RequestTransitionIn(colour, [this, colour, targetMode] {
        if (const BottomPanelController *menu = BottomPanelController::Instance()) // the player may have left the menu
            m_panel = createView<LeaderboardPanel>(QStringLiteral("Leaderboard/LeaderboardPanel"), menu->covers(),
                                                   {{"overMenu", true}, {"mode", int(targetMode)}});
        transition()->RequestTransitionOut(colour, [this] {
            // Checked again, because no panel was created if the menu was gone by then.
            if (IsLeaderboardOpen())
                ShowFlow();
        });
    });
}

void LeaderboardManager::CloseLeaderboardPanel(bool animate)
{
    if (!m_panel || !m_panel->isActive())
        return;
    // Without the animation the panel goes at once, and LeaderboardPanelClose isn't called.
    if (!animate)
        return m_panel->destroy();
    const QColor colour = GameManager::Instance()->ColorPalette.correctColor;
    transition()->RequestTransitionIn(colour, [this, colour] {
        // The panel may have been destroyed while the transition was coming in.
        if (m_panel)
            m_panel->destroy();
        transition()->RequestTransitionOut(colour);
        GameEventsManager::Instance()->LeaderboardPanelClose();
    });
}

void LeaderboardManager::OpenLockPopup()
{
    auto *popup =
        m_elements.GetObjById<SimplePopup>(QStringLiteral("Locked"), QStringLiteral("Leaderboard/LeaderboardLocked"));
    if (!popup)
        return;
    endWithScene(popup);
    // Filled in at each opening, so the message has the current value of the setting.
    popup->setProperty("message", fill(text(QStringLiteral("leaderboards_locked_popup_message")), "count",
                                       LeaderboardSettings::LeaderboardLockedCount()));
    popup->Show();
}

} // namespace Pelmora::Leaderboard
