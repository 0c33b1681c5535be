#pragma once

#include "Core/Tutorial/ITutorialStepsHandler.h"
#include "Core/Tutorial/PressWatcher.h"

#include <QList>
#include <QQuickItem>

namespace Pelmora {

// Goes through the steps of a tutorial, which are the values of an enum. It starts at value 0: NextStep() moves to the
// first real step.
template<typename Step>
class TutorialStepsController
{
public:
    TutorialStepsController(ITutorialStepsHandler *handler, QList<Step> steps)
        : m_handler(handler), m_steps(std::move(steps)),
          m_presses(handler->GetCanvas(), [this](QPointF windowPoint) { pressed(windowPoint); })
    {}

    Step CurrentStep = Step(0);
    bool waitTap = false; // whether a tap moves to the next step, unless it hits a button of the tutorial

    void NextStep()
    {
        m_handler->StepCompleted();
        const qsizetype next = m_steps.indexOf(CurrentStep) + 1;
        if (next < m_steps.size()) {
            CurrentStep = m_steps[next];
            m_handler->RunStep();
        } else {
            waitTap = false;
            m_handler->TutorialCompleted(); // may destroy this controller
        }
    }

private:
    void pressed(QPointF windowPoint)
    {
        if (!waitTap)
            return;
        const QQuickItem *button = ButtonAt(windowPoint);
        if (!button || !m_handler->GetCanvas()->isAncestorOf(button))
            NextStep();
    }

    ITutorialStepsHandler *m_handler;
    QList<Step> m_steps;
    PressWatcher m_presses;
};

} // namespace Pelmora
