/*
 * Keeps an event game's events in step with a remote setting and switches the running event when
 * the live events manager asks for it. RefreshEvents() parses the setting through the subclass and
 * passes the events to EventsManager, which calls back into CanChangeConfig() and
 * ChangeActiveConfig(). A change that comes while the player is in the game is refused and
 * remembered in ChangeConfigRequested, which also makes HasEnded() true. The rest serves the menu
 * button and the announcement, and gives both event games a few shared helpers.
 */
#include "EventGames/EventGameHandler.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/GiveOrRefuse.h"
#include "Economy/OwedBundle.h"
#include "Engine/Device.h"
#include "Engine/Saves.h"
#include "Engine/Scenes.h"
#include "EventGames/EventGamesSettings.h"
#include "LiveEvents/EventsManager.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "SaveData/Cloud/DoneByItself.h"
#include "SeasonPass/BattlePassManager.h"
#include "Shell/ChronoManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/NoticePopup.h"

namespace Pelmora {

namespace {

constexpr OwedBundle FirstBalance{"EventStart", Category::Announcement};

Schedule testSchedule()
{
    // Each call starts a new window at the current time, which ends 15 * 3600 = 54000 seconds
    // later.
    const qint64 now = utcNow().toUnixSeconds();
    return {now, now, now + 15 * 3600};
}

} // namespace

// Testers can play the event with id 1 at any time, or the first one if there is none. It restarts with each run of the
// game.
bool EventGameHandler::isTestSchedule()
{
    // The default of -1 leaves test mode off; only the value 1 turns it on.
    static constexpr IntSetting CheatMode{"CheatMode", -1, RemoteSource::Publisher};
    return CheatMode() == 1;
}

// --- The current event ---

void EventGameHandler::RefreshEvents(const QString &configs)
{
    const ChronoManager *clock = ChronoManager::Instance();
    // `m_configs` is empty before the first read and then differs from every string, so even an
    // empty setting is processed once.
    if (!clock || !clock->IsStarted() || m_configs == configs || isOpen())
        return;
    const GameManager *game = GameManager::Instance();
    // Returns before the setting is stored, so that a later call with the same text still takes
    // effect. The first read is never held back.
    if (m_configs && game && game->IsSwitching() && !Scenes::instance().isLoaded(QStringLiteral("MainMenuScene")))
        return; // the player may be moving from the landing page to a level
    // Stored before parsing, so an unreadable setting is logged once rather than on each call. The
    // events read before it stay registered.
    m_configs = configs;
    const auto events = ReadConfigs(configs);
    if (!events)
        return;
    m_events = *events;
    if (isTestSchedule()) {
        // Ids 3, 1, 2 become 1, 3, 2, and the cut below keeps 1. Without an id 1, the order stays
        // and the first event is kept. An empty list stays empty.
        std::ranges::stable_partition(m_events, [](const PelEventConfig &each) { return each.id == 1; });
        m_events = m_events.first(std::min<qsizetype>(1, m_events.size()));
        m_schedule = testSchedule();
        for (PelEventConfig &each : m_events)
            each.setSchedule(m_schedule);
    }
    DebugUtils::Log(QStringLiteral("%1 Registering %2 Events...").arg(m_game.logTag, m_game.name));
    m_allowConfigChange = true; // the player isn't in the game
    EventsManager::Instance()->RenewEvents(m_game.name, m_events, this);
    // ChangeActiveConfig() also clears this, but it isn't called if the event stays the same. A
    // permission left over would let a later change interrupt a game.
    m_allowConfigChange = false;
}

QList<int> EventGameHandler::EventsWithin(TimeSpan time) const
{
    QList<int> ids;
    for (const PelEventConfig &each : m_events) { // empty until the server's time is known
        const DateTime now = ChronoManager::Instance()->ServerTime();
        const Schedule schedule = each.schedule();
        // The overlap of the event with the span from now to now + time; it is negative if they
        // don't meet. For 7 days, an event from day 6 to day 10 overlaps by 7 - 6 = 1 day and
        // counts. One that ends in 12 hours doesn't, as it needs min(7 days, 1 day).
        const TimeSpan open =
            std::min(schedule.GetEndDateTime(), now + time) - std::max(schedule.GetStartDateTime(), now);
        if (open >= std::min(time, TimeSpan::fromDays(1)) && IsConfigValid(each.id))
            ids.append(each.id);
    }
    return ids;
}

void EventGameHandler::logUnreadable(const QString &error) const
{
    DebugUtils::LogError(
        QStringLiteral("%1 Failed to Deserialize Config's object from RemoteConfig! %2").arg(m_game.logTag, error));
}

void EventGameHandler::logInvalidConfig(int configId) const
{
    DebugUtils::LogError(
        QStringLiteral("%1 Event with id %2 is not configured correctly!").arg(m_game.logTag).arg(configId));
}

bool EventGameHandler::isOpen() const
{
    return std::ranges::any_of(m_game.scenes, [](const QString &scene) { return Scenes::instance().isLoaded(scene); });
}

// While the loading screen is visible, the player may be moving from the landing page to a level.
bool EventGameHandler::CanChangeConfig()
{
    const GameManager *game = GameManager::Instance();
    const bool isOnTheWay = game && game->loadingScreen && game->loadingScreen->isActive();
    if (m_allowConfigChange || (!isOpen() && !isOnTheWay))
        return true;
    // Stays set until ChangeActiveConfig() runs, so the screens can see that a change is waiting.
    ChangeConfigRequested = true;
    return false;
}

bool EventGameHandler::HasEnded() const
{
    // The exact end time already counts as over.
    return ChangeConfigRequested || m_schedule.GetEndDateTime() <= ChronoManager::Instance()->ServerTime();
}

void EventGameHandler::ChangeActiveConfig(int configId)
{
    const bool isOver = configId < 0;
    // Has to come first, as StartingBalance() below refers to the current event.
    TakeConfig(isOver ? -1 : configId);
    // An event that is withdrawn early may return, so the player's progress in it is kept.
    const bool isWithdrawn = isOver && ChronoManager::Instance()->ServerTime() < m_schedule.GetEndDateTime();
    // `m_schedule` is still that of the previous event here. If -1 arrives an hour before its end,
    // balance and progress stay; after its end, the balance is set to 0. An id that matches the
    // saved one continues its event without a new balance.
    if (!isWithdrawn && (isOver || isTestSchedule() || m_saves.GetAtiveConfigId() != configId))
        startEvent(isOver ? -1 : configId, isOver ? 0 : StartingBalance());
    // If no event has this id, as when none is active, the previous schedule stays.
    for (const PelEventConfig &each : std::as_const(m_events)) {
        if (each.id == configId) {
            m_schedule = each.schedule();
            break;
        }
    }
    ChangeConfigRequested = false;
    // A permission is good for one change; the next one has to be allowed again.
    m_allowConfigChange = false;
    DebugUtils::Log(QStringLiteral("%1 Active config updated to: %2").arg(m_game.logTag).arg(configId));
}

// Offline, the balance stays as it is, and missing lives or keys are added later.
void EventGameHandler::startEvent(int configId, int balance)
{
    const DoneByItself dueAnyway;
    EconomyManager &economy = *EconomyManager::Instance();
    if (!giveOrRefuse(
            [&](const auto &answer) { economy.ResetBalance(m_game.currency, m_game.category, balance, answer); })) {
        // Only tops up: with a starting balance of 5, a player who has 2 gets 3, and one who has 7
        // keeps them.
        if (const int missing = balance - economy.GetBalance(m_game.currency); missing > 0)
            FirstBalance.GiveAtOnce({{m_game.currency, missing}});
    }
    ForgetProgress(configId);
}

// --- Menu ---

std::optional<EventsShortcutData> EventGameHandler::GetShortcutData(const QString &shortcutId) const
{
    const auto found = m_game.shortcuts.find(shortcutId);
    return found == m_game.shortcuts.end() ? std::nullopt : std::optional(*found);
}

void EventGameHandler::OnShortcutClick()
{
    if (showNoConnectionPopup(false))
        return;
    m_saves.DisableNotificationInfo(ChronoManager::Instance()->ServerTime());
    OpenGame();
}

QString EventGameHandler::GetShortcutNotificationInfo() const
{
    // The default cooldown of 21600 seconds is 6 hours.
    const bool isNews = m_saves.IsNotificationInfoEnabled(ChronoManager::Instance()->ServerTime(),
                                                          EventGamesSettings::EventsPipCooldown());
    return isNews ? QStringLiteral("!") : QString();
}

bool EventGameHandler::CanOpenAnnouncement(int /*configId*/, const DateTime & /*end*/) const
{
    return !IsSwitchedOff && !m_saves.WasAnnouncementOpened();
}

void EventGameHandler::OnAnnouncementOpened(int /*configId*/, const DateTime & /*end*/)
{
    m_saves.AnnouncementOpened();
}

// --- Helpers for the managers ---

bool showNoConnectionPopup(bool loadMainMenu)
{
    if (Platform::services().phone->isOnline())
        return false;
    // Passed on to the notice rather than called here, so the player sees the message before the
    // game mode is left.
    const std::function<void()> leave = [] { GameManager::Instance()->ExitGameMode(); };
    showNotice({"UI/no-connection", "no_connection_title", "no_connection_message"},
               loadMainMenu ? leave : std::function<void()>());
    return true;
}

int gainSeasonExperience(GameModes mode)
{
    BattlePassManager *pass = BattlePassManager::Instance();
    if (!pass)
        return 0;
    const int gained = pass->OnLevelComplete(mode, 0);
    return gained + pass->OnLevelComplete(mode, 0);
}

} // namespace Pelmora
