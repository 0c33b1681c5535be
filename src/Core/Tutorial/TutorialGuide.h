#pragma once

#include "Core/Tutorial/ITutorialStepsHandler.h"
#include "Core/Tutorial/PressWatcher.h"
#include "Core/Tutorial/TutorialHandController.h"
#include "Engine/View.h"

#include <QHash>

#include <functional>
#include <memory>

namespace Pelmora {

// Leads the player from button to button: the hand points at the button of the current step as soon as it can be
// tapped, and until it was tapped no other button answers. What TutorialManager does for whichever enumeration.
class TutorialGuide : public View, public ITutorialStepsHandler
{
    Q_OBJECT

public:
    using View::View;

    // Tells the tab bar that a tutorial step owns the screen; filled at start-up.
    static inline std::function<void(bool)> SetTutorialEnabled;

    std::unique_ptr<TutorialHandController> handController;
    QPointer<QQuickItem> currentStepButton; // null while the step's screen is not open

    void RunStep() override;
    void StepCompleted() override;
    void TutorialCompleted() override { setActive(false); }
    QQuickItem *GetCanvas() override { return this; }

protected:
    virtual int stepNumber() const = 0;
    virtual void nextStep() = 0;
    void registerButton(int step, QQuickItem *button, QPointF defaultOffset);

    void started() override;
    void disabled() override;

private:
    struct StepButton
    {
        QPointer<QQuickItem> button;
        QPointF offset;
        bool hasOffset = false;
    };

    Task<> followButton();
    bool keepsPress(QPointF windowPoint);
    void own(bool screen);

    QHash<int, StepButton> m_buttons;
    std::unique_ptr<PressWatcher> m_presses;
    TaskHandle m_following;
    bool m_ownsScreen = false;
};

} // namespace Pelmora
