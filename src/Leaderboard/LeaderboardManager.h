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

#include <map>

namespace Pelmora::Leaderboard {

class LeaderboardPanel;

// The last score of a family of boards, for the results.
struct ScoreSubmition
{
    int PointsAdded = 0;
    Leaderboard::GameMode GameMode = Leaderboard::GameMode::Invalid;
    std::optional<LeaderboardEntry> PlayerEntry; // as before the game, until the boards were loaded again
    bool DataSynched = false;
    std::optional<int> RankBefore = PlayerEntry ? std::optional(PlayerEntry->rank) : std::nullopt;
};

// Finished standing boards whose result the player has not seen.
using ArchivedData = std::map<GameMode, LeaderboardVersionEntry>;

// The boards of the selected language. There are two families: standing boards that start anew from time to time, and
// one for each event. While events are switched on, the screens show theirs only.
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
        QList<RealtimeLeaderboardEntry> players; // one for each top entry, in events
    };

    LeaderboardManager();

    void Initialize(const QString &languageId); // for each language that is set
    void UpdateData();
    void RefreshBoard(GameMode mode); // the others play on: for who looks at it

    bool IsReady() const { return m_isReady; }
    static bool IsLocked(); // for players of this level
    static bool IsEventsAvailable();
    const LeaderboardEventManager &events() const { return m_events; }

    const Board &standing(GameMode mode) const { return m_standing.at(mode); }
    const Board &event(GameMode mode) const { return m_event.at(mode); }

    DateTime GetSoonerEndTime() const; // when the first of the shown boards starts anew; else the maximum date
    std::optional<DateTime> GetEndTime(const QString &leaderboardId) const; // the minimum date: not loaded
    static QString GetLeaderboardID(const QString &baseID, const QString &languageID, int eventID);

    QList<Reward> GetRewards(GameMode mode) const;           // of the standing board, for the first place on
    QList<EventReward> GetEventRewards(GameMode mode) const; // of the running event

    // The result of a board that has ended, or else the news of a new one. When the menu or the boards open. False:
    // there is nothing to tell.
    bool ShowFlow();
    void BeginVisit();         // the menu opens
    void CheckEvents();        // the result of one that has ended, then one that has begun
    bool KeepVisitForResult(); // of the menu, whose news then wait: a prize comes first, but takes a moment to find
    const ArchivedData &LatestArchivedData() const { return m_archived; }

    // --- The boards over the menu, opened and closed behind a wipe. Its tab shows them as a page. ---
    void OpenLeaderboardPanel(GameMode targetMode = GameMode::Invalid); // Invalid: the first board
    void CloseLeaderboardPanel(bool animate);
    bool IsLeaderboardOpen() const; // either way
    void OpenLockPopup();

    // --- Scores. The games tell their results on the event bus. ---
    const std::optional<ScoreSubmition> &LatestSubmitionData() const;
    void ResetLatestSubmitionData(); // another game begins
    void ResetEventScore(GameMode gameMode, const std::optional<LeaderboardEntry> &playerEntry,
                         const QString &leaderboardID);
    // What the running daily game has earned in its event. Without it nothing is sent there.
    std::function<std::optional<int>()> DailyPuzzleBonus = [] { return std::optional<int>(); };

signals:
    void changed(); // boards were loaded, or are loading

private:
    using Boards = std::map<GameMode, Board>;

    // Loading
    void refresh();
    Task<> prepareData(int number);
    Task<> refreshBoard(GameMode mode);
    void nameBoards();
    static void nameBoard(Board &board, const QString &id);
    QString eventBoardId(const BoardKind &kind) const; // for what is played now
    void followScenes();
    void listenToGames();
    Task<> loadVersions(Board *board);
    Task<> loadBoard(Board *board, bool withPlayers);
    Task<> findFinishedBoards();
    Task<std::optional<LeaderboardVersionEntry>> findFinished(const BoardKind *kind);
    Task<> reloadAfterReset();
    void completeSubmitions();

    bool IsNew(); // since the last question, which it remembers
    bool showNews();
    Task<> tellOfEvents();
    bool mayTell() const; // of events: the player is in the menu, and has been told nothing else there
    Task<bool> showEventResult(LeaderboardEventConfig config);                // false: there was nothing to tell
    Task<std::optional<bool>> isPlayedAlready(LeaderboardEventConfig config); // none: nobody answers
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
    DateTime m_sceneOpened;                          // the one that is open
    QHash<QString, LeaderboardEntry> m_finalEntries; // on boards of events that have ended, until the player saw them
    ArchivedData m_archived;
    UIElements m_elements;
    QPointer<LeaderboardPanel> m_panel; // over the menu
    std::optional<ScoreSubmition> m_latestSubmition;
    std::optional<ScoreSubmition> m_latestEventSubmition;
    TaskHandle m_reload;
    TaskHandle m_eventPopups;
};

} // namespace Pelmora::Leaderboard
