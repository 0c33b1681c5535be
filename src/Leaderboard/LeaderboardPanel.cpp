/*
 * Keeps the page of the boards up to date while it is on screen. enabled() listens to the
 * manager's changes and starts a clock; refresh() then either reports that the page is loading or
 * lets display() choose a board. From there fill() copies tabs, rows and the player's own row into
 * the members that the template reads, and showClimb() animates the own row last. The selected
 * mode ties it all together: rows, time left, rewards and Play() depend on it, and it goes back to
 * Invalid when the page is hidden.
 */
#include "Leaderboard/LeaderboardPanel.h"

#include "Calendar/DailyWordCalendarReworked.h"
#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Text/FormatUtils.h"
#include "Engine/Device.h"
#include "Engine/Texts.h"
#include "Leaderboard/BoardRows.h"
#include "Leaderboard/LeaderboardSettings.h"
#include "Leaderboard/RewardDetails.h"
#include "Missions/DailyMissionsData.h"
#include "Platform/Accounts.h"
#include "Platform/Services.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/TemporaryDataHandler.h"
#include "Shell/AdManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/NoticePopup.h"
#include "Tabs/BottomPanelController.h"

namespace Pelmora::Leaderboard {

// Also the handler of the back key, so the key does nothing while the close button can't be
// clicked.
void LeaderboardPanel::Close()
{
    if (m_isOverMenu && IsClickable(m_closeButton))
        LeaderboardManager::Instance()->CloseLeaderboardPanel(true);
}

void LeaderboardPanel::enabled()
{
    View::enabled();
    if (m_isOverMenu) {
        AndroidNativeInput::BackButtonPressed.add(this, &LeaderboardPanel::Close);
        BottomPanelController::DisableSelf(); // so that the back key closes this page first
        AdManager::Instance()->HideBanner();
    }
    LeaderboardManager *manager = LeaderboardManager::Instance();
    // disabled() leaves this connection in place. Without UniqueConnection, each further opening
    // would add another call of refresh() for the same change.
    connect(manager, &LeaderboardManager::changed, this, &LeaderboardPanel::refresh, Qt::UniqueConnection);
    refresh();
    startTask(this, followTheClock());
    // Comes after refresh(), which replaces Invalid by the first open board if there is one.
    manager->RefreshBoard(m_currentGameMode);
    if (!Platform::services().accounts->isSignedIn())
        emit GameManager::Instance()->ShowNoConnectionPopup();
    GameEventsManager::Instance()->LeaderboardPanelOpen();
    if (!m_isOverMenu) // otherwise it is called after the transition
        manager->ShowFlow();
}

void LeaderboardPanel::disabled()
{
    // Undoes what enabled() did over the menu. m_isOverMenu must therefore not change while the
    // page is shown, or the handler of the back key would stay registered.
    if (m_isOverMenu) {
        AndroidNativeInput::BackButtonPressed.remove(this, &LeaderboardPanel::Close);
        BottomPanelController::EnableSelf();
    }
    // The next opening starts with the first open board, unless a mode is set before.
    m_currentGameMode = GameMode::Invalid;
    View::disabled();
}

// Shows the page as loading if there is no board.
void LeaderboardPanel::refresh()
{
    // Changes that arrive while the page is hidden can be skipped, because enabled() refreshes
    // anyway.
    if (!isActiveInHierarchy())
        return;
    // boardToShow() dereferences firstOpenBoard() without a check, so display() may only be
    // reached when there is such a board.
    m_loading = !firstOpenBoard();
    if (!m_loading)
        display();
    else
        emit changed();
    UpdateTimer();
}

// Keeps the selected mode if it can be shown. With events switched off, a mode without a standing
// board gives way to the first open one.
GameMode LeaderboardPanel::boardToShow() const
{
    const bool hasBoard = LeaderboardManager::IsEventsAvailable() || boardKind(m_currentGameMode).isStanding();
    return m_currentGameMode == GameMode::Invalid || !hasBoard ? *firstOpenBoard() : m_currentGameMode;
}

void LeaderboardPanel::display()
{
    m_currentGameMode = boardToShow();
    fill();
    Saved::LeaderboardDataHandler &saves = saved<Saved::LeaderboardDataHandler>();
    // The flag is also set while events are on. A player whose first visit falls in that time
    // won't get the help from here later.
    if (!saves.GetCompletedFTUE()) {
        saves.SetCompletedFTUE(true);
        if (!LeaderboardManager::IsEventsAvailable())
            ShowInfoPopup();
    }
    // display() runs on each refresh that finds an open board, so this time moves on with changes
    // during a visit and not just at its start.
    saves.SetLatestPanelOpenTime(localNow());
    BottomPanelController::RefreshSetup();
}

// --- Display ---

QVariantList LeaderboardPanel::tabs()
{
    QVariantList tabs;
    for (const BoardKind *kind : shownBoards()) {
        // The number is what ShowEntries() and the `mode` property take.
        tabs.append(QVariantMap{{"mode", int(kind->mode)},
                                {"name", text(QLatin1String(kind->name))},
                                {"icon", QLatin1String(kind->icon)},
                                {"open", isBoardOpen(kind->mode)}});
    }
    return tabs;
}

void LeaderboardPanel::fill()
{
    if (const QVariantList shown = tabs(); shown != m_tabs) { // new tabs would miss a press that has begun
        m_tabs = shown;
        emit tabsChanged();
    }
    // The player's own row below is asked for even if the board itself isn't loaded yet.
    m_rows = isBoardLoaded(m_currentGameMode) ? boardRows(m_currentGameMode) : QVariantList();
    m_own = ownRow(m_currentGameMode);
    emit changed();
    // Needs the new m_rows and m_own, and follows changed() so that the template has the rows
    // before one of them moves.
    showClimb();
}

QString LeaderboardPanel::unrankedMessage() const
{
    return text(QLatin1String(boardKind(m_currentGameMode).unrankedMessage));
}

bool LeaderboardPanel::canPlay() const
{
    return canGoTo(m_currentGameMode);
}

QUrl LeaderboardPanel::flag()
{
    return GameManager::Instance()->GetCurrentFlag();
}

// Animates the player's row if their rank in an event has changed since they last saw it. Both places must have a row
// on the board.
void LeaderboardPanel::showClimb()
{
    // Counted from 0. With 15 rows, `last` below becomes 10, the eleventh row; with 4 rows it
    // becomes 3.
    constexpr int LastPlace = 10;
    if (m_climbing.isRunning() && m_own[QStringLiteral("rank")].toInt() - 1 == m_ownPlace)
        return; // it is on its way there
    // A stopped animation would leave the row between two places, so it is put at its own place
    // before any of the returns below.
    m_climbing.kill();
    m_climb = 0;
    emit climbed();
    if (!LeaderboardManager::IsEventsAvailable() || m_own.isEmpty())
        return;
    m_ownPlace = m_own[QStringLiteral("rank")].toInt() - 1;
    // Hands over the new place and gets the one shown before. This happens ahead of the checks, so
    // a place without a row on the board is remembered too.
    m_previousPlace = saved<TemporaryDataHandler>().ReplaceShownRank(m_currentGameMode, m_ownPlace);
    const int last = std::min(LastPlace, int(m_rows.size()) - 1);
    // The rows and the player's own row are obtained separately, so the row at this place may
    // belong to somebody else. Then nothing moves.
    if (m_previousPlace == m_ownPlace || m_previousPlace > last || m_ownPlace > last ||
        !m_rows[m_ownPlace].toMap()[QStringLiteral("own")].toBool())
        return;
    // Set at once because the tween waits 0.6 seconds; otherwise the row would first appear at its
    // new place and then jump back. For a climb from rank 8 to rank 4, 1 stands for place 7 and 0
    // for place 3.
    m_climb = 1;
    emit climbed();
    m_climbing = tweenValue(this, 1, 0, 0.5, [this](double part) {
        m_climb = part;
        emit climbed();
    });
    m_climbing.ease(Ease::InOutQuad).delay(0.6);
}

// --- Time left ---

DateTime LeaderboardPanel::shownEnd() const
{
    const LeaderboardManager &manager = *LeaderboardManager::Instance();
    // The minimum date counts as long past, so UpdateTimer() leaves both texts of the selected
    // board empty. The mode may still be Invalid here, and standing() looks it up with at(), which
    // throws if the key is missing.
    if (m_loading)
        return DateTime::minimum();
    if (!LeaderboardManager::IsEventsAvailable())
        return manager.GetEndTime(manager.standing(m_currentGameMode).id).value_or(DateTime::minimum());
    const auto event = manager.events().GetAvailableEvent(boardKind(m_currentGameMode).eventType);
    return event ? DateTime::fromUnixSeconds(event->endTimestamp) : DateTime::minimum(); // the event has just ended
}

// Events end according to their schedule, no matter when the service resets their boards.
DateTime LeaderboardPanel::SoonestEnd()
{
    const LeaderboardManager &manager = *LeaderboardManager::Instance();
    if (!LeaderboardManager::IsEventsAvailable())
        return manager.GetSoonerEndTime();
    // Stays at the maximum if no event is running, which UpdateTimer() takes as an unknown end.
    DateTime soonest = DateTime::maximum();
    for (const LeaderboardEventConfig &event : manager.events().CurrentRunningEventConfigs())
        soonest = std::min(soonest, DateTime::fromUnixSeconds(event.endTimestamp));
    return soonest;
}

// Works out two separate times: how long the selected board lasts, and how long until the first of
// all shown boards ends.
void LeaderboardPanel::UpdateTimer()
{
    m_seasonEnd.clear();
    m_eventTimer.clear();
    if (const TimeSpan left = shownEnd() - utcNow(); left.ticks() > 0) {
        const QString time = FormatUtils::GetFormattedTimeLeft(left);
        if (LeaderboardManager::IsEventsAvailable())
            m_eventTimer = time;
        else
            m_seasonEnd = text(QStringLiteral("name_and_value"))
                              .replace("%name%", text(QStringLiteral("season_end")))
                              .replace("%value%", time);
    }

    const DateTime end = SoonestEnd();
    const TimeSpan left = end - utcNow();
    // Either the end has passed and the new one isn't known yet, or no end is known at all.
    if (left.ticks() < 0 || end == DateTime::maximum())
        m_timer = text(QStringLiteral("leaderboard_calculating_results"));
    else
        m_timer = text(QStringLiteral("leaderboard_panel_reset"))
                      .replace(QStringLiteral("%t%"), FormatUtils::GetFormattedTimeLeft(left));
    // An end that has passed counts as well, since the time left is negative; an unknown end
    // doesn't, since the maximum date is far away. With the default of 86400 seconds, 23 hours
    // left (82800) gives true and 25 hours (90000) gives false.
    m_isOutOfTime = left.totalSeconds() <= LeaderboardSettings::LeaderboardTournamentOutOfTime();
    emit ticked();
}

// Has no end of its own: it runs for as long as the task that enabled() starts for this page.
Task<> LeaderboardPanel::followTheClock()
{
    while (true) {
        UpdateTimer();
        co_await realSeconds(1);
    }
}

// --- Input ---

void LeaderboardPanel::ShowEntries(int mode)
{
    m_currentGameMode = GameMode(mode);
    // Ends the animation of the board that is being left. If it were still running and the player
    // had the same place on the new board, showClimb() would take it for the new board's and
    // return early.
    m_climbing.complete();
    fill();
    // The time left belongs to the selected board, and the clock might take up to a second to
    // replace it.
    UpdateTimer();
}

void LeaderboardPanel::OpenLeaderboardEvent(LeaderboardEventType type)
{
    for (const BoardKind &kind : boardKinds()) {
        // Other kinds can share the event type, so the standing one is picked. If none matches,
        // the selection stays as it is.
        if (kind.eventType == type && kind.isStanding())
            ShowEntries(int(kind.mode));
    }
}

void LeaderboardPanel::OpenRewardsPopup(int rank)
{
    const Reward reward = rewardOf(m_currentGameMode, rank);
    showRewardDetails(reward.iconName, reward.bundle);
}

void LeaderboardPanel::ShowInfoPopup()
{
    showNotice({.icon = "UI/trophy", .title = "leaderboard_help_title", .message = "leaderboard_help_message"});
}

void LeaderboardPanel::Play()
{
    GameManager &game = *GameManager::Instance();
    const auto open = [](const std::function<void()> &landingPage) {
        if (landingPage)
            landingPage(); // only set while its event is running
    };
    // There is no default label, so a compiler that checks switches over enums can point out a new
    // mode without a case.
    switch (m_currentGameMode) {
    case GameMode::Daily:
        // The calendar belongs to the menu, so the boards are closed without animation and the
        // home panel is selected before it opens.
        LeaderboardManager::Instance()->CloseLeaderboardPanel(false);
        BottomPanelController::EnableHomePanelSelection();
        return DailyWordCalendarReworked::Open();
    case GameMode::Endless:
        return game.EnterEndlessMode();
    case GameMode::WordRun:
        return game.EnterWordRunMode();
    case GameMode::Trellune:
        return open(EventGameLocks::OpenTrellune);
    case GameMode::Seltrane:
        return open(EventGameLocks::OpenSeltrane);
    case GameMode::Invalid:
        return;
    }
}

} // namespace Pelmora::Leaderboard
