#include "Core/Tutorial/TutorialGuide.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Tutorial/CanvasPoint.h"
#include "Core/Widgets/Clicks.h"

namespace Pelmora {

void TutorialGuide::registerButton(int step, QQuickItem *button, QPointF defaultOffset)
{
    const QPointF usualOffset(50, -50);
    StepButton &entry = m_buttons[step];
    if (entry.button)
        RemoveClickListeners(entry.button, this);
    entry.button = button;
    if (!entry.hasOffset) {
        entry.offset = defaultOffset.manhattanLength() < 0.01 ? usualOffset : defaultOffset;
        entry.hasOffset = true;
    }
    if (button)
        AddClickListener(button, this, [this, step] {
            if (m_ownsScreen && step == stepNumber())
                nextStep();
        });
    if (step == stepNumber())
        currentStepButton = button;
}

void TutorialGuide::started()
{
    View::started();
    handController = std::make_unique<TutorialHandController>(this);
    m_presses = std::make_unique<PressWatcher>([this](QPointF point) { return keepsPress(point); });
    nextStep();
}

void TutorialGuide::RunStep()
{
    currentStepButton = m_buttons.value(stepNumber()).button;
    m_following.stop();
    m_following = startTask(this, followButton());
}

void TutorialGuide::StepCompleted()
{
    m_following.stop();
    own(false);
}

void TutorialGuide::disabled()
{
    own(false);
    View::disabled();
}

// The button may come later than the step, move, or disappear below a popup.
Task<> TutorialGuide::followButton()
{
    constexpr double LookEvery = 0.1;
    QPointF pointedAt;
    for (;;) {
        const bool reachable = currentStepButton && currentStepButton->isEnabled() && IsClickable(currentStepButton);
        if (reachable) {
            const QPointF offset = m_buttons.value(stepNumber()).offset; // heights there grow upwards
            const QPointF place = CanvasMiddle(currentStepButton) + QPointF(offset.x(), -offset.y());
            if (!m_ownsScreen || place != pointedAt)
                handController->PlayClickRequest(place);
            pointedAt = place;
        }
        own(reachable);
        co_await seconds(LookEvery);
    }
}

void TutorialGuide::own(bool screen)
{
    if (screen == m_ownsScreen)
        return;
    m_ownsScreen = screen;
    if (!screen)
        handController->StopClickRequest();
    if (SetTutorialEnabled)
        SetTutorialEnabled(screen);
}

bool TutorialGuide::keepsPress(QPointF windowPoint)
{
    if (!m_ownsScreen || !currentStepButton)
        return false;
    const QQuickItem *button = ButtonAt(windowPoint);
    return button && button != currentStepButton && !currentStepButton->isAncestorOf(button);
}

} // namespace Pelmora
