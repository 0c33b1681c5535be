/*
 * Leads the player through a fixed row of steps: a welcome, up to three words to trace and a
 * closing message. Initialize prepares an empty board, and begin creates the controllers one frame
 * later and starts the steps. RunStep then shows either a message that waits for a tap or a board
 * with one word and a moving hand. A found word comes back from the game screen through
 * WordCompleted, which requests the next step.
 */
#include "Seltrane/Gameplay/GameplayTutorial.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Tutorial/CanvasPoint.h"
#include "Engine/Texts.h"
#include "Seltrane/Gameplay/GameplayController.h"
#include "Seltrane/SeltraneManager.h"

#include <QMetaEnum>

namespace Pelmora::Seltrane::Gameplay::Tutorial {

void TutorialHandler::Initialize(GameplayController *controller, const TutorialConfig &tutorialConfig)
{
    m_controller = controller;
    m_config = tutorialConfig;
    // The button stays disabled until the callback of the first word command turns it on.
    controller->DisableWordListButton(true);
    controller->boardController->Initialize(controller, emptyGrid(m_config), false);
    startTask(this, begin());
}

// The positions of the board and its tiles are only known after the first frame.
Task<> TutorialHandler::begin()
{
    co_await nextFrame();
    showBoard(emptyGrid(m_config));
    const QQuickItem *below = m_controller->boardController->bottomContainer;
    // Half the height above the middle is the top edge of the container: with the middle at y =
    // 1500 and a height of 400, the point lies at 1300.
    commandController = std::make_unique<TutorialCommandController>(
        this, CanvasMiddle(below) - QPointF(0, below->height() / 2), QPointF(0.5, 1), 1000, 210);
    handController = std::make_unique<TutorialHandController>(this);
    // These must all exist before NextStep, because RunStep uses them without checks. RunStep must
    // not run for GameplayWait, whose word index would be 0 - 2 = -2.
    stepsController = std::make_unique<TutorialStepsController<TutorialStep>>(
        this, QList<TutorialStep>{TutorialStep::GameplayWait, TutorialStep::Welcome, TutorialStep::FirstWord,
                                  TutorialStep::SecondWord, TutorialStep::ThirdWord, TutorialStep::Congrats});
    stepsController->NextStep();
}

void TutorialHandler::RunStep()
{
    const TutorialStep step = stepsController->CurrentStep;
    if (step == TutorialStep::Welcome || step == TutorialStep::Congrats) {
        // Keeps SetPlayerSelection from playing the old hand path over the empty board.
        m_showsWord = false;
        showBoard(emptyGrid(m_config));
        commandController->EnableTapToContinue(true);
        const char *message =
            step == TutorialStep::Welcome ? "seltrane_gameplay_tuto_welcome" : "seltrane_gameplay_tuto_congrats";
        // Taps count only once the command calls back, and askForWord turns them off again for the
        // word steps.
        commandController->ShowCommand(text(QLatin1String(message)), [this] { stepsController->waitTap = true; });
        return;
    }
    // SecondWord is 3 and FirstWord is 2, which gives index 1. The word steps must therefore stay
    // consecutive in the enum.
    askForWord(int(step) - int(TutorialStep::FirstWord));
}

void TutorialHandler::askForWord(int index)
{
    stepsController->waitTap = false;
    // With two words, ThirdWord gives index 2, so the closing message is shown in its place.
    if (index >= m_config.words.size()) { // there are fewer words than steps
        stepsController->CurrentStep = TutorialStep::Congrats;
        RunStep();
        return;
    }
    const TutorialWord &word = m_config.words[index];
    commandController->EnableTapToContinue(false);
    commandController->ShowCommand(
        text(QStringLiteral("seltrane_gameplay_tuto_word")).replace(QStringLiteral("%word%"), word.word),
        [this] { m_controller->DisableWordListButton(false); });
    m_controller->DisableInput(false);
    // The board must show the word before the hand starts, because the path is built from the
    // tiles on it.
    showBoard(gridOfWord(m_config, word));
    ActivateTutorialHand(word);
}

void TutorialHandler::showBoard(const LetterGrid &letters)
{
    BoardController *board = m_controller->boardController;
    board->ReplaceTiles(letters);
    // Replaced tiles need their state set from the remaining words. The bonus list is empty
    // because the tutorial has no bonus words.
    board->UpdateAllTiles(m_controller->GetRemainingScorableWords(), {});
}

void TutorialHandler::ActivateTutorialHand(const TutorialWord &word)
{
    QList<QPointF> path;
    for (const TilePosition position : word.positions) {
        // A position without a tile is left out, and the hand goes straight on to the next one.
        if (const LetterTile *tile = m_controller->boardController->GetLetterTile(position))
            path.append(CanvasMiddle(tile));
    }
    m_showsWord = true;
    handController->StartHandPath(path);
}

void TutorialHandler::SetPlayerSelection(bool inSelection)
{
    if (inSelection)
        handController->StopHandPath();
    else if (m_showsWord)
        handController->PlayHandPath();
}

void TutorialHandler::WordCompleted()
{
    // Called when the progress bar has filled up, so the hand must stop before the next step
    // changes the board.
    handController->StopHandPath();
    stepsController->NextStep();
}

void TutorialHandler::StepCompleted()
{
    // The name of the enum value is what gets registered, for example "FirstWord". Renaming a
    // value changes the registered text.
    const QString step =
        QString::fromLatin1(QMetaEnum::fromType<TutorialStep>().valueToKey(int(stepsController->CurrentStep)));
    if (SeltraneManager *manager = m_controller->Manager())
        manager->RegisterTutorialStep(step);
    else
        DebugUtils::Log(QStringLiteral("Tutorial step registration requested! Step: ") + step);
}

void TutorialHandler::TutorialCompleted()
{
    // The completion is reported before the level is closed.
    if (SeltraneManager *manager = m_controller->Manager())
        manager->GameplayTutorialCompleted();
    else
        DebugUtils::Log(QStringLiteral("Seltrane Save tutorial completed requested!"));
    m_controller->CloseLevel();
}

QQuickItem *TutorialHandler::GetCanvas()
{
    // The canvas is the whole game screen, not this view.
    return m_controller;
}

QSet<QString> TutorialHandler::GetWordsStartingBy(TilePosition position) const
{
    QSet<QString> words;
    for (const TutorialWord &word : m_config.words) {
        // first() needs a non-empty list, so a word without positions is skipped. All words of the
        // tutorial are searched, not only the one on the board.
        if (!word.positions.isEmpty() && word.positions.first() == position)
            words.insert(word.word);
    }
    return words;
}

QSet<QString> TutorialHandler::GetWordsUsedBy(TilePosition position) const
{
    QSet<QString> words;
    for (const TutorialWord &word : m_config.words) {
        // Any place in the word counts, including the first, so this set contains all words that
        // GetWordsStartingBy returns for the same position.
        if (word.positions.contains(position))
            words.insert(word.word);
    }
    return words;
}

} // namespace Pelmora::Seltrane::Gameplay::Tutorial
