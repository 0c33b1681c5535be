#pragma once

#include "Core/Tutorial/TutorialGuide.h"
#include "Core/Tutorial/TutorialStepsController.h"

#include <optional>

namespace Pelmora {

// The base of tutorials that guide the player from button to button. Switch it on to start it from the first step; it
// switches itself off at the end.
//
//     enum class MissionsStep { None, BackToMainMenu, ClaimRewards };
//     class TutorialHandler : public TutorialManager<MissionsStep>
//     {
//         QList<MissionsStep> Steps() const override { return {...}; } // all values, in order
//     };
template<typename Step>
class TutorialManager : public TutorialGuide
{
public:
    using TutorialGuide::TutorialGuide;

    std::optional<TutorialStepsController<Step>> stepsController;

    // Replaces an earlier button of the step.
    void RegisterInteractionButton(Step step, QQuickItem *button) { registerButton(int(step), button); }

protected:
    virtual QList<Step> Steps() const = 0;

    int stepNumber() const override { return stepsController ? int(stepsController->CurrentStep) : 0; }
    void firstStep() override
    {
        stepsController.emplace(this, Steps());
        nextStep();
    }
    void nextStep() override { stepsController->NextStep(); }
};

} // namespace Pelmora
