/*
 * Parts of the screen that follows a level. ShouldInstantiate picks the parts by win or loss,
 * Setup reads the running NormalModeController and fills the properties that QML shows, and
 * UpdateWidgetUi then plays the animation. The members change directly, so a filled signal has to
 * follow or QML keeps the old texts.
 */
#include "Levels/Results/LevelResults.h"

#include "Core/Lookups/WorldIQ.h"
#include "Core/Widgets/Celebration.h"
#include "Engine/Scenes.h"
#include "Engine/Texts.h"
#include "Engine/WrittenNumbers.h"
#include "Engine/Tween.h"
#include "Levels/NormalModeController.h"
#include "Levels/Worlds/NormalModeProgressionPopup.h"

#include <cmath>

namespace Pelmora {

static NormalModeController *game()
{
    return Scenes::instance().find<NormalModeController>();
}

// --- The world ---

void NormalModeProgressEndGameWidget::Setup()
{
    const auto [level, world] = game()->Current;
    m_title = text(game()->World().WorldName);
    // The bar covers one world but is numbered by absolute level: absolute level 23 as level 3 of
    // its world gives 23 - 3 + 1 = 21 as the first number.
    m_levelBar->Initialize(numberedLevels(game()->CurrentAbsoluteLevel - level + 1, int(game()->World().levels.size())),
                           level);
    emit filled();
}

Task<> NormalModeProgressEndGameWidget::UpdateWidgetUi(bool animated)
{
    co_await EndGameWidget::UpdateWidgetUi(animated);
    co_await m_levelBar->ShowResult(DidWin);
}

// --- What comes next ---

bool ProgressionWidget::ShouldInstantiate()
{
    // With no event ahead, nextEvent returns an empty struct, so Setup needs no check of its own
    // for missing balls.
    return game()->DidPlayerWin && nextEvent(game()->Levels, game()->CurrentAbsoluteLevel, true).levels > 0;
}

void ProgressionWidget::Setup()
{
    const NextEvent next = nextEvent(game()->Levels, game()->CurrentAbsoluteLevel, true);
    m_levelBar->Initialize(next.balls, next.current);
    m_goal = next.goal;
    emit filled();
}

Task<> ProgressionWidget::UpdateWidgetUi(bool animated)
{
    // Not awaited, so the bar moves while the base class plays its own animation.
    startTask(m_levelBar, m_levelBar->ShowResult(true)); // this level counts as done, so the bar shows what is left
    co_await EndGameWidget::UpdateWidgetUi(animated);
}

// --- The world rank ---

bool WorldIQWidget::ShouldInstantiate()
{
    return game()->DidPlayerWin;
}

void WorldIQWidget::show(int value, int end)
{
    m_currentIQ = written(value);
    m_addedIQ = value == end ? QString() : writtenGain(end - value);
    emit filled();
}

Task<> WorldIQWidget::UpdateWidgetUi(bool animated)
{
    // GetIQ already includes the gain, so the start is worked out backwards: 112 with 4 added
    // counts up from 108. The gain shown shrinks along the way and becomes empty at 112.
    const int end = WorldIQ::GetIQ();
    const int start = end - WorldIQ::LastAddedIQ;
    show(start, end);
    co_await EndGameWidget::UpdateWidgetUi(animated);
    co_await Celebration::finished(
        tweenValue(this, start, end, 1, [this, end](double value) { show(int(std::nearbyint(value)), end); }));
}

// --- After a loss ---

bool LivesWidget::ShouldInstantiate()
{
    return !game()->DidPlayerWin;
}

bool NormalModeRetryButton::ShouldInstantiate()
{
    return !game()->DidPlayerWin;
}

void NormalModeRetryButton::HandleButtonClicked()
{
    game()->RetryLevel();
}

} // namespace Pelmora
