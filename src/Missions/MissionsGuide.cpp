#include "Missions/MissionsGuide.h"

#include "Calendar/DailyWordCalendarReworked.h"
#include "Classic/Results/EndGameEvents.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Tutorial/CanvasPoint.h"
#include "Core/Tutorial/TutorialHandController.h"
#include "Engine/Scenes.h"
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

struct Hint
{
    QQuickItem *button = nullptr;
    QPointF offset; // of the hand from its middle
    TutorialHandController::From side = TutorialHandController::Below;
};

constexpr QPointF Under(0, 60);
constexpr double RightmostPlace = 960; // all of the hand is seen

Hint nextInMenu()
{
    const Scenes &scenes = Scenes::instance();
    if (const auto *page = scenes.find<DailyMissionsController>(); page && page->isActiveInHierarchy())
        return {page->firstClaim, Under};
    if (const auto *calendar = scenes.find<DailyWordCalendarReworked>(); calendar && calendar->isActive())
        return {calendar->closeButton, Under};
    const BottomPanelController *bar = BottomPanelController::Instance();
    if (!bar || !bar->IsBottomPanelButtonSelected(PanelType::home)) // none over the other pages' buttons
        return {};
    return {bar->GetTypeOfButton(PanelType::weeklyMissions), {0, -50}, TutorialHandController::Above};
}

} // namespace

MissionsGuide::MissionsGuide()
{
    connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, this, [this] { start(nullptr); });
    connect(&EndGameEvents::instance(), &EndGameEvents::OnEndGameScreenFinishLoading, this, [this] {
        const auto *game = Scenes::instance().find<BaseGameController>();
        PlayerLevelController *level = PlayerStatsManager::Instance()->ActiveLevelController;
        if (game && level && game->CurrentGameMode == GameMode::Endless) // it never ends by itself
            level->OnPlayerLeveledUp = [this, exit = QPointer(game->exitButton)] { start(exit); };
    });
}

void MissionsGuide::start(QQuickItem *exitOfGame)
{
    m_pointing.stop();
    if (DailyMissionsManager::Instance()->CanEnableTutorial())
        m_pointing = startTask(this, lead(exitOfGame));
}

Task<> MissionsGuide::lead(QPointer<QQuickItem> exitOfGame)
{
    TutorialHandController hand(Stage::instance().layer(Stage::Layer::Scenes));
    QPointF pointedAt;
    while ((exitOfGame || BottomPanelController::Instance()) && DailyMissionsManager::Instance()->CanEnableTutorial()) {
        const Hint next = exitOfGame ? Hint{exitOfGame, Under} : nextInMenu();
        const bool hasTurn = next.button && IsClickable(next.button) &&
                             !AchievementsManager::Instance()->IsTutorialEnabled(); // one hand only
        QPointF place = hasTurn ? CanvasMiddle(next.button) + next.offset : QPointF();
        place.setX(std::min(place.x(), RightmostPlace));
        if (place.isNull())
            hand.StopClickRequest();
        else if (place != pointedAt)
            hand.PlayClickRequest(place, next.side);
        pointedAt = place;
        co_await seconds(0.2);
    }
}

} // namespace Pelmora
