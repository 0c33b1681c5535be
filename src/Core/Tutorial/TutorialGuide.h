#pragma once

#include "Core/Tutorial/ITutorialStepsHandler.h"
#include "Core/Tutorial/TutorialHandController.h"
#include "Engine/View.h"

#include <QHash>

#include <memory>

namespace Pelmora {

// Guides the player from button to button with a pointing hand. It doesn't block anything: all other buttons still
// work. The base of TutorialManager, independent of its enum.
class TutorialGuide : public View, public ITutorialStepsHandler
{
    Q_OBJECT

public:
    using View::View;

    std::unique_ptr<TutorialHandController> handController;
    QPointer<QQuickItem> currentStepButton; // null while the step's screen is closed

    void RunStep() override;
    void StepCompleted() override { handController->StopClickRequest(); }
    void TutorialCompleted() override { setActive(false); }
    QQuickItem *GetCanvas() override { return this; }

protected:
    virtual int stepNumber() const = 0;
    virtual void firstStep() = 0;
    virtual void nextStep() = 0;
    void registerButton(int step, QQuickItem *button);

    void enabled() override;
    void disabled() override;

private:
    QHash<int, QPointer<QQuickItem>> m_buttons;
};

} // namespace Pelmora
