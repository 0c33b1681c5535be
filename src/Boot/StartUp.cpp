#include "Boot/Game.h"

#include "Boot/Features.h"
#include "Boot/Sources.h"
#include "Boot/TestersPanel.h"
#include "Challenge/PlayChallengeController.h"
#include "Core/Text/DebugUtils.h"
#include "Economy/UniversalPopupManager.h"
#include "Engine/FrameLoop.h"
#include "Engine/Incubation.h"
#include "Engine/LongestWait.h"
#include "Engine/Scenes.h"
#include "Engine/Templates.h"
#include "Engine/Texts.h"
#include "Modules/ModuleTree.h"
#include "Modules/Monetization/VGMediationManager.h"
#include "Modules/Tools/VGLoadingScreen.h"
#include "Platform/CloudSuite.h"
#include "Platform/Phone.h"
#include "Platform/Repeat.h"
#include "Platform/Services.h"
#include "SaveData/PlayerDataHandler.h"
#include "Shell/Consent/ConsentScreens.h"
#include "Shell/CrashLog.h"
#include "Shell/DeviceLanguage.h"
#include "Shell/FeedbackManager.h"
#include "Shell/InFront.h"
#include "Shell/ShellSources.h"

#include <QScopedValueRollback>

// Start-up, from an empty window to the menu, step by step.
namespace Pelmora {

struct Boot::Step
{
    const char *name;
    double barAfter; // position of the loading bar when the step is done
    Task<> (Boot::*run)();
};

Task<> Boot::start()
{
    static constexpr Step Steps[] = {
        {"Colours", 0.02, &Boot::loadColours},
        {"Saves", 0.05, &Boot::loadSaves},
        {"Remote settings and cloud", 0.25, &Boot::reachServices},
        {"Server clock", 0.4, &Boot::startServerClock},
        {"Cloud save", 0.5, &Boot::joinCloudSave}, // before anything keeps a copy of what it read from the saves
        {"Wallet", 0.6, &Boot::openWallet},
        {"Sound and vibration", 0.65, &Boot::switchFeedback},
        {"Notifications", 0.7, &Boot::startNotifications},
        {"Language and words", 0.95, &Boot::selectLanguage},
    };
    LoadingScreen *screen = m_game->game.loadingScreen;
    screen->ShowLoadingBar();
    FrameLoop::instance().hurry(true);
    for (const Step &step : Steps) {
        const double began = FrameLoop::instance().realTime();
        co_await (this->*step.run)();
        screen->SetLoadingBarValue(step.barAfter);
        DebugUtils::Log(QStringLiteral("%1 ready after %2 ms")
                            .arg(QLatin1String(step.name))
                            .arg(int((FrameLoop::instance().realTime() - began) * 1'000)),
                        QStringLiteral("Start"));
    }
    screen->SetLoadingBarValue(1);
    m_game->game.IsInitialized = true;
    co_await openFirstScreen();
    FrameLoop::instance().hurry(false);
}

Task<> Boot::loadColours()
{
    m_game->game.ColorPalette = loadColorPalette();
    co_return;
}

Task<> Boot::loadSaves()
{
    connect(&m_game->saves, &SaveDataManager::OnDataConversionStart, m_game->game.loadingScreen,
            &LoadingScreen::ShowDataConversionMessage);
    co_await m_game->saves.Initialize();
    DebugUtils::Log(QStringLiteral("SaveDataManager initialized."));
    PlayerDataHandler &player = *m_game->saves.PlayerDataHandler;
    player.SetGameModeTriggerStatus(player.GetLanguage().isEmpty());
    speak(player.GetLanguage());
    connectSaves();
    connect(&m_game->accounts, &UserAccountManager::OnAccountChanged, &m_game->world,
            [] { tellChange(Change::Account); });
    connect(&m_game->accounts, &UserAccountManager::OnSignIn, &m_game->saves, &SaveDataManager::HandleUserLogin);
}

// Loads the texts that are shown before a language is loaded or chosen. New players get the phone's language.
void Boot::speak(const QString &savedLanguage)
{
    for (const LanguageInfo &language : std::as_const(m_game->game.languageInfo)) {
        if (savedLanguage.isEmpty() ? language.languageId == deviceLanguageId()
                                    : language.languageName == savedLanguage)
            Texts::instance().setLanguage(language.languageId);
    }
}

// Requests that don't depend on each other are sent in parallel.
Task<> Boot::reachServices()
{
    testersPanel().prepareModules();
    Vantigo::createModules();
    m_game->ads.StopUnwantedAds();
    addConsentScreens();
    followConsentInCrashLog();
    m_networkEnd = FrameLoop::instance().realTime() + RemoteConfigManager::LongestWait;
    const TaskHandle cloud = startTask(this, startCloud());
    startTask(this, readFirstScreens());
    co_await m_game->remoteConfig.FetchFirebase(timeForNetwork());
    co_await m_game->remoteConfig.FetchPublisher(timeForNetwork());
    co_await finishedWithin(cloud, timeForNetwork());
}

double Boot::timeForNetwork() const
{
    return std::max(0.0, m_networkEnd - FrameLoop::instance().realTime());
}

// Uses the time until the services answer.
Task<> Boot::readFirstScreens()
{
    for (const char *path : {"MainMenu/MainMenuScene", "Core/TransitionScreen", "Boot/BootScene"}) {
        co_await nextFrame();
        templateFor(QLatin1String(path));
    }
}

static Task<> openCloudLater()
{
    co_await Platform::untilAnswered([] { return Platform::services().cloud->initialize(); });
}

// Ends after the first try. Signing in doesn't wait for others, because it is repeated itself.
Task<> Boot::openCloud()
{
    const auto opened = co_await Platform::answerInTime(Platform::services().cloud->initialize());
    if (opened.failure.kind == Platform::Failure::Kind::Network)
        startTask(this, openCloudLater());
}

Task<> Boot::startCloud()
{
    co_await finished(m_cloudOpening);
    m_game->remoteConfig.BeginFetchingTime(); // in parallel with signing in
    UserAccountManager &accounts = m_game->accounts;
    startTask(&accounts, accounts.Initialize());
    co_await until([&accounts] { return accounts.initState != UserAccountManager::InitializationState::Waiting; });
    if (accounts.initState == UserAccountManager::InitializationState::Finished)
        m_game->saves.HandleUserLogin(true); // a session that was still open sends no signal
    m_game->economy.BeginConfigurationSync();
}

Task<> Boot::startServerClock()
{
    co_await m_game->remoteConfig.FetchServerTime(timeForNetwork());
}

Task<> Boot::openWallet()
{
    co_await m_game->economy.Initialize(timeForNetwork());
    m_game->playerStats = std::make_unique<PlayerStatsManager>();
    PlayerStatsManager::KeepWhatIsEarned(); // before a feature clears events that have ended
    connectEconomy();
    testersPanel().start(m_game->features);
    startFeatures(m_game->features);
}

// For new players, the remote settings decide about sound and vibration until they change them.
Task<> Boot::switchFeedback()
{
    PlayerDataHandler &player = *m_game->saves.PlayerDataHandler;
    if (player.GetLanguage().isEmpty()) {
        player.SetHapticsEnabled(RemoteConfigManager::HapticsEnabled());
        player.SetSfxEnabled(true);
    }
    m_game->sounds = std::make_unique<Sounds>([&player] { return player.GetSfxEnabled(); });
    FeedbackManager::PlaySound = [this](const QString &name) { m_game->sounds->play(name); };
    co_return;
}

Task<> Boot::startNotifications()
{
    m_game->reminder = std::make_unique<DailyReminder>();
    co_return;
}

Task<> Boot::joinCloudSave()
{
    TaskHandle joining = startTask(this, m_game->saves.ConsolidateWhenLoaded());
    co_await finishedWithin(joining, timeForNetwork());
    joining.stop(); // the progress must not be replaced in the middle of a game
}

Task<> Boot::selectLanguage()
{
    const QString saved = m_game->saves.PlayerDataHandler->GetLanguage();
    if (!saved.isEmpty())
        co_await m_game->game.SetLanguageCoroutine(saved);
    m_game->game.InitializeInterstitialRules();
}

// Waits while an ad or a payment covers the game, or an offer to continue is open. If the game restarts meanwhile, it
// still finds the link, because the phone keeps it until it is read.
static Task<> followInTime(std::function<void()> follow)
{
    co_await until([] { return !MustFriendWait(); });
    follow();
}

// Returns whether the link leads to a challenge. A broken link only shows a message.
bool Boot::followLink()
{
    const ChallengeManager::Link link = m_game->challenges.TakeIncomingLink();
    if (link == ChallengeManager::Link::Broken)
        UniversalPopupManager::ShowBrokenChallengeLink();
    const QString mode = QStringLiteral("PlayChallenge");
    if (link != ChallengeManager::Link::Opened || !m_game->game.isModeRegistered(mode))
        return false;
    startTask(this, playChallenge(mode));
    return true;
}

// The last link wins: one that is opened while another challenge is loading replaces it or is played next. The link of
// the challenge that is being played only brings the player back to it.
Task<> Boot::playChallenge(QString mode)
{
    co_await until([this] { return !m_game->game.IsSwitching(); });
    const auto &challenge = m_game->challenges.PendingChallengeData;
    const auto *played = Scenes::instance().find<PlayChallengeController>();
    if (challenge && !(played && played->IsPlaying(*challenge)))
        m_game->game.EnterMode(mode);
}

// If a challenge opened the game, it is shown before the menu. The loading screen covers both until they are ready.
Task<> Boot::openFirstScreen()
{
    connect(Platform::services().phone.get(), &Platform::Phone::linkReceived, &m_game->game,
            [this] { startTask(this, followInTime([this] { followLink(); })); });
    co_await Scenes::instance().load(QStringLiteral("Boot"));
    if (followLink()) {
        Vantigo::VGMediationManager::Instance().EndOpening(); // no ad interrupts the challenge
        co_return;
    }
    {
        constexpr int Milliseconds = 50; // more than usual, as only the loading bar is moving
        const QScopedValueRollback making(makingMilliseconds, std::max(makingMilliseconds, Milliseconds));
        // An ad that is due is shown before the menu. The game doesn't wait for the modules themselves.
        auto *modules = Scenes::instance().find<Vantigo::VGLoadingScreen>();
        modules->WaitAtMost(0);
        modules->CountFrom(m_game->began);
        modules->setActive(true);
        co_await until([] { return Scenes::instance().isLoaded(QStringLiteral("MainMenuScene")); });
    }
    MainMenuVisit visit;
    visit.language = m_game->game.SelectedLanguageName();
    shellSources().openMainMenu(visit);
    m_game->game.loadingScreen->ShowLoadingPanel(false);
    DebugUtils::Log(QStringLiteral("The menu takes taps"), QStringLiteral("Start"));
}

} // namespace Pelmora
