#pragma once

#include "Core/Tutorial/TutorialCommandController.h"
#include "Core/Tutorial/TutorialHandController.h"
#include "Core/Tutorial/TutorialStepsController.h"
#include "Trellune/TrelluneConfig.h"

#include <QObject>

namespace Pelmora::Trellune {

class GameplayController;
enum class NodeType;

class TutorialSteps
{
    Q_GADGET

public:
    enum TutorialStep {
        Wait,
        Welcome,
        GreenHighlight,
        YellowFirstPick,
        YellowSecondPick,
        YellowSwap,
        YellowGreat,
        SwapsHighlight,
        GreyFirstPick,
        GreySecondPick,
        GreySwap,
        Congrats,
    };
    Q_ENUM(TutorialStep)
};
using TutorialStep = TutorialSteps::TutorialStep;

// Guides the player through the first crossword: the colours, a swap of two misplaced letters, the swap counter, and a
// swap of two wrong letters.
class TutorialHandler : public ITutorialStepsHandler
{
public:
    TutorialHandler(GameplayController &controller, const TutorialSwap &yellowSwap);

    TutorialStep CurrentStep() const { return m_steps.CurrentStep; }
    void NextStep() { m_steps.NextStep(); }
    void PreviousStep(); // when the player deselects the first letter

    void RunStep() override;
    void StepCompleted() override;
    void TutorialCompleted() override;
    QQuickItem *GetCanvas() override;

private:
    void say(const char *key, bool waitForTap);
    void askForPick(const char *key, NodeType type);
    void highlight(NodeType type);
    void highlightAll();
    void pointAt(NodeType type);
    QString yellowWord() const;

    GameplayController &m_controller;
    TutorialSwap m_yellowSwap;
    TutorialStepsController<TutorialStep> m_steps;
    TutorialHandController m_hand;
    TutorialCommandController m_message;
};

} // namespace Pelmora::Trellune
