/*
 * Turns the wheels from the settings into one playable wheel: it reads the list, lets the events
 * manager choose an entry through ChangeActiveConfig(), and opens the panel behind a transition.
 * CurrentConfig points into m_configs, so both have to change together, and not while the panel is
 * active. Used spins and the end of the period are read from the save data. A timer, the main menu
 * and the opening of the wheel lead to TryToResetData(), which starts a new period once the saved
 * end has passed.
 */
#include "PrizeWheel/RouletteManager.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Text/FormatUtils.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Json.h"
#include "Engine/SceneEnd.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "LiveEvents/EventsManager.h"
#include "MainMenu/Testing/CheatModeManager.h"
#include "Platform/Accounts.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "PrizeWheel/PrizeWheelSettings.h"
#include "PrizeWheel/RoulettePanel.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/ChronoManager.h"
#include "Shell/GameManager.h"
#include "Shell/GlobalTimerManager.h"
#include "Shell/Notices/AnnouncementManager.h"
#include "Shell/Notices/MainMenuEvents.h"
#include "Shell/PlayedGames.h"
#include "Shell/RemoteConfigManager.h"

namespace Pelmora::Roulette {

namespace {

constexpr int TestWheelId = 1; // always available to testers while no other wheel is

DateTime serverTime()
{
    return ChronoManager::Instance()->ServerTime();
}

void log(const QString &message)
{
    DebugUtils::Log(QStringLiteral("[Roulette] ") + message);
}

bool hasConnection()
{
    return Platform::services().phone->isOnline() && Platform::services().accounts->isSignedIn();
}

} // namespace

RouletteManager::RouletteManager()
{
    GlobalTimerManager::Instance()->Subscribe(1, this, &RouletteManager::TryToResetData);
    connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, this, &RouletteManager::openByItself);
}

// An unchanged text is skipped only while there is a wheel. Without one the list is read again,
// because an entry may have become active since. While the panel is active, the work is left to
// renewWhenClosed().
void RouletteManager::Initialize(bool forceToInitialize)
{
    const QString text = PrizeWheelSettings::RouletteConfig();
    if (CurrentConfig && text == m_settings)
        return;
    if (!CanChangeConfig()) {
        // Several calls while the wheel is open share one waiting task, which reads the settings
        // that are current when it ends.
        if (!m_renewing.isRunning())
            m_renewing = startTask(this, renewWhenClosed());
        return;
    }
    m_settings = text;
    CurrentConfig = nullptr; // it points into the old list
    QList<RouletteConfig> configs;
    // If the text can't be read, m_configs keeps the previous list, and the lines below go on with
    // that.
    if (const JsonResult read = readJson(text.isEmpty() ? "[]" : text.toUtf8(), configs, {.ignoreCase = true}))
        m_configs = configs;
    else
        DebugUtils::LogError(
            QStringLiteral("[Roulette] Deserialization of config failed. Exception: %1.").arg(read.error));
    const QString feature = QStringLiteral("Roulette");
    EventsManager::Instance()->RenewEvents(feature, eventsOf(m_configs), this);
    if (forceToInitialize && !CurrentConfig)
        EventsManager::Instance()->RegisterEvents(feature, eventsOf(m_configs), this, true);
    if (!CurrentConfig && CheatModeManager::Instance() && IsConfigValid(TestWheelId))
        ChangeActiveConfig(TestWheelId);
    if (CurrentConfig)
        followNewResetTime();
}

Task<> RouletteManager::renewWhenClosed()
{
    while (!CanChangeConfig())
        co_await realSeconds(1);
    Initialize(false);
}

// If only the reset time has changed, the current period ends at the new time, and used spins stay used.
void RouletteManager::followNewResetTime()
{
    const TimeSpan resetTime = *CurrentConfig->ResetTime();
    const DateTime now = serverTime();
    const DateTime before = NextReset().dateTime;
    // The first check compares times of day. If the period is already over, TryToResetData()
    // starts the next one with the new time. Example: at 10:00, with the end at 00:00 tomorrow, a
    // new reset time of 12:00 moves the end to 12:00 today, and 08:00 moves it to 08:00 tomorrow.
    if (before - before.date() == resetTime || now >= before)
        return;
    const DateTime end = endOfPeriod(now, resetTime);
    log(QStringLiteral("Reset config was changed! Next reset updated from %1 to %2.").arg(before.toIso(), end.toIso()));
    saved<RouletteDataHandler>().UpdateNextReset(end, CurrentConfig->Id());
}

// --- Periods ---

void RouletteManager::ResetData()
{
    // CurrentConfig must be set and its reset time readable, because both are dereferenced here.
    const DateTime end = endOfPeriod(serverTime(), *CurrentConfig->ResetTime());
    log(QStringLiteral("Data was reset. Next reset changed from %1 UTC to %2 UTC.")
            .arg(NextReset().dateTime.toIso(), end.toIso()));
    saved<RouletteDataHandler>().ResetData(end, CurrentConfig->Id());
    if (m_panel && m_panel->isActiveInHierarchy())
        m_panel->AfterResetUpdate();
}

void RouletteManager::TryToResetData()
{
    constexpr double SecondsToNextLook = 60; // IsEnabled() is slow: it counts the games of all days
    const double now = FrameLoop::instance().time();
    if (!CurrentConfig || serverTime() <= NextReset().dateTime || now < m_nextLook)
        return;
    // Offline, m_nextLook stays as it is: IsEnabled() then stops at hasConnection(), before the
    // slow count, so the reset can follow as soon as the connection is back.
    if (IsEnabled())
        ResetData();
    else if (hasConnection())
        m_nextLook = now + SecondsToNextLook;
}

int RouletteManager::FreeSpinsLeft() const
{
    // Clamped, because the settings may change within a period: with 2 spins used and a new limit
    // of 1, the difference is -1, but 0 are left.
    return std::max(0, CurrentConfig->dailySpinsFree - saved<RouletteDataHandler>().GetSpinsFreeUsedToday());
}

int RouletteManager::AdSpinsLeft() const
{
    return std::max(0, CurrentConfig->dailySpinsRVAd - saved<RouletteDataHandler>().GetSpinsRVAdUsedToday());
}

RouletteDataHandler::Period RouletteManager::NextReset() const
{
    return saved<RouletteDataHandler>().GetNextReset();
}

TimeSpan RouletteManager::TimeToReset() const
{
    return NextReset().dateTime - serverTime();
}

// --- Whether there is a wheel ---

bool RouletteManager::IsEnabled() const
{
    // Testers don't depend on the setting. IsLocked() stands last because it is the slow part. A
    // true result also means that CurrentConfig isn't null, which callers rely on.
    return hasConnection() && (CheatModeManager::Instance() || PrizeWheelSettings::RouletteEnabled()) &&
           CurrentConfig && !IsLocked();
}

bool RouletteManager::IsLocked() const
{
    if (const CheatModeManager *cheats = CheatModeManager::Instance())
        return !cheats->ActivateRouletteBool;
    return finishedClassicGames() < PrizeWheelSettings::RouletteLockedCount();
}

bool RouletteManager::CanAutoTrigger() const
{
    return IsEnabled() && !saved<PlayerDataHandler>().IsFirstGameSession() &&
           !saved<RouletteDataHandler>().WasRouletteOpenAfterReset() && CurrentConfig->autoTrigger &&
           CurrentConfig->dailySpinsFree > 0 && saved<RouletteDataHandler>().GetSpinsFreeUsedToday() == 0;
}

// Opens on the first visit to the menu in each run, or on a later one if another popup is shown instead.
void RouletteManager::openByItself()
{
    AnnouncementManager *announcements = AnnouncementManager::Instance();
    const bool isFirstMode =
        saved<PlayerDataHandler>().GetGameModeTriggerStatus() && RemoteConfigManager::FirstSessionGameMode() != 0;
    TryToResetData(); // start a new period if needed, so that yesterday's spins don't count
    // Only the first visit decides. Later ones keep the wish, which stays until the callback below
    // runs.
    if (!std::exchange(m_hasSeenMenu, true))
        m_wantsToOpen = !isFirstMode && CanAutoTrigger();
    if (!m_wantsToOpen || !announcements)
        return;
    // The conditions are checked again, because they may have changed since the suggestion, for
    // instance if the free spin was used. The result tells the caller whether the wheel opens.
    announcements->Suggest(Announcement::Gift, [this] {
        m_wantsToOpen = false;
        const bool opens = CanAutoTrigger();
        if (opens)
            OpenRoulettePanel(true);
        return opens;
    });
}

// --- Spins ---

int RouletteManager::GetWeightedRandomSlice() const
{
    // randomInt() has to leave out the upper bound, because sectionAt() needs a number below the
    // sum. With weights 10, 30 and 60, the second section has a chance of 30 in 100.
    const int sum = sumOfWeights(CurrentConfig->sections);
    return sectionAt(CurrentConfig->sections, sum > 0 ? randomInt(0, sum) : 0);
}

bool RouletteManager::CheckRewardsForReward(const QString &rewardId) const
{
    if (!CurrentConfig)
        return false;
    for (const SectionConfig &section : CurrentConfig->sections) {
        for (const PelResource &resource : section.bundle) {
            if (resource.id == rewardId)
                return true;
        }
    }
    return false;
}

// --- The screen ---

TransitionScreen *RouletteManager::transition()
{
    return m_elements.GetObjById<TransitionScreen>(QStringLiteral("Transition"),
                                                   QStringLiteral("Core/TransitionScreen"),
                                                   Stage::instance().layer(Stage::Layer::Loading));
}

void RouletteManager::OpenRoulettePanel(bool autoTriggered)
{
    if (!IsEnabled())
        return;
    m_nextLook = 0; // check again now, so that a period doesn't end while the wheel is spinning
    TryToResetData();
    const QColor colour = GameManager::Instance()->ColorPalette.correctColor;
    // The pointer becomes null if the scene ends during the transition, and openBehindBand() then
    // discards the panel.
    transition()->RequestTransitionIn(colour, [this, autoTriggered, scene = QPointer(sceneLife())] {
        startTask(this, openBehindBand(autoTriggered, scene));
    });
}

Task<> RouletteManager::openBehindBand(bool autoTriggered, QPointer<QObject> scene)
{
    m_panel = qobject_cast<RoulettePanel *>(
        co_await m_elements.GetObjByIdSlowly(QStringLiteral("Panel"), QStringLiteral("PrizeWheel/WheelPanel")));
    endWithScene(m_panel); // the prize of a spin is not lost, because it is owed
    // Loading takes time, so the scene may have ended and the config may be gone by now.
    if (m_panel && CurrentConfig && scene)
        m_panel->Open(this, autoTriggered);
    else if (m_panel)
        m_panel->destroy();
    // Needed in each case, or the transition would keep covering the screen.
    transition()->TransitionOut(GameManager::Instance()->ColorPalette.correctColor);
}

void RouletteManager::CloseRoulettePanel(bool animate)
{
    // The panel is only hidden and keeps its angle for the next time. This also makes
    // CanChangeConfig() true, so a waiting renewWhenClosed() goes on.
    const auto close = [this] {
        if (m_panel)
            m_panel->setActive(false);
    };
    if (!animate)
        return close();
    const QColor colour = GameManager::Instance()->ColorPalette.correctColor;
    transition()->RequestTransitionIn(colour, [this, colour, close] {
        close();
        transition()->TransitionOut(colour);
    });
}

// --- As a live event ---

const RouletteConfig *RouletteManager::find(int configId) const
{
    // Entries without an event config are skipped, since their Id() of 0 would match a search for
    // 0. The first of several equal ids is taken. The pointer is valid until m_configs is
    // replaced.
    for (const RouletteConfig &config : m_configs) {
        if (config.eventConfig && config.Id() == configId)
            return &config;
    }
    return nullptr;
}

bool RouletteManager::IsConfigValid(int configId) const
{
    const RouletteConfig *config = find(configId);
    if (config && !config->IsValid())
        DebugUtils::LogError(
            QStringLiteral("[Roulette] Configuration of Roulette with id %1 is invalid.").arg(configId));
    return config && config->IsValid();
}

bool RouletteManager::CanChangeConfig()
{
    return !m_panel || !m_panel->isActiveInHierarchy();
}

void RouletteManager::ChangeActiveConfig(int configId)
{
    // An unknown id leaves no wheel at all.
    CurrentConfig = find(configId);
    if (m_panel) // it still shows the sections of the old config, even if the id is the same
        m_panel->destroy();
    // A different id starts a new period. The same id continues the saved one, so reading the
    // settings again or restarting the game doesn't give back used spins.
    if (CurrentConfig && NextReset().configId != configId)
        ResetData();
    log(QStringLiteral("Active config updated to: %1").arg(configId));
}

std::optional<EventsShortcutData> RouletteManager::GetShortcutData(const QString &shortcutId) const
{
    if (shortcutId != u"default")
        return {};
    return EventsShortcutData{QStringLiteral("PrizeWheel/WheelShortcut"), QStringLiteral("prize_wheel")};
}

bool RouletteManager::IsShortcutAvailable() const
{
    return AdManager::Instance()->IsRewardedReady() && IsEnabled();
}

QString RouletteManager::GetShortcutCustomMessage() const
{
    // Follows the same order as the offer on the panel's button: free or for an ad, then gems,
    // then waiting. CurrentConfig must be set.
    if (FreeSpinsLeft() + AdSpinsLeft() > 0)
        return text(QStringLiteral("roulette_main_button_free"));
    if (!CurrentConfig->dailySpinsPaid.isEmpty())
        return text(QStringLiteral("roulette_main_button_paid"));
    return FormatUtils::GetFormattedTimeLeft(TimeToReset());
}

QString RouletteManager::GetShortcutNotificationInfo() const
{
    const int left = FreeSpinsLeft() + AdSpinsLeft();
    return left > 0 ? QString::number(left) : QString();
}

} // namespace Pelmora::Roulette
