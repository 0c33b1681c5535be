/*
 * Links each tutorial step to the button registered for it. A button may arrive before or after
 * its step begins: RunStep() looks it up, and registerButton() runs the current step again for a
 * late one.
 */
#include "Core/Tutorial/TutorialGuide.h"

#include "Core/Widgets/Clicks.h"

namespace Pelmora {

void TutorialGuide::registerButton(int step, QQuickItem *button)
{
    QPointer<QQuickItem> &known = m_buttons[step];
    if (known)
        RemoveClickListeners(known, this);
    known = button;
    if (button)
        AddClickListener(button, this, [this, step] {
            // The listener outlives its step, so the step is compared at the time of the click.
            if (isActiveInHierarchy() && step == stepNumber())
                nextStep();
        });
    if (isActiveInHierarchy() && step == stepNumber())
        RunStep();
}

void TutorialGuide::enabled()
{
    View::enabled();
    // Must exist before firstStep(), because completing and running steps both use the hand.
    if (!handController)
        handController = std::make_unique<TutorialHandController>(this);
    firstStep();
}

void TutorialGuide::disabled()
{
    handController->StopClickRequest();
    View::disabled();
}

void TutorialGuide::RunStep()
{
    currentStepButton = m_buttons.value(stepNumber());
    // Without a button this only removes the hand.
    handController->PointAt(currentStepButton);
}

} // namespace Pelmora
