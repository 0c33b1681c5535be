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
QString language(); // the selected one's name: what is saved for it goes by that

inline constexpr OwedBundle SavedLife{"TrelluneLife", Category::Trellune}; // of a lost level that goes on
inline constexpr OwedBundle BoughtLives{"TrelluneLives", Category::TrelluneLives};
inline constexpr OwedBundle TrackRewards{"TrelluneTrack", Category::Trellune}; // of full tiers
inline constexpr OwedBundle TowerPrize{"TrelluneTower", Category::Trellune};

// The crossword event: whether it runs, the way between its screens, lives, and what a level brings. Its screens save
// and report through here.
class TrelluneManager : public QObject, public Service<TrelluneManager>
{
    Q_OBJECT

public:
    TrelluneManager();

    // At start-up, when the wallet is there. The event opens after some classic games.
    void Initialize();
    void ForceInitialize() { setUpEvent(); } // for testers: whatever the settings say
    bool IsLocked() const;
    // For a screen that is opened by itself, without the game: a built-in event, of which nothing is saved.
    void PlayTestEvent(const TrelluneConfig &config, int levelsWon, EventPhase phase);

    EventHandler *Events() const { return m_events.get(); } // null until the event was set up, as the next
    LeaderboardHandler *Board() const { return m_board.get(); }
    const TrelluneConfig *Config() const; // of the running event; null between events
    bool HasEnded() const;                // the event whose screens are open: see EventGameHandler

    // --- Screens ---
    void LoadLandingPageScene();
    void LoadGameplayScene(); // the current level
    void LoadMainMenuScene();
    void CloseLevel(bool isTutorial); // to the landing page; to the menu from a tutorial that is not finished

    // --- The player in the current language ---
    int GetCurrentLevel() const; // levels won; also the index of the next
    EventPhase GetEventPhase() const;
    RewardsData GetRewardData() const;
    RewardsData CountRewardPoints(); // all are on the track now; as it was before, for the screen that shows the way
    void OweTowerReward();           // once in each event
    void TowerRewardCollected();
    bool TakeLevelCompleted(); // once after each victory: the tower then shows the way up

    // --- A level. What it gives and takes is saved before the call returns. ---
    struct LevelInProgress
    {
        QList<Swap> swaps;
        int purchasedSwaps = 0;
        int purchases = 0;
    };
    CrosswordPuzzle MakePuzzle() const;
    LevelInProgress ResumeLevel(const CrosswordPuzzle &puzzle); // empty when what is saved belongs to another puzzle
    void UpdateSwapsHistory(const CrosswordPuzzle &puzzle, const QList<Swap> &swaps);
    int BoardPoints(const CrosswordPuzzle &puzzle) const; // of a victory now; 0 in the tower and after the event's end
    int LevelFinished(bool victory, const CrosswordPuzzle &puzzle); // the experience that the season pass got
    void EndGamePurchased(const LevelInProgress &level, int totalSwapsBefore, const QString &payment);

    // --- Lives ---
    int GetCurrentLivesCount() const;
    TimeSpan GetRemainingTimeToNextLife() const; // below 0: none is coming
    int GetLivesRVAdsPurchases() const;          // today
    void GiveBoughtLives(int count, const QString &payment);
    void OutOfLivesPlayRequested();

    // --- Tutorial and hints ---
    std::optional<TutorialConfig> GetTutorial() const;
    void TutorialCompleted();
    void RegisterTutorialStep(const QString &stepName);
    void OpenHelpPopup();
    bool ShowHelpPopup(); // true the first time: the landing page then explains itself
    void SaveHintUsage(const QString &hintId, const QString &payment, Hints::HintPaymentType type,
                       const CrosswordPuzzle &puzzle);

private:
    friend TrelluneDataHandler &saves();
    void setUpEvent();
    void refresh();
    void countVictory(int level, const CrosswordPuzzle &puzzle);
    void update(); // about once a second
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
        int levels = 0; // won with it
        bool operator==(const WonLevel &) const = default;
    };
    WonLevel currentLevel() const { return {eventId(), language(), GetCurrentLevel()}; }
    std::optional<WonLevel> m_won; // the tower has not yet shown it
    UIElements m_popups;
    std::optional<Leaderboard::LeaderboardVersionEntry> m_result; // of an ended board, not yet seen
    QPointer<Leaderboard::ResultPopup> m_resultPopup;
};

} // namespace Pelmora::Trellune
