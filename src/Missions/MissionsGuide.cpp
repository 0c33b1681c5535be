#include "Missions/MissionsGuide.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Tutorial/CanvasPoint.h"
#include "Core/Tutorial/TutorialHandController.h"
#include "Missions/DailyMissionsManager.h"
#include "PlayerStats/AchievementsManager.h"
#include "Shell/Notices/MainMenuEvents.h"
#include "Tabs/BottomPanelBotton.h"
#include "Tabs/BottomPanelController.h"

namespace Pelmora {

MissionsGuide::MissionsGuide()
{
    connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, this, [this] {
        m_pointing.stop();
        if (DailyMissionsManager::Instance()->CanEnableTutorial())
            m_pointing = startTask(this, pointToTab());
    });
}

Task<> MissionsGuide::pointToTab()
{
    const BottomPanelController *bar = BottomPanelController::Instance();
    const QPointer<BottomPanelBotton> tab = bar ? bar->GetTypeOfButton(PanelType::weeklyMissions) : nullptr;
    if (!tab)
        co_return;
    TutorialHandController hand(Stage::instance().layer(Stage::Layer::Scenes));
    QPointF pointedAt;
    while (tab && tab->GetCurrentState() == BottomPanelBotton::Unselected) {
        // One hand only, and none over the other pages' buttons.
        const bool hasTurn = IsClickable(tab) && BottomPanelController::IsBottomPanelButtonSelected(PanelType::home) &&
                             !AchievementsManager::Instance()->IsTutorialEnabled();
        const QPointF place = hasTurn ? CanvasMiddle(tab) - QPointF(0, 50) : QPointF();
        if (place.isNull())
            hand.StopClickRequest();
        else if (place != pointedAt)
            hand.PlayClickRequest(place, TutorialHandController::Above);
        pointedAt = place;
        co_await seconds(0.2);
    }
}

} // namespace Pelmora
