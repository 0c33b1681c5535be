/*
 * Feeds the tutorial's result widgets from the game that is still open, which they find through
 * Scenes on each use. That game must therefore exist for as long as they run.
 */
#include "Tutorial/TutorialResults.h"

#include "Core/Widgets/Celebration.h"
#include "Engine/Scenes.h"
#include "Tutorial/FTUETutorialController.h"
#include "Tutorial/TutorialMode.h"

namespace Pelmora {

static FTUETutorialController *game()
{
    return Scenes::instance().find<FTUETutorialController>();
}

void FTUETutorialProgressEndGameWidget::Setup()
{
    // CurrentLevel counts from 0 but the bar counts from 1, so index 2 is shown as level 3.
    barController->Initialize(game()->Balls(), game()->CurrentLevel + 1);
}

// The next widget waits until the player has seen the gift.
Task<> FTUETutorialProgressEndGameWidget::UpdateWidgetUi(bool animated)
{
    co_await EndGameWidget::UpdateWidgetUi(animated);
    co_await barController->ShowResult(DidWin);
    if (game()->Setup.GetRewardForLevel(game()->CurrentLevel + 1))
        co_await Celebration::pause(0.5);
    co_await TutorialGift.GiveUntilSeen(OwedBundle::Show::InBoxes);
}

bool FTUETutorialEndWidget::ShouldInstantiate()
{
    return game()->IsLastLevel();
}

} // namespace Pelmora
