/*
 * Guides the player through linking, switching, signing out and unlinking, and leaves the work
 * with the account to UserAccountManager. A typical flow checks the connection, shows the loading
 * panel, awaits the manager's result and either goes on or explains the failure in a notice. On
 * resuming, and in the menu while no comparison has been completed, it also looks for progress
 * from other devices, which ends in a takeover with a restart or in the question which progress to
 * keep. The running tasks are held in members, so that a later call can see that one is busy, or
 * stop it.
 */
#include "Accounts/UserAccountHandler.h"

#include "Accounts/AccountsLog.h"
#include "Accounts/AccountsSettings.h"
#include "Accounts/ChooseSignInMethod.h"
#include "Accounts/SignInProviders.h"
#include "Accounts/SignInSync.h"
#include "Accounts/UserAccountAnalytics.h"
#include "Accounts/UserAccountManager.h"
#include "Core/Popups/PopUpLayer.h"
#include "Economy/EconomyManager.h"
#include "Economy/OwedBundle.h"
#include "Economy/PaidRewards.h"
#include "Economy/Savings.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/LineBreaks.h"
#include "Engine/LongestWait.h"
#include "Engine/Saves.h"
#include "Engine/SceneEnd.h"
#include "Engine/Scenes.h"
#include "Engine/Texts.h"
#include "Platform/Analytics.h"
#include "Platform/Phone.h"
#include "Platform/Repeat.h"
#include "Platform/Services.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/Cloud/EarlierVersions.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/ChallengeManager.h"
#include "Shell/GameManager.h"
#include "Shell/InFront.h"
#include "Shell/Notices/AnnouncementManager.h"
#include "Shell/Notices/MainMenuEvents.h"
#include "Shell/Notices/NoticePopup.h"

#include <QUrl>

#include <algorithm>

namespace Pelmora {

using Platform::services;

namespace {

constexpr OwedBundle FacebookReward{"FacebookReward", Category::AccountLinking};

QString nameOf(SignInProvider provider)
{
    // Indexed by the enum's number, so the order must match that of SignInProvider.
    constexpr const char *Names[] = {"Facebook", "GooglePlayGames", "Apple", "Guest"};
    return QString::fromLatin1(Names[int(provider)]);
}

// Offline, every request would wait for its timeout.
TaskResult noConnection()
{
    return {TaskResult::Result::Failed, QStringLiteral("There is no connection.")};
}

// Neither a finished game nor a purchase or a gift.
bool hasNothingToLose()
{
    const Balances balances = lastingSavings();
    const bool hasPlayed = !SaveDataManager::Instance()->GetProgressMark().isEmpty() ||
                           saved<MainDataHandler>().GetLastPlayed().time != DateTime(); // games of events, too
    // A single balance other than 0 is enough to have something to lose.
    return !hasPlayed && !hasPurchases() &&
           std::ranges::all_of(balances, [](const auto &balance) { return balance.second == 0; });
}

// An open game is saved up to the last guess. Friends' challenges aren't, whether they are played or written, and new
// players' lessons may not be in the cloud yet.
bool canBeInterrupted()
{
    static const QStringList unsaved{QStringLiteral("PlayChallengeScene"), QStringLiteral("SendChallengeScene"),
                                     QStringLiteral("FTUETutorial")};
    const auto isOpen = [](const QString &scene) { return Scenes::instance().isLoaded(scene); };
    // Any one of these is enough to forbid an interruption: a pending challenge, an open scene
    // from the list, a change of scene or something in front.
    return !ChallengeManager::Instance()->PendingChallengeData && std::ranges::none_of(unsaved, isOpen) &&
           !GameManager::Instance()->IsSwitching() && !IsSomethingInFront();
}

void showLoading(bool isShown)
{
    EconomyManager::Instance()->ShowEconomyLoadingPanel(isShown);
}

} // namespace

UserAccountHandler::UserAccountHandler(UserAccountManager &manager) : m_manager(manager)
{
    connect(&FrameLoop::instance(), &FrameLoop::paused, this, [this] { checkSession(true); });
    connect(&FrameLoop::instance(), &FrameLoop::resumed, this, [this] {
        // Must come first: it may end the session, and then no search for news is started, because
        // a restart is coming.
        checkSession(false);
        // A search from before the pause may still be waiting for an answer, so it is replaced by
        // a new one.
        m_catchingUp.stop();
        if (!sessionExpired && GameManager::Instance()->IsInitialized)
            m_catchingUp = startTask(this, catchUp());
    });
    connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, this, &UserAccountHandler::menuShown);
}

void UserAccountHandler::menuShown()
{
    FacebookReward.Give(OwedBundle::Show::InBoxes);
    m_menu = sceneLife();
    // catchUp leaves IsCompared false when it gets no answer, so this visit to the menu tries
    // again. A search that is still running isn't disturbed.
    if (!SaveDataManager::Instance()->CloudSaveController->IsCompared && !m_catchingUp.isRunning())
        m_catchingUp = startTask(this, catchUp());
    // Has to come before the check of m_asking below, as this call may start that task.
    askSoon();
    if (AnnouncementManager *announcements = AnnouncementManager::Instance(); announcements && m_asking.isRunning())
        announcements->RegisterAnnouncement(); // so that no other popup opens in this visit
}

void UserAccountHandler::OpenProvidersPanel()
{
    m_hasPutOff = false; // this page shows that the player still has to choose
    if (auto *panel = elements.GetObjById<SignInProviders>("Providers", "Accounts/SignInProviders"))
        panel->Show();
}

bool UserAccountHandler::OpenProvidersIntroductionPanel()
{
    const int level = PlayerStatsManager::Instance()->GetActiveLevelData().Level;
    if (saved<PlayerStatsDataHandler>().GetLinkDataToCloudTutorialCompleted() || !m_manager.IsLinkedWithAnonymous() ||
        m_manager.IsLinkedWithAnyExternalProvider() || level < m_manager.data.playerLevelToTriggerIntroductionPopup)
        return false;
    OpenProvidersPanel();
    // Set when the page is shown, not when the player links something, so the introduction doesn't
    // come back after being closed.
    saved<PlayerStatsDataHandler>().SetLinkDataToCloudTutorialCompleted(true);
    return true;
}

void UserAccountHandler::SetChooseSignInMethodPanelActivity(bool isEnabled)
{
    auto *panel = elements.GetObjById<ChooseSignInMethod>("ChooseSignInMethodPanel", "Accounts/ChooseSignInMethod");
    // Acts only on a difference, so repeated calls with the same value don't show or hide the
    // panel twice.
    if (panel && panel->IsShown() != isEnabled)
        isEnabled ? panel->Show() : panel->Hide();
}

// --- Linking ---

void UserAccountHandler::LinkWithProvider(SignInProvider provider, bool giveFacebookRewardDirectly,
                                          const std::function<void()> &onLinked)
{
    startTask(this, link(provider, giveFacebookRewardDirectly, onLinked));
}

// The callback is taken by value, because the coroutine goes on after the caller has returned and
// its reference may be gone.
Task<> UserAccountHandler::link(SignInProvider provider, bool giveFacebookRewardDirectly,
                                std::function<void()> onLinked)
{
    if (!services().phone->isOnline()) {
        UserAccountAnalytics::SignInEvent("Link", nameOf(provider), {}, noConnection().error);
        co_return explainFailure(noConnection());
    }
    showLoading(true);
    TaskResult result;
    if (provider == SignInProvider::Guest)
        result = co_await m_manager.LinkWithGuestLogin();
    else
        result = co_await m_manager.LinkWithProvider(provider);
    // The order must match TaskResult::Result, whose number is the index.
    constexpr const char *Outcomes[] = {"Success", "Failed", "AlreadyLinked"};
    DebugUtils::Log(QStringLiteral("[User Account Handler]: Link callback result: %1 %2")
                        .arg(QLatin1String(Outcomes[int(result.state)]), nameOf(provider)));
    if (result.state == TaskResult::Result::AlreadyLinked) {
        // The provider already belongs to an account, so linking turns into switching to it.
        // signIn hides the loading panel and explains its own failures.
        co_await signIn(provider);
    } else {
        UserAccountAnalytics::SignInEvent("Link", nameOf(provider), {}, result.error);
        showLoading(false);
        if (!result) {
            explainFailure(result);
            co_return;
        }
        if (giveFacebookRewardDirectly) {
            FacebookReward.Give(OwedBundle::Show::InBoxes);
            SaveDataManager::Instance()->StartPush(); // at once, as the player may open the game on another phone next
        }
    }
    if (onLinked)
        onLinked();
}

// Called for each link, but only the first one per provider counts. Its reward is owed from here on, and given in the
// main menu at the latest.
void UserAccountHandler::SaveLinkedProvider(SignInProvider provider)
{
    if (saved<PlayerStatsDataHandler>().GetLinkedProviders()->contains(provider))
        return;
    // The mark and the debt belong together: if the mark alone were saved, the check above would
    // return early next time and the reward would never be owed.
    const SaveAsOne together;
    saved<PlayerStatsDataHandler>().SetLinkedProvider(provider);
    if (provider == SignInProvider::Facebook)
        FacebookReward.Owe(m_manager.data.facebookSigninRewardData);
}

// --- Switching to another account ---

Task<> UserAccountHandler::signIn(SignInProvider provider)
{
    if (provider == SignInProvider::Guest) {
        // LinkWithGuestLogin reports AlreadyLinked when there is a session, so what remains is to
        // sign in with it.
        const bool isSignedIn = co_await m_manager.SignIn();
        showLoading(false);
        if (!isSignedIn)
            explainFailure({TaskResult::Result::Failed, QStringLiteral("Nobody is signed in.")});
        co_return;
    }
    const TaskResult result = co_await m_manager.SignInWithProvider(provider);
    showLoading(false);
    if (!result) {
        logAccountError(QStringLiteral("Sign In Error: ") + result.error);
        UserAccountAnalytics::SignInEvent("SignIn", nameOf(provider), {}, result.error);
        explainFailure(result);
        co_return;
    }
    const auto chosen = [this, provider](bool keepLocal) {
        UserAccountAnalytics::SignInEvent("SignIn", nameOf(provider), keepLocal ? "Local" : "Cloud", {});
        showLoading(true);
        startTask(&m_manager, m_manager.RequestDataSync(keepLocal));
    };
    // With nothing to lose here and saves in the cloud, the answer is clear, and the cloud is
    // taken without a question. If the cloud is empty too, the panel still opens.
    if (hasNothingToLose() && !SaveDataManager::Instance()->CloudSaveController->StoredRemoteData->isEmpty())
        co_return chosen(false);
    // Closing the panel without choosing doesn't leave the player between two accounts: it signs
    // out and restarts.
    openSyncPanel(Stay::UntilAnswered, chosen, [this] { m_manager.SignOutandRestartApp(); });
}

bool UserAccountHandler::isInMenu() const
{
    return m_menu && !IsPopupOpen() && !GameManager::Instance()->IsSwitching() && !IsSomethingInFront();
}

// Looks for newer progress when the player returns to the game, as they may have played on another device meanwhile.
// Also after a start that didn't wait for the cloud. If the cloud refuses to answer, the next visit to the menu looks
// again.
Task<> UserAccountHandler::catchUp()
{
    SaveDataManager &saves = *SaveDataManager::Instance();
    CloudSaveController &cloud = *saves.CloudSaveController;
    // Stays false on the early returns below that follow a missing answer, which is how menuShown
    // knows that it has to try again.
    cloud.IsCompared = false;
    // Polls once a second without a limit. The next resume stops this task and starts a new one.
    while (!services().accounts->isSignedIn() || !services().phone->isOnline())
        co_await realSeconds(1);
    const auto hasNews = co_await Platform::untilAnswered([&cloud] { return cloud.HasNewsFromOthers(); });
    // No answer at all, which differs from the answer "no news" below: here IsCompared stays
    // false, there it becomes true.
    if (!hasNews)
        co_return;
    if (!hasNews.value) {
        cloud.IsCompared = true;
        co_return;
    }
    // Loaded before the restart: a start waits only a few seconds for the cloud.
    const bool hasGoneOn = cloud.HasGoneOn();
    const auto loaded = co_await Platform::untilAnswered([&cloud] { return cloud.LoadRemoteData(); });
    if (!loaded || loaded.value.isEmpty())
        co_return;
    cloud.StoredRemoteData = loaded.value;
    const CloudSync there = markOf(loaded.value, saves);
    // If this device has progress of its own, a question may follow, which needs the menu. If it
    // has none, any moment that loses nothing will do, even in the middle of a game.
    co_await until([this, hasGoneOn] { return isInMenu() || (!hasGoneOn && canBeInterrupted()); });
    cloud.IsCompared = true;
    if (m_manager.IsVisiting()) // the download may be of the other account
        co_return;
    if (cloud.IsKnown(there)) // if the player has gone on meanwhile, this may be no news any more
        co_return;
    // This device has nothing that the cloud lacks, so the cloud's progress can be taken over
    // without a question. Otherwise the two have parted, and the player is asked at the end of
    // this function.
    if (!cloud.HasMoreThan(there)) {
        if (!retrySaves()) // the disk is full: the restart would only find the old progress
            co_return;
        const auto takeOver = [this, &saves] {
            saves.ConsolidateLocalAndRemoteData();
            m_manager.RestartApp();
        };
        // In the menu no board is open, so the restart needs no notice.
        if (isInMenu())
            co_return takeOver();
        // The takeover waits for the player to press the button, so until then the comparison
        // doesn't count as done.
        cloud.IsCompared = false;
        co_return endSession(takeOver); // the player's board goes away, so tell them first
    }
    saves.HasOtherProgressInCloud = true;
    askSoon();
}

void UserAccountHandler::askSoon()
{
    // Closing the panel sets m_hasPutOff, which keeps the question from returning at every visit
    // to the menu. OpenProvidersPanel clears it again.
    if (SaveDataManager::Instance()->HasOtherProgressInCloud && !m_hasPutOff && !m_asking.isRunning())
        m_asking = startTask(this, askInMenu());
}

// Asks which progress to keep after two devices have played on with the same account independently.
Task<> UserAccountHandler::askInMenu()
{
    // The panel describes the stored download, so this has to be loaded before it opens.
    const bool isLoaded = co_await loadOtherProgress();
    if (!isLoaded)
        co_return; // asks again at the next visit
    co_await until([this] { return isInMenu(); });
    // Checked again, because the conflict may have been settled while this waited for the menu.
    if (SaveDataManager::Instance()->HasOtherProgressInCloud)
        askWhichProgress();
}

Task<bool> UserAccountHandler::loadOtherProgress()
{
    constexpr double LongestDownload = 60;
    const bool isLoaded = co_await resultWithin(this, LongestDownload, m_manager.LoadAccountData(), false);
    // The order matters: the stored data is looked into only after a load that succeeded. An empty
    // cloud counts as a failure, as there would be nothing to choose.
    co_return isLoaded && !SaveDataManager::Instance()->CloudSaveController->StoredRemoteData->isEmpty();
}

void UserAccountHandler::askWhichProgress()
{
    const auto chosen = [this](bool keepLocal) {
        showLoading(true);
        startTask(&m_manager, m_manager.RequestDataSync(keepLocal));
    };
    // Closing merely postpones the question, unlike in signIn, where it signs out.
    openSyncPanel(Stay::OnThisScreen, chosen, [this] { m_hasPutOff = true; });
}

void UserAccountHandler::openSyncPanel(Stay stay, const std::function<void(bool)> &chosen,
                                       const std::function<void()> &closed)
{
    // Separate ids keep the panel that ends with its scene apart from the one that stays until it
    // is answered.
    const QString id = stay == Stay::OnThisScreen ? QStringLiteral("OtherProgress") : QStringLiteral("Sync");
    auto *panel = elements.GetObjById<SignInSync>(id, "Accounts/SignInSync");
    if (!panel)
        return;
    if (stay == Stay::OnThisScreen)
        endWithScene(panel);
    // The panel has already hidden itself when this runs. Confirming the notice passes the choice
    // on, and cancelling opens the panel again with the same callbacks. They are captured as
    // copies, because the caller's references may be gone by the time the player answers.
    panel->Open(
        [=, this](bool keepLocal) {
            const auto confirm = [chosen, keepLocal] { chosen(keepLocal); };
            const auto reopen = [=, this] { openSyncPanel(stay, chosen, closed); };
            if (keepLocal)
                showNotice({"Accounts/device", "sign_in_confirm_local_title", "sign_in_confirm_local_message",
                            "continue", "account_cancel"},
                           confirm, reopen);
            else
                showNotice({"Accounts/cloud", "sign_in_confirm_cloud_title", "sign_in_confirm_cloud_message",
                            "continue", "account_cancel"},
                           confirm, reopen);
        },
        closed);
}

// --- Signing out ---

void UserAccountHandler::SignOut(const QString &type)
{
    // A second request doesn't start a second sign-out, and its type is ignored.
    if (m_signingOut.isRunning())
        showLoading(true); // the panel was closed and opened again while the service is still busy
    else
        m_signingOut = startTask(this, signOut(type));
}

Task<> UserAccountHandler::signOut(QString type)
{
    if (!services().phone->isOnline())
        co_return explainFailure(noConnection());
    showLoading(true);
    const TaskResult result = co_await m_manager.CompleteSignOut(type);
    if (result) // the game restarts
        co_return;
    showLoading(false);
    explainFailure(result);
}

// --- Unlinking ---

void UserAccountHandler::Unlink(SignInProvider provider, const std::function<void()> &onUnlinked)
{
    // A quick check with the details known so far, before the player is asked to confirm.
    // UnlinkWithProvider repeats it with fresh ones.
    if (!m_manager.HasWayBack(provider))
        return explainFailure({TaskResult::Result::Failed, {}, TaskResult::Reason::NoWayBack});
    showNotice({"UI/link", "account_unlink_title", "account_unlink_message", "account_unlink", "account_cancel"},
               [=, this] { startTask(this, unlink(provider, onUnlinked)); });
}

Task<> UserAccountHandler::unlink(SignInProvider provider, std::function<void()> onUnlinked)
{
    if (!services().phone->isOnline())
        co_return explainFailure(noConnection());
    showLoading(true);
    const TaskResult result = co_await m_manager.UnlinkWithProvider(provider);
    showLoading(false);
    if (!result) {
        explainFailure(result);
        co_return;
    }
    saved<PlayerStatsDataHandler>().RemoveLinkedDeviceID(UserAccountManager::GetAuthUsername());
    // Called after a success alone, and unchecked, so it must not be empty.
    onUnlinked();
}

void UserAccountHandler::SignOutAndRestartApp()
{
    showLoading(true);
    m_manager.ReturnToFormerAccount();
    m_manager.RestartApp();
}

// --- Errors ---

void UserAccountHandler::explainFailure(const TaskResult &failure)
{
    startTask(this, explain(failure));
}

Task<> UserAccountHandler::explain(TaskResult failure)
{
    // NotReached is also the default reason, so this covers failures that set none. If the other
    // progress can't be loaded, the usual notice follows.
    if (failure.reason == TaskResult::Reason::NotReached && SaveDataManager::Instance()->HasOtherProgressInCloud) {
        const bool isLoaded = co_await loadOtherProgress();
        if (isLoaded)
            co_return askWhichProgress(); // having to choose is the reason for the failure
    }
    // With an external provider linked, the player was about to lose the last link; without one,
    // they have to link something first.
    const char *wayBack = m_manager.IsLinkedWithAnyExternalProvider() ? "account_last_link" : "account_link_first";
    // The order must match TaskResult::Reason: NoWayBack has the number 2 and picks `wayBack`.
    const char *const messages[] = {"authentication_error", "authentication_declined", wayBack};
    showNotice(
        {"UI/warning", "authentication_error_title", messages[int(failure.reason)], "account_support", "account_close"},
        [this, failure] { contactSupport(failure.error); }, [this] { OpenProvidersPanel(); });
}

void UserAccountHandler::contactSupport(const QString &errorMessage) const
{
    const Platform::DeviceFacts device = services().phone->device();
    // The lines are joined with line breaks, so the empty entries become blank lines, and the
    // player can write below the last one.
    const QStringList body{
        "User ID: " + services().cloudAnalytics->userId(),
        "Auth ID: " + m_manager.AuthId(),
        "Game Version: " + services().phone->appVersion(),
        "OS: " + device.system,
        QStringLiteral("Device: %1 %2 %3").arg(device.type, device.name, device.model),
        "Error: " + errorMessage,
        {},
        "- - -",
        {},
        plainText(text("support_describe_issue")),
        {},
    };
    // An unescaped "&" or line break in an error message would cut off or garble the rest of the
    // mail.
    const auto escaped = [](const QString &text) { return QString::fromLatin1(QUrl::toPercentEncoding(text)); };
    services().phone->openUrl(
        QStringLiteral("mailto:%1?subject=%2&body=%3")
            .arg(m_manager.data.supportEmail,
                 escaped(QStringLiteral("Issue in %1 - Auth Error").arg(m_manager.data.storeTitle)),
                 escaped(body.join(u'\n'))));
}

// --- Long pauses ---

void UserAccountHandler::checkSession(bool isPaused)
{
    // Pauses don't count before the first sign-in has got under way, nor after the session has
    // already ended.
    if (sessionExpired || m_manager.initState == UserAccountManager::InitializationState::Waiting)
        return;
    if (isPaused) {
        inactiveTimeStart = localNow();
        return;
    }
    // Taking the start time also clears it, so a pause is measured once, and a resume without a
    // recorded pause does nothing.
    const auto start = std::exchange(inactiveTimeStart, {});
    // With a limit of 1800 seconds, a pause from 10:00 to 10:31 lasts 1860 and ends the session;
    // exactly 1800 doesn't.
    if (start && (localNow() - *start).totalSeconds() > AccountsSettings::InactivityTimeLimit())
        endSession([this] { m_manager.RestartApp(); });
}

void UserAccountHandler::endSession(const std::function<void()> &restart)
{
    // Set before anything else, because checkSession and the resume handler test it and then leave
    // the session alone.
    sessionExpired = true;
    RestBehind(this); // until the game has restarted
    startTask(this, keepTellingThatSessionExpired(restart));
}

// The button is the only way to continue. The notice is shown again if a screen that was still opening covers it.
Task<> UserAccountHandler::keepTellingThatSessionExpired(std::function<void()> restart)
{
    // Has no exit of its own: it repeats every half second until the task ends with the restart.
    for (;;) {
        showNotice({"UI/clock", "session_expired_title", "session_expired_message", "session_expired_button"}, restart);
        co_await realSeconds(0.5);
    }
}

void openAccount()
{
    if (UserAccountManager *manager = UserAccountManager::Instance())
        manager->UserAccountHandler->OpenProvidersPanel();
}

} // namespace Pelmora
