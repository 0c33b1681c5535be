/*
 * Declares the level screen and the data that starts it. QML supplies the parts of the screen
 * through properties, then exactly one of InitializeLevel and InitializeTutorial sets up the play.
 * The board reports touches to the tracing methods, while the hints and the tutorial query the
 * remaining words and switch input on and off. Both modes share the word lists and the trace
 * state, and a set tutorialHandler tells them apart.
 */
#pragma once

#include "Core/Popups/UIElements.h"
#include "EventGames/Hints/HintsManager.h"
#include "EventGames/TopBar/TopBarController.h"
#include "Seltrane/FillingBar.h"
#include "Seltrane/Gameplay/LetterBoard.h"
#include "Seltrane/Gameplay/TraceRules.h"
#include "Seltrane/Gameplay/UILineRenderer.h"
#include "Seltrane/Levels/LevelWords.h"
#include "Seltrane/Levels/TutorialConfig.h"

#include <memory>

namespace Pelmora::Seltrane {

class SeltraneManager;

namespace Gameplay {

class EndGameController;
class HintsHandler;
namespace Tutorial {
class TutorialHandler;
}

// Everything needed to start a level.
struct LevelStart
{
    // Given to the solver together with the board to find the words that can be traced.
    QHash<int, WordList> dictionary;
    // Together with the difficulty, these decide how the solved words are split into scorable and
    // bonus ones.
    QStringList commonWords;
    Level level;
    Difficulty difficulty;
    QStringList foundWords; // on earlier visits
    QString languageId;     // the language of the board
};

// The screen of a level: the player traces words and finishes the level by finding all scorable ones. Without a
// SeltraneManager, it plays the built-in tutorial and saves nothing.
class GameplayController : public View
{
    Q_OBJECT
    QML_NAMED_ELEMENT(SeltraneGame)
    Q_PROPERTY(Pelmora::TopBarController *topBarController MEMBER topBarController)
    Q_PROPERTY(Pelmora::Seltrane::FillingBar *progressBar MEMBER progressBar)
    Q_PROPERTY(Pelmora::Seltrane::Gameplay::UILineRenderer *lineRenderer MEMBER lineRenderer)
    Q_PROPERTY(Pelmora::Seltrane::Gameplay::BoardController *boardController MEMBER boardController)
    Q_PROPERTY(Pelmora::Seltrane::Gameplay::EndGameController *endGameController MEMBER endGameController)
    Q_PROPERTY(Pelmora::Hints::HintsManager *hintsManager MEMBER hintsManager)
    Q_PROPERTY(QQuickItem *wordsListsButton MEMBER wordsListsButton)
    Q_PROPERTY(QQuickItem *safeArea MEMBER safeArea)
    Q_PROPERTY(QColor foundColor MEMBER foundColor)
    Q_PROPERTY(QColor alreadyFoundColor MEMBER alreadyFoundColor)
    Q_PROPERTY(QColor notFoundColor MEMBER notFoundColor)
    Q_PROPERTY(QString wordsFound READ wordsFound NOTIFY wordsFoundChanged) // "3/10"
    Q_PROPERTY(bool takesInput READ TakesInput NOTIFY takesInputChanged)

public:
    explicit GameplayController(QQuickItem *parent = nullptr);
    ~GameplayController() override;

    // Returns false if the level has no valid board.
    bool InitializeLevel(SeltraneManager *manager, const LevelStart &start);
    // Leaves boardSolver and hintsHandler empty, so ActivateRandomWordHint must not be called
    // afterwards.
    void InitializeTutorial(SeltraneManager *manager, const TutorialConfig &tutorialConfig);

    // --- The board ---
    void FirstTileSelected(LetterTile *tile);
    // Has an effect only between FirstTileSelected and FingerReleased.
    void TileSelected(LetterTile *tile);
    void FingerReleased();
    QSet<QString> GetWordsStartingBy(const LetterTile *tile) const;
    QSet<QString> GetWordsUsedBy(const LetterTile *tile) const;
    // Clears the word, the line and the selection and repaints the tiles, but doesn't end the
    // trace: validateInput stays as it is.
    void ResetInput();

    // --- Hints and the tutorial ---
    SeltraneManager *Manager() const { return manager; } // null outside the event
    // Needs a solved level with at least one scorable word remaining.
    QList<TilePosition> ActivateRandomWordHint();
    // Refers to the live list, which shrinks with each word found. Copy it to keep a snapshot.
    const QStringList &GetRemainingScorableWords() const { return remaining.scorable; }
    const QStringList &GetRemainingBonusWords() const { return remaining.bonus; }
    QString GetBoardSetup() const { return level.GetBoardByLanguageId(languageId); }
    int GetLevelIndex() const;
    // Stops new traces from starting. A trace already in progress is dropped without being judged
    // when the finger is lifted.
    void DisableInput(bool disable);
    bool TakesInput() const { return m_takesInput; }
    void DisableWordListButton(bool disable);

    void OpenWordsLists();
    void ShowHelpPopup();
    void CloseLevel();

    // Set from QML and used without null checks, so these must be assigned before a level or
    // tutorial is initialized.
    TopBarController *topBarController = nullptr;
    FillingBar *progressBar = nullptr;
    UILineRenderer *lineRenderer = nullptr;
    BoardController *boardController = nullptr;
    EndGameController *endGameController = nullptr;
    // Used by the constructor of HintsHandler, which registers itself there.
    Hints::HintsManager *hintsManager = nullptr;
    QQuickItem *wordsListsButton = nullptr;
    QQuickItem *safeArea = nullptr;
    // foundColor serves scorable and bonus words alike. notFoundColor serves words that are too
    // short, too long or invalid.
    QColor foundColor, alreadyFoundColor, notFoundColor;

signals:
    // Also the notifier of the wordsFound text, so it must be emitted whenever the progress should
    // be redrawn.
    void wordsFoundChanged();
    void takesInputChanged();

protected:
    void enabled() override;
    void started() override;
    void disabled() override;

private:
    QString wordsFound() const;
    void addTile(LetterTile *tile);
    void removeLastTile();
    void CheckInputResult();
    void rejectWord(const QString &messageKey, const QColor &color);
    void saveFoundWord();
    void scorableWordFound();
    void bonusWordFound();
    void replayTutorialHand();
    void showProgress();
    Task<> TriggerGameOver();
    void HandleBackButton();

    SeltraneManager *manager = nullptr;
    Level level;
    QString languageId;
    std::optional<BoardSolver> boardSolver; // empty in the tutorial
    // The complete lists, unchanged after setup. They give the totals.
    LevelWords words;
    // The part of words not found yet. Progress and bonus counts are the difference in size
    // between the two, so a found word must be removed here and never from words.
    LevelWords remaining;
    // In the order of finding, with earlier visits first and the newest word last.
    QStringList foundWords;
    // Runs parallel to currentWord and the points of the line: three selected tiles mean three
    // letters and three points.
    QList<LetterTile *> selectedTiles;
    QString currentWord;
    bool validateInput = false; // a trace is in progress
    bool m_takesInput = true;
    std::unique_ptr<HintsHandler> hintsHandler; // null in the tutorial
    // Becomes null by itself if the tutorial view is destroyed.
    QPointer<Tutorial::TutorialHandler> tutorialHandler;
    UIElements elements;
};

} // namespace Gameplay
} // namespace Pelmora::Seltrane
