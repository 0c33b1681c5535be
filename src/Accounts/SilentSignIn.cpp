#include "Accounts/AccountsLog.h"
#include "Accounts/UserAccountHandler.h"
#include "Accounts/UserAccountManager.h"
#include "Engine/Preferences.h"
#include "Platform/Repeat.h"
#include "Platform/Services.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"

#include <algorithm>

// Signing in at the start of the game, without asking the player.
namespace Pelmora {

using Platform::services;

namespace {

bool hasSession()
{
    return !Preferences::instance().getText(services().accounts->sessionTokenKey()).isEmpty();
}

} // namespace

Task<> UserAccountManager::Initialize()
{
    logAccount(QStringLiteral("User Account Initializing..."));
    createControllers();
    ReturnToFormerAccount();
    co_await signInUntilDone();
    co_await finished(m_signIn);
    logAccount(QStringLiteral("User Account Initialized."));
    co_await namePlayer();
}

Task<> UserAccountManager::signInUntilDone()
{
    constexpr double FirstPause = 2, LongestPause = 60;
    bool isSignedIn = co_await SignIn();
    for (double pause = FirstPause; !isSignedIn; pause *= 2) {
        co_await realSeconds(std::min(pause, LongestPause));
        isSignedIn = co_await SignIn();
    }
}

Task<bool> UserAccountManager::SignIn()
{
    co_await until([this] { return !m_isSwitching; });
    if (!m_signIn.isRunning() && initState != InitializationState::Finished)
        m_signIn = startTask(this, SignInAnonymouslyAsync());
    const auto hasEnded = [this] { return !m_signIn.isRunning() || initState == InitializationState::Finished; };
    constexpr double LongestSignIn = 120;
    co_await until(hasEnded, LongestSignIn);
    if (!hasEnded()) { // the service doesn't answer
        m_signIn.stop();
        initState = InitializationState::Fail;
    }
    co_return initState == InitializationState::Finished;
}

Task<> UserAccountManager::SignInAnonymouslyAsync()
{
    if (services().accounts->isSignedIn()) {
        logAccount(QStringLiteral("Already Signed in, skipping authentication"));
        playerInfo = Platform::AccountInfo{.playerId = AuthId()};
        initState = InitializationState::Finished;
        Preferences::instance().setText(data.playerIdKey, AuthId());
        saved<PlayerStatsDataHandler>().AddNewLinkedDeviceID(GetAuthUsername());
        emit OnAccountChanged();
        co_await LoadPlayerInfo();
        co_return;
    }
    DebugUtils::Log(QStringLiteral("Linked Device ID: ") + Preferences::instance().getText(LinkedDeviceKey));
    if (!Preferences::instance().has(LinkedDeviceKey) && !hasSession()) {
        constexpr double PauseAfterFirstSignIn = 2;
        logAccount(QStringLiteral("Signin in as guest"));
        co_await SignInGuestLogin();
        if (initState == InitializationState::Finished)
            co_await realSeconds(PauseAfterFirstSignIn);
    } else {
        co_await SignInAnonymously();
    }
    if (initState != InitializationState::Finished)
        co_return;
    rememberDevice();
    co_await AddUsernamePasswordAsync(GetAuthUsername(), data.password);
}

void UserAccountManager::rememberDevice()
{
    Preferences &preferences = Preferences::instance();
    preferences.setText(LinkedDeviceKey, GetAuthUsername());
    preferences.setText(data.playerIdKey, AuthId());
    preferences.saveNow(); // otherwise a game that is killed now would open another session at its next start
}

Task<TaskResult> UserAccountManager::SignInGuestLogin()
{
    const Platform::Answer<> own = co_await SignInWithUsernamePasswordAsync();
    if (own)
        co_return TaskResult{};
    // Create an account only if the service says that this device has none: a new one would hide the old one for good.
    if (own.failure.code == Platform::Accounts::WrongCredentials) {
        logAccount(QStringLiteral("Couldn't sign In, trying anonymous signin..."));
        co_await SignInAnonymously();
    } else {
        initState = InitializationState::Fail;
    }
    co_return TaskResult{TaskResult::Result::Failed, own.failure.message};
}

// Does nothing if there is a session or the player is signed in: a new account would hide the old one.
Task<TaskResult> UserAccountManager::LinkWithGuestLogin()
{
    if (services().accounts->isSignedIn() || hasSession())
        co_return TaskResult{TaskResult::Result::AlreadyLinked, {}};
    const TaskResult result = co_await SignUpWithUsernamePasswordAsync();
    if (result)
        UserAccountHandler->SaveLinkedProvider(Provider::Guest);
    co_return result;
}

Task<> UserAccountManager::namePlayer()
{
    if (!saved<PlayerStatsDataHandler>().GetPlayerName().isEmpty())
        co_return;
    const auto name = co_await Platform::untilAnswered([] { return services().accounts->loadPlayerName(); });
    // The player may have entered one meanwhile, or be looking at another account.
    if (name && saved<PlayerStatsDataHandler>().GetPlayerName().isEmpty() && !IsVisiting())
        saved<PlayerStatsDataHandler>().TakePlayerName(name.value); // the player can still change it once for free
}

} // namespace Pelmora
