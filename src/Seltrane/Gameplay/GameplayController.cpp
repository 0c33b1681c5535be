/*
 * Runs one level of the word game, from setup through tracing and judging words to the end panel.
 * A trace goes from FirstTileSelected through TileSelected to FingerReleased, which has the word
 * judged and then clears the selection. The lists in remaining shrink as words are found, and tile
 * states, progress, hints and the end of the level all follow from them. A tutorial uses the same
 * tracing and judging code, but its steps decide what comes after each word and nothing is saved
 * from here.
 */
#include "Seltrane/Gameplay/GameplayController.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Core/GameEvents/MissionReport.h"
#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Popups/PopUpLayer.h"
#include "Core/Text/DebugUtils.h"
#include "Core/Tutorial/CanvasPoint.h"
#include "Core/Widgets/Clicks.h"
#include "Economy/CurrencyIds.h"
#include "Engine/WrittenNumbers.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/SaveDataManager.h"
#include "Engine/Device.h"
#include "Engine/Saves.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Seltrane/AnalyticsHandler.h"
#include "Seltrane/Gameplay/EndGameController.h"
#include "Seltrane/Gameplay/GameplayTutorial.h"
#include "Seltrane/Gameplay/HintsHandler.h"
#include "Seltrane/Gameplay/WordsListsPanel.h"
#include "Seltrane/Levels/MatrixUtils.h"
#include "Seltrane/SeltraneManager.h"
#include "Shell/AnalyticsManager.h"

namespace Pelmora::Seltrane::Gameplay {

namespace {

Task<> uploadSaves(SaveDataManager *saves)
{
    co_await saves->CloudSaveController->SaveDataToCloudSave();
}

} // namespace

GameplayController::GameplayController(QQuickItem *parent) : View(parent) {}
// Defaulted here and not in the header, because deleting the hintsHandler pointer needs the
// complete HintsHandler type, which only this file includes.
GameplayController::~GameplayController() = default;

void GameplayController::enabled()
{
    View::enabled();
    // Listens only while the view is enabled. disabled() removes the same handler, so the two
    // calls must stay paired.
    AndroidNativeInput::BackButtonPressed.add(this, &GameplayController::HandleBackButton);
}

void GameplayController::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &GameplayController::HandleBackButton);
    View::disabled();
}

void GameplayController::started()
{
    View::started();
    // boardSolver is filled by InitializeLevel, so a level that was already set up is not replaced
    // by the test tutorial.
    if (!SeltraneManager::Instance() && !boardSolver)
        InitializeTutorial(nullptr, TutorialConfig::GetTestTutorials().first());
}

// --- Start ---

bool GameplayController::InitializeLevel(SeltraneManager *newManager, const LevelStart &start)
{
    // These three come first because GetBoardSetup reads level and languageId, and HintsHandler
    // later reads the manager. They stay set even if the board turns out to be invalid, but the
    // rest of the screen is then untouched.
    manager = newManager;
    level = start.level;
    languageId = start.languageId;
    const std::optional<LetterGrid> board = MatrixUtils::ConvertListToMatrix(GetBoardSetup());
    if (!board)
        return false;

    topBarController->Initialize(QStringLiteral("default"));
    topBarController->AddBackButton()->SetUp([this] { CloseLevel(); });
    topBarController->AddCurrencyHandler()->SetUp(CurrencyIds::GemsKey);
    topBarController->AddHelpButton()->SetUp([this] { ShowHelpPopup(); });

    foundWords = start.foundWords;
    // emplace gives each level a fresh solver, so no results of an earlier board remain in it.
    boardSolver.emplace();
    boardSolver->Solve(start.dictionary, *board);
    words = splitWords(*boardSolver, start.commonWords, start.difficulty);
    // Words from earlier visits count as found from the start. With 10 scorable words of which 4
    // were found before, 6 remain and the progress begins at 4/10.
    remaining = {without(words.scorable, foundWords), without(words.bonus, foundWords)};

    AddClickListener(wordsListsButton, this, [this] { OpenWordsLists(); });
    boardController->Initialize(this, *board, true);
    boardController->UpdateAllTiles(remaining.scorable, remaining.bonus);
    // Must come after the manager, the board and the remaining words are set: the constructor
    // looks up tiles on the board to restore saved hints and hands itself to the hint bar.
    hintsHandler = std::make_unique<HintsHandler>(this);
    showProgress();
    AnalyticsHandler::OnLevelStarted(GetBoardSetup());

    // If the player left after the last word but before the end of the level, the level ends now.
    if (remaining.scorable.isEmpty()) {
        DisableInput(true);
        startTask(this, TriggerGameOver());
    }
    return true;
}

void GameplayController::InitializeTutorial(SeltraneManager *newManager, const TutorialConfig &tutorialConfig)
{
    manager = newManager;
    topBarController->Initialize(QStringLiteral("default"));
    topBarController->AddBackButton()->SetUp([this] { CloseLevel(); });

    // The tutorial words take the place of solver results. All of them are scorable, there are no
    // bonus words, and hintsHandler stays null.
    for (const TutorialWord &word : tutorialConfig.words)
        words.scorable.append(word.word);
    remaining = words;
    AddClickListener(wordsListsButton, this, [this] { OpenWordsLists(); });
    showProgress();

    // Set before Initialize, because a non-null tutorialHandler is what marks this screen as a
    // tutorial in the other methods.
    tutorialHandler = createView<Tutorial::TutorialHandler>("Seltrane/GameplayTutorial", safeArea);
    tutorialHandler->Initialize(this, tutorialConfig);
}

// --- Tracing ---

void GameplayController::FirstTileSelected(LetterTile *tile)
{
    // A second touch during a trace is ignored, so it can't restart the word.
    if (validateInput || !m_takesInput)
        return;
    // TileSelected ignores tiles while this is false, so it must be set before the first tile is
    // passed on.
    validateInput = true;
    ResetInput();
    // The label may still show the last word or its coloured background. Both are cleared before
    // TileSelected writes the first letter.
    boardController->UpdateWordLabelText({});
    boardController->StopWordLabelBackgroundAnimation();
    TileSelected(tile);
    if (tutorialHandler)
        tutorialHandler->SetPlayerSelection(true);
}

void GameplayController::TileSelected(LetterTile *tile)
{
    if (!validateInput)
        return;
    // traceStep works on positions only, so the selected tiles are turned into a list of positions
    // in the order of the trace. Its answer decides whether the tile extends the word, undoes the
    // last step or changes nothing.
    QList<TilePosition> trace;
    for (const LetterTile *selected : selectedTiles)
        trace.append(selected->ArrayPosition);
    switch (traceStep(trace, tile->ArrayPosition)) {
    case TraceStep::Add:
        addTile(tile);
        break;
    case TraceStep::RemoveLast:
        removeLastTile();
        break;
    case TraceStep::Ignore:
        break;
    }
}

void GameplayController::addTile(LetterTile *tile)
{
    // A tile adds one letter, one line point and one entry in selectedTiles. removeLastTile takes
    // back exactly these three, so they must stay in step.
    currentWord += tile->Letter;
    boardController->UpdateWordLabelText(currentWord);
    tile->UpdateState(LetterTile::State::Selected);
    lineRenderer->AddPoint(boardController->placeOf(tile));
    selectedTiles.append(tile);
}

void GameplayController::removeLastTile()
{
    lineRenderer->RemoveLastPoint();
    // Relies on each tile adding a single character to currentWord; a longer Letter would leave a
    // part of it behind.
    currentWord.chop(1);
    boardController->UpdateWordLabelText(currentWord);
    // The tile goes back to the look that the remaining words give it, not to a fixed default
    // state.
    boardController->UpdateTileState(selectedTiles.takeLast(), remaining.scorable, remaining.bonus);
}

void GameplayController::FingerReleased()
{
    // The exchange runs first, so the trace ends even if input was disabled in the meantime. In
    // that case the word is not judged.
    if (!std::exchange(validateInput, false) || !m_takesInput || currentWord.isEmpty())
        return;
    // Judging reads currentWord, which ResetInput clears. Resetting afterwards also repaints the
    // tiles with the word already taken off the remaining lists.
    CheckInputResult();
    ResetInput();
}

void GameplayController::ResetInput()
{
    boardController->UpdateAllTiles(remaining.scorable, remaining.bonus);
    lineRenderer->ClearPoints();
    selectedTiles.clear();
    currentWord.clear();
}

// --- Checking a word ---

void GameplayController::CheckInputResult()
{
    // In the tutorial, all outcomes except Scorable bring the hand back to show the word again. A
    // scorable word moves on to the next step instead, through WordCompleted.
    switch (judgeWord(currentWord, foundWords, remaining, Texts::instance().languageId())) {
    case Judgement::Nothing:
        boardController->UpdateWordLabelText({});
        replayTutorialHand();
        break;
    case Judgement::TooShort:
        rejectWord(QStringLiteral("seltrane_short_word_subtitle"), notFoundColor);
        break;
    case Judgement::TooLong:
        rejectWord(QStringLiteral("seltrane_long_word_subtitle"), notFoundColor);
        break;
    case Judgement::AlreadyFound:
        rejectWord(QStringLiteral("seltrane_word_already_found_subtitle"), alreadyFoundColor);
        break;
    case Judgement::Scorable:
        scorableWordFound();
        break;
    case Judgement::Bonus:
        bonusWordFound();
        break;
    case Judgement::Invalid:
        rejectWord(QStringLiteral("seltrane_invalid_word_subtitle"), notFoundColor);
        break;
    }
}

void GameplayController::rejectWord(const QString &messageKey, const QColor &color)
{
    boardController->AnimateInfoLabel(messageKey);
    // The label is cleared in the callback and not at once, so the player can still read the
    // rejected word during the animation.
    boardController->AnimateWordLabelBackground(color, true, [this] {
        boardController->UpdateWordLabelText({});
        replayTutorialHand();
    });
}

// Also reports the word to the missions, in the same save.
void GameplayController::saveFoundWord()
{
    // Done in the tutorial too, so that judgeWord knows the word if it is traced again. Only the
    // saving and the mission report are skipped there.
    foundWords.append(currentWord);
    if (tutorialHandler)
        return;
    const SaveAsOne together;
    // hintsHandler is set here: outside the tutorial, words can only be traced after
    // InitializeLevel, which creates it.
    if (manager)
        manager->SaveFoundWords(foundWords, hintsHandler->randomWordHintWord);
    reportMission(AchievementType::FindXWordsInSeltrane);
}

void GameplayController::scorableWordFound()
{
    // Removed before anything else, because the completion check, the progress and the repaint in
    // ResetInput all read this list.
    remaining.scorable.removeOne(currentWord);
    if (hintsHandler)
        hintsHandler->CheckRandomWordHintUsage(currentWord);
    saveFoundWord();
    const bool isLevelComplete = remaining.scorable.isEmpty();
    // Blocks new traces during the final animations. In a level, the end of the game follows.
    if (isLevelComplete)
        DisableInput(true);

    const QPointF bar(Stage::Width / 2, CanvasMiddle(progressBar).y());
    // wordsFound already returns the new count, but its signal waits for this callback, so the
    // text and the bar change together. The callbacks read the word lists and not currentWord,
    // which FingerReleased clears right after this method.
    boardController->AnimateWordFound(bar, currentWord, [this] {
        emit wordsFoundChanged();
        // With 10 scorable words and 7 remaining, 10 - 7 = 3 words are counted as found.
        progressBar
            ->fillTo(share(int(words.scorable.size() - remaining.scorable.size()), int(words.scorable.size())), 0.5)
            .onEnd([this] {
                if (tutorialHandler)
                    tutorialHandler->WordCompleted();
            });
    });
    boardController->UpdateWordLabelText({});
    boardController->AnimateWordLabelBackground(foundColor, false);
    // The tutorial ends through its own steps, so finding its last word must not open the end
    // panel.
    if (isLevelComplete && !tutorialHandler)
        startTask(this, TriggerGameOver());
}

void GameplayController::bonusWordFound()
{
    // Declared before saveFoundWord, so that it spans the found word and both mission reports.
    const SaveAsOne together;
    remaining.bonus.removeOne(currentWord);
    saveFoundWord();
    reportMission(AchievementType::FindXBonusWordsInSeltrane);
    boardController->AnimateInfoLabel(QStringLiteral("seltrane_bonus_word_found_subtitle"));
    boardController->AnimateWordFound(CanvasMiddle(wordsListsButton), currentWord, [this] { replayTutorialHand(); });
    boardController->UpdateWordLabelText({});
    boardController->AnimateWordLabelBackground(foundColor, false);
}

void GameplayController::replayTutorialHand()
{
    if (tutorialHandler)
        tutorialHandler->SetPlayerSelection(false);
}

// --- The end ---

Task<> GameplayController::TriggerGameOver()
{
    constexpr double SecondsToSeeTheWord = 0.5;
    // The last word stays in view for half a second before the end panel covers the level.
    co_await seconds(SecondsToSeeTheWord);
    // Includes bonus words from earlier visits: with 5 in words and 2 remaining, 3 were found.
    const int bonusFound = int(words.bonus.size() - remaining.bonus.size());
    // Called before the panel opens, because the panel shows the experience it returns. Without a
    // manager there is none, so 0 is shown.
    const int experience =
        manager ? manager->LevelFinished(GetBoardSetup(), 1, int(words.scorable.size()), bonusFound) : 0;
    endGameController->Open(this, {int(words.scorable.size()), bonusFound, experience});
    // Started after LevelFinished and on the save manager, not on this screen. Each manager below
    // is optional and skipped when it is absent.
    if (SaveDataManager *saves = SaveDataManager::Instance())
        startTask(saves, uploadSaves(saves));
    if (AnalyticsManager *analytics = AnalyticsManager::Instance())
        analytics->SendEndGameEventOnAdjust();
    if (GameEventsManager *events = GameEventsManager::Instance())
        events->SeltraneGameFinished(true);
}

void GameplayController::CloseLevel()
{
    if (manager)
        manager->CloseLevel(tutorialHandler);
    else
        DebugUtils::Log(QStringLiteral("Seltrane Close level requested!"));
}

void GameplayController::HandleBackButton()
{
    // A press is ignored while a popup is open, so it doesn't close the level underneath.
    if (isActiveInHierarchy() && !IsPopupOpen())
        CloseLevel();
}

// --- Hints ---

QSet<QString> GameplayController::GetWordsStartingBy(const LetterTile *tile) const
{
    // The tutorial is asked first because it has no solver. If neither exists, the result is an
    // empty set.
    return tutorialHandler ? tutorialHandler->GetWordsStartingBy(tile->ArrayPosition)
           : boardSolver   ? boardSolver->WordsStartingInTile[tile->ArrayPosition]
                           : QSet<QString>();
}

QSet<QString> GameplayController::GetWordsUsedBy(const LetterTile *tile) const
{
    return tutorialHandler ? tutorialHandler->GetWordsUsedBy(tile->ArrayPosition)
           : boardSolver   ? boardSolver->WordsUsedPerTile[tile->ArrayPosition]
                           : QSet<QString>();
}

// Doesn't choose the last word of the list while there are others.
QList<TilePosition> GameplayController::ActivateRandomWordHint()
{
    const int count = int(remaining.scorable.size());
    // The upper bound is exclusive: with 5 words, randomInt(0, 4) gives 0 to 3, and a single word
    // gets index 0. The list must not be empty, which IsHintUsable checks beforehand.
    const QString word = remaining.scorable[count > 1 ? randomInt(0, count - 1) : 0];
    const QList<TilePosition> tiles = boardSolver->TileComboPerWord.value(word);
    hintsHandler->ActivateRandomWordHint(tiles);
    // Returned so that PaymentSucceeded can save which tiles are hinted.
    return tiles;
}

int GameplayController::GetLevelIndex() const
{
    return manager ? manager->GetLevelIndex(level) : -1;
}

// --- Parts of the screen ---

void GameplayController::DisableInput(bool disable)
{
    m_takesInput = !disable;
    emit takesInputChanged();
}

void GameplayController::DisableWordListButton(bool disable)
{
    wordsListsButton->setEnabled(!disable);
}

void GameplayController::showProgress()
{
    emit wordsFoundChanged();
    // Sets the bar directly, for the start of a level. scorableWordFound animates it instead.
    progressBar->fill(share(int(words.scorable.size() - remaining.scorable.size()), int(words.scorable.size())));
}

QString GameplayController::wordsFound() const
{
    return writtenFraction(words.scorable.size() - remaining.scorable.size(), words.scorable.size());
}

void GameplayController::OpenWordsLists()
{
    elements
        .GetObjById<WordsListsPanel>(QStringLiteral("WordsLists"), QStringLiteral("Seltrane/WordsListsPanel"), this)
        ->OpenPanel(words, foundWords);
}

void GameplayController::ShowHelpPopup()
{
    elements.GetObjById<View>(QStringLiteral("HelpPopup"), QStringLiteral("Seltrane/GameplayHelp"), this)
        ->setActive(true);
}

} // namespace Pelmora::Seltrane::Gameplay
