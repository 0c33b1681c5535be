#pragma once

class QQuickItem;

namespace Pelmora {

// What a tutorial does at its steps; see TutorialStepsController.
class ITutorialStepsHandler
{
public:
    virtual ~ITutorialStepsHandler() = default;
    virtual void RunStep() = 0;
    virtual void StepCompleted() = 0; // before the next one begins
    virtual void TutorialCompleted() = 0;
    virtual QQuickItem *GetCanvas() = 0;
};

} // namespace Pelmora
