/*
 * Runs the events screen, a single view that is created on first use and then switched on and off.
 * While enabled, it follows the event manager, the boards, the back button and a repeating timer.
 * FetchEventPanels copies the events into m_events, from which cards() and timers() build their
 * lists in the same order, so entries with the same index belong to the same event. The two lists
 * have separate signals, so that a timer tick renews the countdown texts without rebuilding the
 * cards.
 */
#include "Leaderboard/Events/LeaderboardEventController.h"

#include "Calendar/DailyWordCalendarReworked.h"
#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Text/Utilities.h"
#include "Engine/Texts.h"
#include "Leaderboard/BoardRows.h"
#include "Leaderboard/ResultPopup.h"
#include "Shell/GameManager.h"
#include "Shell/GlobalTimerManager.h"
#include "Tabs/BottomPanelController.h"

namespace Pelmora::Leaderboard {

namespace {

// Becomes null by itself when the view is destroyed, and Open() then creates a new one.
QPointer<LeaderboardEventController> screen;

struct LeaderboardEventDescription
{
    GameMode mode;
    const char *DescriptionID;
    const char *icon;
};

// card() finds its text and icon here by mode, so a mode that gets events needs a line of its own.
constexpr LeaderboardEventDescription Descriptions[] = {
    {GameMode::Daily, "leaderboard_event_daily", "Games/daily"},
    {GameMode::Endless, "leaderboard_event_endless", "Games/endless"},
    {GameMode::WordRun, "leaderboard_event_wordrun", "Games/word-run"},
    {GameMode::Trellune, "leaderboard_event_trellune", "Games/trellune"},
    {GameMode::Seltrane, "leaderboard_event_seltrane", "Games/seltrane"},
};

QVariantMap card(const LeaderboardEventConfig &config)
{
    const BoardKind &kind = *boardKindOfEvent(config.eventName);
    const auto description = std::find_if(std::begin(Descriptions), std::end(Descriptions),
                                          [&](const auto &each) { return each.mode == kind.mode; });
    const LeaderboardEventConfigType state = GetEventConfigType(config);
    // Events that haven't begun and games without a standing board get an empty `own` and no
    // unranked message. That message is only for a running event on a standing board where the
    // player has no row yet.
    const bool hasPlace = state == LeaderboardEventConfigType::Running && kind.isStanding();
    const QVariantMap own = hasPlace ? ownRow(kind.mode) : QVariantMap();
    return {{"mode", int(kind.mode)},
            {"canGo", canGoTo(kind.mode)},
            {"name", text(QLatin1String(kind.name))},
            {"description", text(QLatin1String(description->DescriptionID))},
            {"icon", QLatin1String(description->icon)},
            {"state", int(state)},
            {"rewards", toVariants(config.rewards.value(0).rewards, TimesAmount)},
            {"own", own},
            {"unrankedMessage", hasPlace && own.isEmpty() ? text(QLatin1String(kind.unrankedMessage)) : QString()}};
}

QString timer(const LeaderboardEventConfig &config)
{
    const auto timeTo = [](qint64 timestamp) {
        return Utilities::GetRemainingDurationText(DateTime::fromUnixSeconds(timestamp));
    };
    // A running event counts down to its end and a preview to its start, with the time put into
    // the translated sentence. Every other state gets a fixed text without a time.
    switch (GetEventConfigType(config)) {
    case LeaderboardEventConfigType::Running:
        return timeTo(config.endTimestamp);
    case LeaderboardEventConfigType::OnPreview:
        return text(QStringLiteral("starts_in")).replace(QStringLiteral("%time%"), timeTo(config.startTimestamp));
    default:
        return text(QStringLiteral("leaderboards_soon"));
    }
}

} // namespace

void LeaderboardEventController::Open()
{
    // The view is created with what the menu covers, so nothing can open without a menu.
    const BottomPanelController *menu = BottomPanelController::Instance();
    if (!menu)
        return;
    if (!screen)
        screen =
            createView<LeaderboardEventController>(QStringLiteral("Leaderboard/LeaderboardEvents"), menu->covers());
    if (screen)
        screen->setActive(true);
}

bool LeaderboardEventController::IsOpen()
{
    return screen && screen->isActive();
}

void LeaderboardEventController::enabled()
{
    View::enabled();
    const LeaderboardManager *boards = LeaderboardManager::Instance();
    // enabled() runs again for a later opening, while disabled() leaves this connection and the
    // next in place. Without UniqueConnection they would pile up, and one signal would be handled
    // several times.
    connect(&boards->events(), &LeaderboardEventManager::OnLeaderboardEventsUpdated, this,
            &LeaderboardEventController::FetchEventPanels, Qt::UniqueConnection);
    connect(boards, &LeaderboardManager::changed, this, &LeaderboardEventController::changed, Qt::UniqueConnection);
    AndroidNativeInput::BackButtonPressed.add(this, &LeaderboardEventController::ClosePanel);
    GlobalTimerManager::Instance()->Subscribe(1, this, &LeaderboardEventController::ticked);
    FetchEventPanels();
}

void LeaderboardEventController::disabled()
{
    // Undoes the subscriptions of enabled(), so that a hidden screen neither reacts to the back
    // button nor goes on ticking.
    AndroidNativeInput::BackButtonPressed.remove(this, &LeaderboardEventController::ClosePanel);
    if (GlobalTimerManager *timer = GlobalTimerManager::Instance())
        timer->Unsubscribe(this, &LeaderboardEventController::ticked);
    View::disabled();
}

void LeaderboardEventController::FetchEventPanels()
{
    const LeaderboardEventManager &events = LeaderboardManager::Instance()->events();
    // This order is the order of the cards: running events first, then incoming ones, then future
    // ones. It is a copy, so changes in the manager show up only at the next fetch.
    m_events = events.CurrentRunningEventConfigs() + events.IncomingEventConfigs() + events.FutureEventConfigs();
    emit changed();
    // The timers depend on m_events as well. Without this signal, their list could differ in
    // length from the cards until the next tick.
    emit ticked();
    // With no events there is nothing to show, so the screen closes itself, even if an update
    // takes away the last event while the player is looking at it.
    if (m_events.isEmpty())
        setActive(false);
}

QVariantList LeaderboardEventController::cards() const
{
    QVariantList cards;
    for (const LeaderboardEventConfig &config : m_events)
        cards.append(card(config));
    return cards;
}

QStringList LeaderboardEventController::timers() const
{
    QStringList timers;
    for (const LeaderboardEventConfig &config : m_events)
        timers.append(timer(config));
    return timers;
}

void LeaderboardEventController::ClosePanel()
{
    // The phone's back button also ends up here and follows the button on the screen: while that
    // one can't be clicked, neither closes anything.
    if (!IsClickable(m_backButton))
        return;
    setActive(false);
    BottomPanelController::EnableHomePanelSelection();
}

void LeaderboardEventController::GoToEvent(int mode)
{
    setActive(false);
    BottomPanelController::EnableHomePanelSelection(); // that page has the buttons of the event games
    switch (GameMode(mode)) {
    case GameMode::Daily:
        return DailyWordCalendarReworked::Open();
    case GameMode::WordRun:
        return GameManager::Instance()->EnterWordRunMode();
    case GameMode::Endless:
        return GameManager::Instance()->EnterEndlessMode();
    // Other modes, such as Trellune, aren't started from here: the player is left on the home
    // page.
    default:
        return;
    }
}

} // namespace Pelmora::Leaderboard
