#pragma once

#include "Core/Popups/UIElements.h"
#include "Economy/OwedBundle.h"
#include "Engine/Service.h"
#include "Engine/Task.h"
#include "Leaderboard/ResultPopup.h"
#include "SaveData/Records/HintPaymentType.h"
#include "Trellune/Event/EventHandler.h"
#include "Trellune/Event/LeaderboardHandler.h"
#include "SaveData/Records/EventPhase.h"
#include "Trellune/Puzzle/CrosswordPuzzle.h"

#include <QObject>
#include <QPointer>

namespace Pelmora {
class TrelluneDataHandler;
}

namespace Pelmora::Trellune {

TrelluneDataHandler &saves();
DateTime serverTime();
QString language(); // the name of the selected language, which is part of the save keys

inline constexpr OwedBundle SavedLife{"TrelluneLife", Category::Trellune}; // given back when a lost level continues
inline constexpr OwedBundle BoughtLives{"TrelluneLives", Category::TrelluneLives};
inline constexpr OwedBundle TrackRewards{"TrelluneTrack", Category::Trellune}; // for full tiers
inline constexpr OwedBundle TowerPrize{"TrelluneTower", Category::Trellune};

// The crossword event: whether it is running, switching between its screens, lives, and the results of levels. Its
// screens save and report through this class.
class TrelluneManager : public QObject, public Service<TrelluneManager>
{
    Q_OBJECT

public:
    TrelluneManager();

    // Call it at start-up, after the wallet is created. The event unlocks after some classic games.
    void Initialize();
    void ForceInitialize() { setUpEvent(); } // for testers: ignores the settings
    bool IsLocked() const;
    // For screens opened without the game: starts a built-in event and saves nothing.
    void PlayTestEvent(const TrelluneConfig &config, int levelsWon, EventPhase phase);

    EventHandler *Events() const { return m_events.get(); } // null until the event is set up, like Board()
    LeaderboardHandler *Board() const { return m_board.get(); }
    const TrelluneConfig *Config() const; // of the running event; null between events
    bool HasEnded() const;                // whether the event of the open screens has ended: see EventGameHandler

    // --- Screens ---
    void LoadLandingPageScene();
    void LoadGameplayScene(); // opens the current level
    void LoadMainMenuScene();
    void CloseLevel(bool isTutorial); // back to the landing page, or to the menu from an unfinished tutorial

    // --- The player's progress in the current language ---
    int GetCurrentLevel() const; // number of levels won, which is also the index of the next one
    EventPhase GetEventPhase() const;
    RewardsData GetRewardData() const;
    RewardsData CountRewardPoints(); // adds all won points to the track; returns the state before, for the animation
    void OweTowerReward();           // only once per event
    void TowerRewardCollected();
    bool TakeLevelCompleted(); // true once after each victory, for the animation in the tower

    // --- Levels: rewards and costs are saved before these functions return ---
    struct LevelInProgress
    {
        QList<Swap> swaps;
        int purchasedSwaps = 0;
        int purchases = 0;
    };
    CrosswordPuzzle MakePuzzle() const;
    LevelInProgress ResumeLevel(const CrosswordPuzzle &puzzle); // empty if the saved moves belong to another puzzle
    void UpdateSwapsHistory(const CrosswordPuzzle &puzzle, const QList<Swap> &swaps);
    int BoardPoints(const CrosswordPuzzle &puzzle) const; // for a victory now; 0 in the tower or after the event
    int LevelFinished(bool victory, const CrosswordPuzzle &puzzle); // returns the experience for the season pass
    void EndGamePurchased(const LevelInProgress &level, int totalSwapsBefore, const QString &payment);

    // --- Lives ---
    int GetCurrentLivesCount() const;
    TimeSpan GetRemainingTimeToNextLife() const; // negative if none is regenerating
    int GetLivesRVAdsPurchases() const;          // today
    void GiveBoughtLives(int count, const QString &payment);
    void OutOfLivesPlayRequested();

    // --- Tutorial and hints ---
    std::optional<TutorialConfig> GetTutorial() const;
    void TutorialCompleted();
    void RegisterTutorialStep(const QString &stepName);
    void OpenHelpPopup();
    bool ShowHelpPopup(); // true the first time: then the landing page shows its introduction
    void SaveHintUsage(const QString &hintId, const QString &payment, Hints::HintPaymentType type,
                       const CrosswordPuzzle &puzzle);

private:
    friend TrelluneDataHandler &saves();
    void setUpEvent();
    void refresh();
    void countVictory(int level, const CrosswordPuzzle &puzzle);
    void update(); // called about once a second
    void regenerateLives();
    void lookForResult();
    bool tellResult();
    void showResult(const Leaderboard::LeaderboardVersionEntry &entry);
    Task<> startLandingPage();
    Task<> startLevel();
    Task<> startTutorial();
    QStringList words() const;
    int eventId() const;

    std::unique_ptr<EventHandler> m_events;
    std::unique_ptr<LeaderboardHandler> m_board;
    std::optional<TrelluneConfig> m_testEvent;
    std::shared_ptr<TrelluneDataHandler> m_testSaves; // in memory only
    struct WonLevel
    {
        int event = 0;
        QString language;
        int levels = 0; // including this one
        bool operator==(const WonLevel &) const = default;
    };
    WonLevel currentLevel() const { return {eventId(), language(), GetCurrentLevel()}; }
    std::optional<WonLevel> m_won; // until the tower has shown it
    UIElements m_popups;
    std::optional<Leaderboard::LeaderboardVersionEntry> m_result; // of an ended leaderboard, not yet shown
    QPointer<Leaderboard::ResultPopup> m_resultPopup;
};

} // namespace Pelmora::Trellune
