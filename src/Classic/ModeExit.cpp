/*
 * Decides whether the player may leave a mode, in two steps: exitState takes a snapshot of the
 * screens, the exit button and the popups, and allowsExit judges that snapshot alone. Keeping the
 * two apart means the rules depend on plain flags and not on live objects.
 */
#include "Classic/ModeExit.h"

#include "Core/GameLogic/BaseGameController.h"
#include "Core/Popups/BasePopup.h"
#include "Core/Popups/PopUpLayer.h"
#include "Engine/Log.h"
#include "PlayerStats/PlayerLevelController.h"
#include "PlayerStats/PlayerStatsManager.h"

namespace Pelmora {

bool ExitState::allowsExit(const QString &mode) const
{
    const bool isOnEndScreen = isOnEndGame || isOnLevelComplete;
    if (isPlayerLeveledUp && !isOnEndScreen) {
        logWarning(QStringLiteral("[Back_Button] %1 Exit blocked: player level-up flow active and no "
                                  "end/level-complete screen visible.")
                       .arg(mode));
        return false;
    }
    // The button stands for the state of play: if it is hidden or disabled, leaving is blocked.
    const bool isGameplayExitBlocked = !isExitButtonActive || !isExitButtonInteractable;
    const bool shouldBlockForPopups = (isBasePopupVisible || isPopupLayerVisible) && !isOnEndScreen;
    // The end screen overrides both the button and the popups. The level-complete screen overrides
    // only the popups, so there the exit button must still be visible and enabled.
    if ((!isGameplayExitBlocked || isOnEndGame) && !shouldBlockForPopups)
        return true;
    logWarning(
        QStringLiteral("[Back_Button] %1 Exit blocked on Android | is_gameplay_exit_blocked=%2 is_on_end_game=%3 "
                       "is_on_level_complete=%4 base_popup_visible=%5 popup_layer_visible=%6 "
                       "should_block_for_popups=%7")
            .arg(mode)
            .arg(isGameplayExitBlocked)
            .arg(isOnEndGame)
            .arg(isOnLevelComplete)
            .arg(isBasePopupVisible)
            .arg(isPopupLayerVisible)
            .arg(shouldBlockForPopups));
    return false;
}

ExitState exitState(const BaseGameController &game, const View *endGameScreen)
{
    const PlayerStatsManager *stats = PlayerStatsManager::Instance();
    ExitState state;
    // Missing objects count as false. Without an end screen the game counts as still running, and
    // without an exit button it can't be left until the end screen shows.
    state.isOnEndGame = endGameScreen && endGameScreen->isActiveInHierarchy();
    state.isOnLevelComplete = game.playerLevelCompleteScreen && game.playerLevelCompleteScreen->isActive();
    state.hasLevelController = stats && stats->ActiveLevelController;
    state.isPlayerLeveledUp = stats && stats->IsLevelRising();
    state.isExitButtonActive = game.exitButton && game.exitButton->isVisible();
    state.isExitButtonInteractable = game.exitButton && game.exitButton->isEnabled();
    state.isBasePopupVisible = BasePopup::IsAnyPopupVisible();
    state.isPopupLayerVisible = PopUpLayer::IsAnyPopupVisible();
    return state;
}

} // namespace Pelmora
