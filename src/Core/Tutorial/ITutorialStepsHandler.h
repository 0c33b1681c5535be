#pragma once

class QQuickItem;

namespace Pelmora {

// Defines what a tutorial does at each step; see TutorialStepsController.
class ITutorialStepsHandler
{
public:
    virtual ~ITutorialStepsHandler() = default;
    virtual void RunStep() = 0;
    virtual void StepCompleted() = 0; // called before the next step
    virtual void TutorialCompleted() = 0;
    virtual QQuickItem *GetCanvas() = 0;
};

} // namespace Pelmora
