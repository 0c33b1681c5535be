#pragma once

#include "EventGames/Hints/HintsManager.h"
#include "EventGames/TopBar/TopBarController.h"
#include "Trellune/Game/GridManager.h"
#include "Trellune/TrelluneManager.h"

namespace Pelmora::Trellune {

class EndGameController;
class HintsHandler;
class TutorialHandler;

// The screen of a level. Handles the player's moves and their results.
class GameplayController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::TopBarController *topBar MEMBER m_topBar)
    Q_PROPERTY(Pelmora::Trellune::GridManager *grid MEMBER m_grid)
    Q_PROPERTY(Pelmora::Hints::HintsManager *hintBar MEMBER m_hintBar)
    Q_PROPERTY(QQuickItem *topContent MEMBER m_topContent) // the level and the swap counter
    Q_PROPERTY(QQuickItem *endOfLevel MEMBER m_endOfLevel) // the parent of the screens at the end of a level
    Q_PROPERTY(QString levelText MEMBER m_levelText NOTIFY changed)
    Q_PROPERTY(int remainingSwaps READ remainingSwaps NOTIFY changed)
    Q_PROPERTY(bool fewSwapsLeft READ fewSwapsLeft NOTIFY changed)

public:
    explicit GameplayController(QQuickItem *parent = nullptr);
    ~GameplayController() override;

    void InitializeLevel();
    void InitializeTutorial(const TutorialConfig &tutorial);

    int ZeroBasedCurrentLevel = 0; // of this puzzle; after a victory, the saved level is already the next one
    int GainedExperience = 0;      // season pass experience for a victory
    int GainedBoardPoints = 0;     // leaderboard points for a victory
    const CrosswordPuzzle &puzzle() const { return *m_puzzle; }
    GridManager *grid() const { return m_grid; }
    QQuickItem *topContent() const { return m_topContent; }
    QQuickItem *endOfLevel() const { return m_endOfLevel; }

    // --- Moves ---
    bool IsInputDisabled() const { return m_inputDisabled; }
    void DisableInput(bool disable);
    void SelectNode(Position cell); // picks the first letter, or swaps it with this one
    void DeselectAll();
    std::optional<Position> SelectedNode() const { return m_selected; }
    void SwapNodes(const Swap &swap, bool addHistory); // counts and saves it at once, then shows it
    void CompleteMove();                               // ends the animation of the last swap
    std::optional<Swap> LastSwap() const;
    void RemoveLastSwap() { m_level.swaps.removeLast(); }

    // --- After a lost level ---
    int GetEndGamePurchasesCount() const { return m_level.purchases; }
    void EndGamePurchased(int swaps, const QString &payment); // saved together with the payment
    void ContinueLevel();

    void ShowCountedSwaps(int remaining); // while the result turns them into points; -1: shows the real number
    void RestartLevel();
    void CloseLevel();

signals:
    void changed();

protected:
    void enabled() override;
    void started() override;
    void disabled() override;

private:
    void show(const QString &levelText);
    void addBackButton();
    int remainingSwaps() const;
    bool fewSwapsLeft() const;
    void finishMove();
    void selectWhatWasTapped();
    void reportWords();
    void endIfOver();
    bool canStillGoOn() const;
    Task<> TriggerGameOver(bool victory);
    void handleBackButton();

    TopBarController *m_topBar = nullptr;
    GridManager *m_grid = nullptr;
    Hints::HintsManager *m_hintBar = nullptr;
    QQuickItem *m_topContent = nullptr;
    QQuickItem *m_endOfLevel = nullptr;
    QString m_levelText;

    std::unique_ptr<TrelluneManager> m_testManager; // when the screen is opened without the game
    std::unique_ptr<CrosswordPuzzle> m_puzzle;
    TrelluneManager::LevelInProgress m_level;
    std::optional<Position> m_selected;
    QList<Position> m_tappedMeanwhile; // while two letters are swapping
    bool m_isMoving = false;
    Tween m_move;
    bool m_inputDisabled = true;
    int m_completedWords = 0; // already reported to the missions
    int m_countedSwaps = -1;
    std::unique_ptr<HintsHandler> m_hints;
    std::unique_ptr<TutorialHandler> m_tutorial;
    std::unique_ptr<EndGameController> m_end;
};

} // namespace Pelmora::Trellune
