/*
 * Leads the player through the tutorial, one step at a time; each step sets up the highlight, the
 * pointing hand and the message it needs. Steps that only explain something wait for a tap, while
 * the picks and swaps have to be moved on through NextStep() or PreviousStep(). The letters to
 * point at are looked up in the live puzzle and selection, so they follow what the player has
 * done.
 */
#include "Trellune/Game/TutorialHandler.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Tutorial/CanvasPoint.h"
#include "Engine/Texts.h"
#include "Trellune/Game/GameplayController.h"

#include <QMetaEnum>

namespace Pelmora::Trellune {

namespace {

QList<TutorialStep> allSteps()
{
    // The enum's order of declaration is the order of the tutorial, so a new step joins at the
    // place where it is declared and needs its own case in RunStep().
    const auto names = QMetaEnum::fromType<TutorialStep>();
    QList<TutorialStep> steps;
    for (int i = 0; i < names.keyCount(); ++i)
        steps.append(TutorialStep(names.value(i)));
    return steps;
}

QPointF belowBoard(const GridManager &grid)
{
    return CanvasMiddle(&grid) + QPointF(0, grid.height() / 2);
}

} // namespace

// The controller's grid must exist by now, because the message is placed at its lower edge.
TutorialHandler::TutorialHandler(GameplayController &controller, const TutorialSwap &yellowSwap)
    : m_controller(controller), m_yellowSwap(yellowSwap), m_steps(this, allSteps()), m_hand(&controller),
      m_message(&controller, belowBoard(*controller.grid()), {0.5, 1}, 960, 240)
{
    // In this class only askForPick() turns input on again, so letters can't be picked during the
    // first explanations.
    controller.DisableInput(true);
}

QQuickItem *TutorialHandler::GetCanvas()
{
    return &m_controller;
}

void TutorialHandler::StepCompleted()
{
    // The enumerator's name is what gets registered, so renaming a step changes the reported
    // value.
    const char *name = QMetaEnum::fromType<TutorialStep>().valueToKey(CurrentStep());
    TrelluneManager::Instance()->RegisterTutorialStep(QLatin1String(name));
}

void TutorialHandler::TutorialCompleted()
{
    DebugUtils::Log(QStringLiteral("[Trellune] Tutorial completed!"));
    m_controller.CloseLevel();
}

void TutorialHandler::PreviousStep()
{
    // Shows the earlier step again without reporting anything as completed: YellowSecondPick
    // returns to YellowFirstPick. Never goes below Wait, which is 0.
    m_steps.CurrentStep = TutorialStep(std::max(0, CurrentStep() - 1));
    RunStep();
}

void TutorialHandler::RunStep()
{
    // Cleared for every step; say() sets it again if the step is to wait for a tap.
    m_steps.waitTap = false;
    switch (CurrentStep()) {
    case TutorialStep::Wait:
        break;
    case TutorialStep::Welcome:
        say("trellune_tuto_welcome", true);
        break;
    case TutorialStep::GreenHighlight:
        highlight(NodeType::Correct);
        say("trellune_tuto_green_highlight", true);
        break;
    case TutorialStep::YellowFirstPick:
        askForPick("trellune_tuto_yellow_first_pick", NodeType::Misplace);
        break;
    case TutorialStep::YellowSecondPick:
        // The highlight of the first pick is still in place, so only the hand and the message
        // change.
        pointAt(NodeType::Misplace);
        say("trellune_tuto_yellow_second_pick", false);
        break;
    case TutorialStep::YellowSwap:
    case TutorialStep::GreySwap:
        m_hand.StopClickRequest();
        highlightAll();
        m_message.HideCommand();
        break;
    case TutorialStep::YellowGreat:
        say("trellune_tuto_yellow_great", true);
        break;
    case TutorialStep::SwapsHighlight:
        highlight(NodeType::Grid);
        // The counter stays enlarged until GreyFirstPick shrinks it again.
        scaleTo(m_controller.topContent(), 1.5, 0.5).ease(Ease::OutSine);
        say("trellune_tuto_swaps_highlight", true);
        break;
    case TutorialStep::GreyFirstPick:
        scaleTo(m_controller.topContent(), 1, 0.35).ease(Ease::OutSine);
        askForPick("trellune_tuto_grey_first_pick", NodeType::Wrong);
        break;
    case TutorialStep::GreySecondPick:
        pointAt(NodeType::Wrong);
        say("trellune_tuto_grey_second_pick", false);
        break;
    case TutorialStep::Congrats:
        // Reported as soon as the congratulation appears, not after the tap that closes the level.
        TrelluneManager::Instance()->TutorialCompleted();
        say("trellune_tuto_congrats", true);
        break;
    }
}

void TutorialHandler::say(const char *key, bool waitForTap)
{
    m_message.EnableTapToContinue(waitForTap);
    const QString message = text(QLatin1String(key)).replace(QStringLiteral("%word%"), yellowWord());
    // The step is captured by value, so a callback that comes after the player has moved on can't
    // make a later step wait for a tap.
    m_message.ShowCommand(message, [this, waitForTap, step = CurrentStep()] {
        if (waitForTap && step == CurrentStep())
            m_steps.waitTap = true;
    });
}

void TutorialHandler::askForPick(const char *key, NodeType type)
{
    m_controller.DisableInput(false);
    // Dimmed letters can't be tapped, so this also limits the pick to letters of the given type.
    highlight(type);
    pointAt(type);
    say(key, false);
}

void TutorialHandler::highlight(NodeType type)
{
    // Tested once per cell during this call; later changes of type don't alter the dimming.
    m_controller.grid()->Highlight([this, type](Position cell) { return m_controller.puzzle().type(cell) == type; });
}

void TutorialHandler::highlightAll()
{
    m_controller.grid()->Highlight([](Position) { return true; });
}

// Points at the first letter of this type. The selected letter is skipped, as it has another colour.
void TutorialHandler::pointAt(NodeType type)
{
    const CrosswordPuzzle &puzzle = m_controller.puzzle();
    // Select() changes only the node, not the puzzle's type, so the selected letter has to be
    // recognized by its position. If no letter fits, the hand is left as it was.
    for (const Position cell : puzzle.cells()) {
        if (puzzle.type(cell) == type && m_controller.SelectedNode() != cell)
            return m_hand.PlayClickRequest(m_controller.grid()->node(cell));
    }
}

QString TutorialHandler::yellowWord() const
{
    QString found;
    // A letter at a crossing belongs to two words, so both cells of the swap are needed to find
    // the right one. Without a match the placeholder is replaced by nothing.
    for (const WordData &word : m_controller.puzzle().words()) {
        if (word.gridNodes.contains(m_yellowSwap.firstNodePos) && word.gridNodes.contains(m_yellowSwap.secondNodePos))
            found = word.word;
    }
    return found;
}

} // namespace Pelmora::Trellune
