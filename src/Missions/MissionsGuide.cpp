/*
 * Leads a new player with a pointing hand to the first mission that can be claimed. Three events
 * start it: the main menu updating, the daily word's statistics closing, and a level-up in endless
 * mode. The hand first points at the exit of the game, if there is one, then at the menu's button
 * for the missions, then at the claim button. lead() checks the target again at short intervals,
 * so it follows the player through the pages without further events.
 */
#include "Missions/MissionsGuide.h"

#include "Calendar/DailyWordCalendarReworked.h"
#include "Classic/Results/EndGameEvents.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Core/Tutorial/TutorialHandController.h"
#include "Daily/DailyWordController.h"
#include "Daily/DailyWordEvents.h"
#include "Engine/Scenes.h"
#include "Engine/Stage.h"
#include "Missions/DailyMissionsController.h"
#include "Missions/DailyMissionsManager.h"
#include "PlayerStats/AchievementsManager.h"
#include "PlayerStats/PlayerLevelController.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "Shell/Notices/MainMenuEvents.h"
#include "Tabs/BottomPanelBotton.h"
#include "Tabs/BottomPanelController.h"

namespace Pelmora {

namespace {

QQuickItem *nextInMenu()
{
    const Scenes &scenes = Scenes::instance();
    const BottomPanelController *bar = BottomPanelController::Instance();
    if (!bar)
        return nullptr;
    if (bar->IsBottomPanelButtonSelected(PanelType::weeklyMissions)) {
        // The page may exist while it is hidden, and its button may not have been offered yet;
        // then there is nothing to point at.
        const auto *page = scenes.find<DailyMissionsController>();
        return page && page->isActiveInHierarchy() ? page->firstClaim : nullptr;
    }
    if (!bar->IsBottomPanelButtonSelected(PanelType::home)) // don't point at anything on other pages
        return nullptr;
    // An open calendar has to be closed before the button in the bar is the next step.
    if (const auto *calendar = scenes.find<DailyWordCalendarReworked>(); calendar && calendar->isActive())
        return calendar->closeButton;
    return bar->GetTypeOfButton(PanelType::weeklyMissions);
}

} // namespace

MissionsGuide::MissionsGuide()
{
    connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, this,
            [this] { StartDailyMissionsTutorial(nullptr); });
    connect(&DailyWordEvents::instance(), &DailyWordEvents::OnStatisticsClosed, this,
            [this](const DailyWordController *game) { StartDailyMissionsTutorial(game->exitButton); });
    connect(&EndGameEvents::instance(), &EndGameEvents::OnEndGameScreenFinishLoading, this, [this] {
        const auto *game = Scenes::instance().find<BaseGameController>();
        PlayerLevelController *level = PlayerStatsManager::Instance()->ActiveLevelController;
        // The exit button is held by a QPointer, as the game may be gone by the time of the
        // level-up. The guide then starts with the menu.
        if (game && level && game->CurrentGameMode == GameMode::Endless) // endless mode never ends by itself
            level->OnPlayerLeveledUp = [this, exit = QPointer(game->exitButton)] { StartDailyMissionsTutorial(exit); };
    });
}

void MissionsGuide::StartDailyMissionsTutorial(QQuickItem *exitOfGame)
{
    // Ends the previous run first, as each run has its own hand.
    m_pointing.stop();
    if (DailyMissionsManager::Instance()->CanEnableTutorial())
        m_pointing = startTask(this, lead(exitOfGame));
}

// Takes a QPointer because the button can be destroyed during a pause. It then becomes null, and
// the loop goes on with the menu.
Task<> MissionsGuide::lead(QPointer<QQuickItem> exitOfGame)
{
    TutorialHandController hand(Stage::instance().layer(Stage::Layer::Scenes));
    QPointer<QQuickItem> pointedAt;
    while ((exitOfGame || BottomPanelController::Instance()) && DailyMissionsManager::Instance()->CanEnableTutorial()) {
        QQuickItem *next = exitOfGame ? exitOfGame.data() : nextInMenu();
        if (AchievementsManager::Instance()->IsTutorialEnabled()) // only one hand at a time
            next = nullptr;
        // The hand is only told about changes, not at each check.
        if (next != pointedAt)
            hand.PointAt(next);
        pointedAt = next;
        co_await realSeconds(0.2);
    }
}

} // namespace Pelmora
