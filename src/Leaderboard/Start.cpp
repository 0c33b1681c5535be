/*
 * Creates the leaderboard manager and connects it to signing out, language changes, the results
 * screen, the daily word, the menu and the bottom tabs. startLeaderboard makes the manager first,
 * because the later steps refer to it. The functions for the results screen and the tab work on
 * demand: they read the latest record, the events and the saves when they are called, so they keep
 * no copies that could become outdated.
 */
#include "Accounts/UserAccountManager.h"
#include "Calendar/CalendarEvents.h"
#include "Classic/Results/BoardStanding.h"
#include "Daily/DailyWordController.h"
#include "Daily/DailyWordEvents.h"
#include "Engine/Services.h"
#include "Leaderboard/DailyPuzzle/DailyPuzzleEventGameplayController.h"
#include "Leaderboard/Events/LeaderboardEventShortcut.h"
#include "Leaderboard/LeaderboardMainButton.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Leaderboard/LeaderboardPanel.h"
#include "Leaderboard/LeaderboardSettings.h"
#include "Engine/Device.h"
#include "Engine/Texts.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/AnnouncementManager.h"
#include "Shell/Notices/MainMenuEvents.h"
#include "Tabs/BottomPanelController.h"
#include "Tabs/BottomPanelManager.h"
#include "Tabs/ScreenPanel.h"

namespace Pelmora {

using Leaderboard::LeaderboardEventType;
using Leaderboard::LeaderboardManager;

static std::optional<BoardStanding> latestStanding()
{
    const auto &latest = LeaderboardManager::Instance()->LatestSubmitionData();
    if (!latest)
        return {};
    BoardStanding standing{latest->GameMode, latest->PointsAdded, latest->DataSynched, {}};
    // The second number is the rank before the game. If it isn't known, the current rank is used
    // for both, so rank 7 gives {7, 7} and no change of place.
    if (const auto &entry = latest->PlayerEntry)
        standing.place = {entry->rank, latest->RankBefore.value_or(entry->rank)};
    return standing;
}

static TabNotice leaderboardNotice()
{
    const DateTime opened = saved<Saved::LeaderboardDataHandler>().LatestPanelOpenTime();
    // Gives 1 to 5 hours. It comes from the minute of the last opening and not from a random
    // number, so it stays the same each time the notice is built: opened at 10:37, 37 % 5 is 2, so
    // the wait is 3 hours.
    const int patience = 1 + opened.minute() % 5; // hours until the tab shows a notice again
    const DateTime end = Leaderboard::LeaderboardPanel::SoonestEnd();
    TabNotice notice;
    notice.hasNews = (localNow() - opened).totalHours() >= patience;
    // The maximum date or an end that has passed leaves nothing to count down, so timeLeft is set
    // only for an end still ahead.
    notice.awaitsTime = end == DateTime::maximum() || end <= utcNow();
    if (!notice.awaitsTime)
        notice.timeLeft = end - utcNow();
    // Events are switched on, but none is running now, so the tab says that they come soon.
    if (LeaderboardManager::IsEventsAvailable() && !LeaderboardManager::Instance()->events().IsAnyEventAvailable())
        notice.lock = text(QStringLiteral("leaderboards_soon"));
    using namespace LeaderboardSettings;
    // One enabled standing board, or the events, is enough to keep the tab available.
    notice.isUnavailable = !LeaderboardManager::IsEventsAvailable() && !LeaderboardDailyEnabled() &&
                           !LeaderboardEndlessEnabled() && !LeaderboardWordRunEnabled();
    return lockedByLevel(LockedFeatureType::Tournament, notice);
}

// Scores that couldn't be sent in time stay on this device until the account returns. They never prevent signing out.
static Task<bool> sendScores()
{
    co_await Leaderboard::LeaderboardDataHandler::Instance()->SendWaiting();
    co_return true;
}

// Scores the daily word while its event is running.
static void startDailyPuzzle(LeaderboardManager &boards)
{
    using Scorer = Leaderboard::DailyPuzzleEvent::DailyPuzzleEventGameplayController;
    // Without a running scorer there is no bonus, and AddDailyScore then adds nothing to the
    // event's board.
    boards.DailyPuzzleBonus = [] {
        return Scorer::Instance() ? std::optional(Scorer::Instance()->GetTotalBonus()) : std::nullopt;
    };
    const DailyWordEvents *daily = &DailyWordEvents::instance();
    QObject::connect(daily, &DailyWordEvents::OnSceneStarted, &boards, [](DailyWordController *game) {
        constexpr const char *Widgets = "widgetTemplates";
        // The property's list is a copy, so it has to be written back after the change.
        QStringList widgets = game->screen->results->property(Widgets).toStringList();
        // The result goes in second place, or first if the list is empty, where position 1 would
        // be out of range.
        widgets.insert(std::min<qsizetype>(1, widgets.size()), QStringLiteral("Leaderboard/DailyPuzzleResult"));
        game->screen->results->setProperty(Widgets, widgets);
    });
    QObject::connect(daily, &DailyWordEvents::OnGamePlayable, &boards, Scorer::StartIn);
    // isShown carries the answer back to the sender. If another listener has already shown its
    // help, this one does nothing; otherwise it sets the flag before opening its own.
    QObject::connect(daily, &DailyWordEvents::OnHelpAsked, &boards, [&boards](DailyWordController *, bool *isShown) {
        if (*isShown || !boards.events().IsLeaderboardEventAvailable(LeaderboardEventType::DailyWord))
            return;
        *isShown = true;
        Scorer::ShowDailyPuzzleInfoPopup();
    });
}

void startLeaderboard(Services &services)
{
    auto &boards = services.make<LeaderboardManager>();
    UserAccountManager::Instance()->BeforeLeaving = sendScores;
    GameManager::Instance()->LanguageSteps.append([&boards](const QString &language) { boards.Initialize(language); });

    services.make<Leaderboard::LeaderboardEventShortcut>();
    startDailyPuzzle(boards);

    // These functions are how the results screen reaches the boards. They hold a reference to the
    // manager, so they are cleared again at the end.
    BoardStandingSource &source = boardStandingSource();
    source.latest = latestStanding;
    source.forget = [&boards] { boards.ResetLatestSubmitionData(); };
    source.isLocked = LeaderboardManager::IsLocked;
    source.hasDailyWordEvent = [&boards] {
        return boards.events().IsLeaderboardEventAvailable(LeaderboardEventType::DailyWord);
    };
    source.selectLeaderboardTab = BottomPanelController::EnableLeaderboardPanelSelection;
    QObject::connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, &boards, [&boards] {
        boards.BeginVisit();
        AnnouncementManager &announcements = *AnnouncementManager::Instance();
        // ShowFlow is tried first, and KeepVisitForResult is called only when it returns false.
        announcements.Suggest(Announcement::Prize,
                              [&boards] { return boards.ShowFlow() || boards.KeepVisitForResult(); });
        announcements.Suggest(Announcement::News, [&boards] {
            boards.CheckEvents();
            return false; // the result isn't known yet
        });
    });
    QObject::connect(&CalendarEvents::instance(), &CalendarEvents::OnLeft, &boards, &LeaderboardManager::ShowFlow);
    // Qt calls the receivers of a signal in the order they were connected, so the button is
    // refreshed after the visit has begun.
    QObject::connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, &boards,
                     Leaderboard::LeaderboardMainButton::RefreshInMenu);
    // The tab's notice depends on the events, so a change in the boards must reach the tabs.
    QObject::connect(&boards, &LeaderboardManager::changed, &boards, &BottomPanelController::RefreshTabs);
    BottomPanelManager::Instance()->RegisterPanelToDictionary(
        services.make<ScreenPanel>(PageRecord{PanelType::leaderboard,
                                              {3, QStringLiteral("UI/trophy"), QStringLiteral("tab_leaderboard"), true},
                                              QStringLiteral("Leaderboard/LeaderboardPanel"),
                                              leaderboardNotice}));
    // Otherwise the source would keep functions that refer to a manager that no longer exists.
    services.atEnd([] { boardStandingSource() = {}; });
}

} // namespace Pelmora
