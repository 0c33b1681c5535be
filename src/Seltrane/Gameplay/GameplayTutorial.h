/*
 * Declares the tutorial steps and the view that plays them on the board of the game screen. The
 * view implements the handler interface of the steps controller, so RunStep, StepCompleted and
 * TutorialCompleted are its callbacks, while the game screen reports found words and traces.
 */
#pragma once

#include "Core/Tutorial/TutorialCommandController.h"
#include "Core/Tutorial/TutorialHandController.h"
#include "Core/Tutorial/TutorialStepsController.h"
#include "Engine/View.h"
#include "Seltrane/Levels/TutorialConfig.h"

#include <QObject>
#include <QSet>
#include <QtQml/qqmlregistration.h>

#include <memory>

namespace Pelmora::Seltrane::Gameplay {

class GameplayController;

namespace Tutorial {

// Q_ENUM needs a class with a meta-object. StepCompleted uses it to turn a step into its name.
class TutorialStepTerms
{
    Q_GADGET

public:
    // The order matters: the index of a word is its distance from FirstWord.
    enum class TutorialStep { GameplayWait, Welcome, FirstWord, SecondWord, ThirdWord, Congrats };
    Q_ENUM(TutorialStep)
};
using TutorialStep = TutorialStepTerms::TutorialStep;

// Teaches tracing before the first level: the board shows one word at a time, and a hand traces it. Template
// "Seltrane/GameplayTutorial".
class TutorialHandler : public View, public ITutorialStepsHandler
{
    Q_OBJECT
    QML_NAMED_ELEMENT(GameplayTutorial)

public:
    using View::View;

    // The controller must already have its board, and its word lists should be filled, since they
    // colour the tiles.
    void Initialize(GameplayController *controller, const TutorialConfig &tutorialConfig);

    void WordCompleted();
    void SetPlayerSelection(bool inSelection); // hides the hand while the player is tracing

    QSet<QString> GetWordsStartingBy(TilePosition position) const;
    QSet<QString> GetWordsUsedBy(TilePosition position) const;

    void RunStep() override;
    void StepCompleted() override;
    void TutorialCompleted() override;
    QQuickItem *GetCanvas() override;

private:
    Task<> begin();
    void askForWord(int index);
    void showBoard(const LetterGrid &letters);
    void ActivateTutorialHand(const TutorialWord &word);

    GameplayController *m_controller = nullptr;
    TutorialConfig m_config;
    // These three are null until begin has passed the first frame.
    std::unique_ptr<TutorialCommandController> commandController;
    std::unique_ptr<TutorialHandController> handController;
    std::unique_ptr<TutorialStepsController<TutorialStep>> stepsController;
    // True while a word step is shown, which allows the hand to be played again.
    bool m_showsWord = false;
};

} // namespace Tutorial
} // namespace Pelmora::Seltrane::Gameplay
