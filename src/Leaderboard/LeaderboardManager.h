#pragma once

#include "Core/Popups/UIElements.h"
#include "Core/Transitions/TransitionScreen.h"
#include "Engine/Service.h"
#include "Leaderboard/Boards.h"
#include "Leaderboard/LeaderboardDataHandler.h"
#include "Leaderboard/LeaderboardEventManager.h"
#include "Leaderboard/LeaderboardUtilities.h"
#include "Core/GameEvents/GameEvents.h"

#include <QHash>
#include <QSet>

#include <map>

namespace Pelmora::Leaderboard {

class LeaderboardPanel;

// The last score on a board, for the results screen.
struct ScoreSubmition
{
    int PointsAdded = 0;
    Leaderboard::GameMode GameMode = Leaderboard::GameMode::Invalid;
    std::optional<LeaderboardEntry> PlayerEntry; // from before the game, until the boards are loaded again
    bool DataSynched = false;
    std::optional<int> RankBefore = PlayerEntry ? std::optional(PlayerEntry->rank) : std::nullopt;
};

// Standing boards that have ended and whose result the player hasn't seen.
using ArchivedData = std::map<GameMode, LeaderboardVersionEntry>;

// The boards of the selected language. There are standing boards, which reset from time to time, and a board for each
// event. While events are switched on, the screens only show event boards.
class LeaderboardManager : public QObject, public Service<LeaderboardManager>
{
    Q_OBJECT

public:
    struct Board
    {
        QString id;
        std::optional<Platform::LeaderboardVersions> versions;
        std::optional<LeaderboardEntry> playerEntry;
        std::optional<EntriesRequestResult> top;
        QHash<QString, RealtimeLeaderboardEntry> players; // by id, as far as known; only on event boards
        bool isAnswered = false;                          // by the service, when it was last asked
    };

    LeaderboardManager();

    void Initialize(const QString &languageId); // call it each time a language is set
    void UpdateData();
    void RefreshBoard(GameMode mode); // call it when a screen opens with this board: other players keep scoring

    bool IsReady() const { return m_isReady; }
    static bool IsLocked(); // at the player's level
    static bool IsEventsAvailable();
    const LeaderboardEventManager &events() const { return m_events; }

    const Board &standing(GameMode mode) const { return m_standing.at(mode); }
    const Board &event(GameMode mode) const { return m_event.at(mode); }

    DateTime GetSoonerEndTime() const; // when the first of the shown boards resets; the maximum date if unknown
    std::optional<DateTime> GetEndTime(const QString &leaderboardId) const; // the minimum date if not loaded
    static QString GetLeaderboardID(const QString &baseID, const QString &languageID, int eventID);

    QList<Reward> GetRewards(GameMode mode) const;           // of the standing board, from first place on
    QList<EventReward> GetEventRewards(GameMode mode) const; // of the running event

    // Shows the result of standing boards that have ended, or else the news of a new season. Called when the menu or
    // the boards open. Returns false if there is nothing to show.
    bool ShowFlow();
    void BeginVisit();  // call it when the menu opens
    void CheckEvents(); // shows the result of an ended event, then announces one that has begun
    // Whether this visit to the menu is kept for an event's result, which takes a moment to load. Other news must wait.
    bool KeepVisitForResult();
    const ArchivedData &LatestArchivedData() const { return m_archived; }

    // --- The boards over the menu, with a transition. The menu's tab shows them as a page instead. ---
    void OpenLeaderboardPanel(GameMode targetMode = GameMode::Invalid); // Invalid: the first board
    void CloseLeaderboardPanel(bool animate);
    bool IsLeaderboardOpen() const; // over the menu or as a page
    void OpenLockPopup();

    // --- Scores. The games report their results on the event bus. ---
    const std::optional<ScoreSubmition> &LatestSubmitionData() const;
    void ResetLatestSubmitionData(); // call it when another game begins
    void ResetEventScore(GameMode gameMode, const std::optional<LeaderboardEntry> &playerEntry,
                         const QString &leaderboardID);
    // The points that the current daily game has earned in its event. If empty, nothing is sent.
    std::function<std::optional<int>()> DailyPuzzleBonus = [] { return std::optional<int>(); };

signals:
    void changed(); // boards have been loaded, or are loading

private:
    using Boards = std::map<GameMode, Board>;

    // Loading
    void refresh();
    Task<> prepareData(int number);
    Task<> refreshBoard(Board *board, bool isEvent);
    void nameBoards();
    static void nameBoard(Board &board, const QString &id);
    QString eventBoardId(const BoardKind &kind) const; // of the event that scores count for now
    void followScenes();
    void listenToGames();
    Task<> loadVersions(Board *board);
    Task<> loadBoard(Board *board, bool isEvent);
    Task<> loadPlayers(Board *board);
    Task<> findFinishedBoards();
    Task<std::optional<LeaderboardVersionEntry>> findFinished(const BoardKind *kind);
    Task<> reloadAfterReset();
    void completeSubmitions();

    bool IsNew(); // whether a standing board was reset since the last call
    bool showNews();
    Task<> tellOfEvents();
    // Whether news of events may be shown: the player is in the menu and has seen no other popup there.
    bool mayTell() const;
    Task<bool> showEventResult(LeaderboardEventConfig config); // false if there was nothing to show
    void dropSeenResults();
    TransitionScreen *transition();
    const Boards &shown() const { return IsEventsAvailable() ? m_event : m_standing; }

    // Scores
    void AddDailyScore(const DailyGameEvents::Data &data);
    void AddEndlessScore(const EndlessGameEvents::Data &data);
    Task<> AddWordRunScore(WordRunGameEvents::Data data);
    void AddEventGameScore(GameMode mode, bool isVictory);
    void AddScore(GameMode mode, int attemptsCount, int hintsUsed, int resetCount);
    void AddEventScore(GameMode mode, int score);

    LeaderboardEventManager m_events;
    LeaderboardDataHandler m_queue;
    QString m_languageId;
    Boards m_standing;
    Boards m_event;
    bool m_isReady = false;
    int m_newestLoad = 0;
    bool m_isArchivedDataReady = false;
    bool m_keepsVisit = false;
    DateTime m_sceneOpened;                          // when the current scene was opened
    QHash<QString, LeaderboardEntry> m_finalEntries; // on boards of ended events, until the player has seen the result
    QSet<QString> m_unanswered;                      // boards of ended events that were asked for the player's entry
    ArchivedData m_archived;
    UIElements m_elements;
    QPointer<LeaderboardPanel> m_panel; // the one over the menu
    std::optional<ScoreSubmition> m_latestSubmition;
    std::optional<ScoreSubmition> m_latestEventSubmition;
    TaskHandle m_reload;
    TaskHandle m_eventPopups;
};

} // namespace Pelmora::Leaderboard
