/*
 * Walks the player through the event page in a fixed list of steps. After one frame, begin()
 * places the message box and creates the controllers, and RunStep then sets up whichever step is
 * current. The explaining steps wait for a tap, while the later ones move on when the page reports
 * a purchase or a level start. The board's input is off from Initialize until the message that
 * asks for the purchase is shown.
 */
#include "Seltrane/LandingPage/LandingTutorial.h"

#include "Core/Tutorial/CanvasPoint.h"
#include "Engine/Texts.h"
#include "Seltrane/LandingPage/LandingPageController.h"

#include <QMetaEnum>

namespace Pelmora::Seltrane::LandingPage::Tutorial {

void TutorialHandler::Initialize(LandingPageController *controller)
{
    m_controller = controller;
    m_picture = controller->boardController->property("image").toUrl();
    emit changed();
    controller->boardController->DisableInput(true);
    hiddenPictureGroup->setVisible(false);
    startTask(this, begin());
}

// The positions on the page are only known after the first frame.
Task<> TutorialHandler::begin()
{
    co_await nextFrame();
    constexpr double Height = 210;
    const QQuickItem *picture = m_controller->boardController->imageContainer;
    QPointF below = CanvasMiddle(picture) + QPointF(0, picture->height() / 2 + 10);
    // With the picture's middle at y 500 and a height of 400, the box starts at 710 and would end
    // at 920. A progress bar centred at 900 lies above that end, so the start moves to 740.
    if (CanvasMiddle(m_controller->progressBar).y() < below.y() + Height) // covers the gifts completely, not partly
        below.ry() += 30;
    commandController = std::make_unique<TutorialCommandController>(this, below, QPointF(0.5, 1), 1000, Height);
    handController = std::make_unique<TutorialHandController>(this);
    stepsController = std::make_unique<TutorialStepsController<TutorialStep>>(
        this, QList<TutorialStep>{TutorialStep::LandingWait, TutorialStep::HiddenPicture,
                                  TutorialStep::CompleteAllLevels, TutorialStep::TryUnlock, TutorialStep::GoodLuck});
    stepsController->NextStep();
}

void TutorialHandler::RunStep()
{
    // Passed to say() as the callback for a shown message, so a tap can't skip a text that is
    // still appearing.
    const auto waitForTap = [this] { stepsController->waitTap = true; };
    stepsController->waitTap = false;
    switch (stepsController->CurrentStep) {
    case TutorialStep::LandingWait:
        break;
    case TutorialStep::HiddenPicture:
        hiddenPictureGroup->setVisible(true);
        commandController->EnableTapToContinue(true);
        say("seltrane_landing_tuto_step1", waitForTap);
        break;
    case TutorialStep::CompleteAllLevels:
        fadeTo(hiddenPictureGroup, 0, 0.45).onEnd([this] { hiddenPictureGroup->setVisible(false); });
        say("seltrane_landing_tuto_step2", waitForTap);
        break;
    case TutorialStep::TryUnlock: {
        commandController->EnableTapToContinue(false);
        const auto &buttons = m_controller->boardController->GetButtonTiles();
        // Starts at 1 so that the first level, which the hand points at, is the only one left to
        // buy.
        for (qsizetype i = 1; i < buttons.size(); ++i)
            buttons[i]->ChangeState(BoardButtonElement::State::Locked);
        pointAtFirstLevel();
        say("seltrane_landing_tuto_step3", [this] { m_controller->boardController->DisableInput(false); });
        break;
    }
    case TutorialStep::GoodLuck:
        // No tap is awaited here; LevelStartRequested moves on from this step.
        say("seltrane_landing_tuto_step4", [this] { pointAtFirstLevel(); });
        break;
    }
}

void TutorialHandler::say(const char *messageKey, std::function<void()> whenShown)
{
    commandController->ShowCommand(text(QLatin1String(messageKey)), std::move(whenShown));
}

void TutorialHandler::pointAtFirstLevel()
{
    handController->PlayClickRequest(m_controller->boardController->GetButtonTiles().first());
}

void TutorialHandler::UnlockRequested()
{
    handController->StopClickRequest();
    commandController->HideCommand();
}

void TutorialHandler::UnlockCompleted()
{
    stepsController->NextStep();
}

void TutorialHandler::LevelStartRequested()
{
    handController->StopClickRequest();
    stepsController->NextStep();
}

void TutorialHandler::StepCompleted()
{
    // Steps are registered under their enum names, so renaming a TutorialStep value changes what
    // is reported.
    m_controller->RegisterTutorialStep(
        QString::fromLatin1(QMetaEnum::fromType<TutorialStep>().valueToKey(int(stepsController->CurrentStep))));
}

void TutorialHandler::TutorialCompleted()
{
    m_controller->RegisterTutorialCompleted();
}

QQuickItem *TutorialHandler::GetCanvas()
{
    return m_controller;
}

} // namespace Pelmora::Seltrane::LandingPage::Tutorial
