/*
 * Signs the player in to and out of the account service, and holds what is known about the account
 * in playerInfo. Each sign-in that reaches the service ends in completeSignIn(), which first
 * stores the bare player id, then announces the account, and then has LoadPlayerInfo() fetch the
 * linked identities. The link queries read only playerInfo, so they find no provider until that
 * load succeeds. Failed requests are logged, and the sign-in steps also report them through their
 * results.
 */
#include "Accounts/UserAccountManager.h"

#include "Accounts/AccountsLog.h"
#include "Accounts/UserAccountHandler.h"
#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Modules/Analytics/VGFireBase.h"
#include "Platform/Repeat.h"
#include "Platform/Services.h"
#include "Shell/AdManager.h"
#include "Shell/CrashLog.h"

namespace Pelmora {

using Platform::Answer;
using Platform::Failure;
using Platform::services;

namespace {

void logFailure(const char *step, const Failure &failure)
{
    logAccount(QStringLiteral("%1 failed. Error: %2").arg(QLatin1String(step), failure.message));
}

} // namespace

UserAccountManager::UserAccountManager() : UserAccountHandler(std::make_unique<Pelmora::UserAccountHandler>(*this)) {}
// Defined here because the header only forward-declares the handler's class, and the unique_ptr
// needs the complete type to delete it.
UserAccountManager::~UserAccountManager() = default;

QString UserAccountManager::AuthId() const
{
    return services().accounts->playerId();
}

QString UserAccountManager::GetAuthUsername()
{
    // Replaces the first character of the device id with Z and keeps the length to 20 at most: an
    // id abcdef gives Zbcdef, and one of 64 characters gives Z and its 2nd to 20th.
    constexpr qsizetype LongestName = 20;
    return u'Z' + device().uniqueId.left(LongestName).mid(1);
}

bool UserAccountManager::IsLinkedWithAnyProvider() const
{
    // The player id is enough, so this turns true with completeSignIn(), before any provider is
    // known.
    return playerInfo && (IsLinkedWithAnyExternalProvider() || !playerInfo->playerId.isEmpty());
}

bool UserAccountManager::IsLinkedWithAnyExternalProvider() const
{
    return IsLinkedWith(Provider::Facebook) || IsLinkedWith(Provider::GooglePlayGames) || IsLinkedWith(Provider::Apple);
}

QString UserAccountManager::linkedId(Provider provider) const
{
    // A guest login has no id of its own, so IsLinkedWith(Provider::Guest) is false even when
    // signed in.
    if (!playerInfo || provider == Provider::Guest)
        return {};
    return provider == Provider::Facebook          ? playerInfo->facebookId
           : provider == Provider::GooglePlayGames ? playerInfo->googlePlayGamesId
                                                   : playerInfo->appleId;
}

// Sends the signals at once. The linked providers are loaded afterwards.
Task<> UserAccountManager::completeSignIn(bool isTold)
{
    // Replaces everything known about the former account. This must come before the signals, or
    // their listeners would still see the old links.
    playerInfo = Platform::AccountInfo{.playerId = AuthId()};
    initState = InitializationState::Finished;
    emit OnAccountChanged();
    setCrashLogUser(AuthId());
    if (Vantigo::VGFireBase::HasInstance())
        Vantigo::VGFireBase::Instance().SetUserId(AuthId());
    if (isTold)
        emit OnSignIn(true);
    // The result is ignored on purpose: the sign-in stands even if the details can't be loaded
    // yet.
    co_await LoadPlayerInfo();
}

Task<bool> UserAccountManager::LoadPlayerInfo()
{
    const Answer<Platform::AccountInfo> info =
        co_await Platform::repeated([] { return services().accounts->loadInfo(); });
    if (!info) {
        logFailure("Loading the account", info.failure);
        // loadPlayerInfoLater() calls this method too. Without the check, each failed retry would
        // start another loop beside the running one.
        if (!m_infoLoading.isRunning())
            m_infoLoading = startTask(this, loadPlayerInfoLater());
        co_return false;
    }
    playerInfo = info.value;
    finishInterruptedLink();
    emit OnAccountChanged();
    co_return true;
}

Task<> UserAccountManager::loadPlayerInfoLater()
{
    constexpr double Pause = 5;
    // Ends with the first successful load, or once nobody is signed in any more, which is checked
    // before each pause.
    for (bool isLoaded = false; !isLoaded && services().accounts->isSignedIn();) {
        co_await realSeconds(Pause);
        isLoaded = co_await LoadPlayerInfo();
    }
}

Task<Answer<>> UserAccountManager::SignInWithUsernamePasswordAsync()
{
    logAccount(QStringLiteral("SignIn Username: ") + GetAuthUsername());
    const Answer<> accepted = co_await services().accounts->signIn(GetAuthUsername(), data.password);
    if (accepted) {
        logAccount(QStringLiteral("SignIn is successful."));
        co_await completeSignIn();
    } else {
        logFailure("SignIn with username password", accepted.failure);
        emit OnSignIn(false);
    }
    co_return accepted;
}

Task<TaskResult> UserAccountManager::SignUpWithUsernamePasswordAsync()
{
    const Answer<> accepted = co_await services().accounts->signUp(GetAuthUsername(), data.password);
    if (!accepted) {
        logFailure("SignUp with username password", accepted.failure);
        co_return TaskResult{TaskResult::Result::AlreadyLinked, {}};
    }
    logAccount(QStringLiteral("SignUp is successful."));
    rememberDevice();
    // With false, OnSignIn isn't emitted here; callers learn of the new account from the result
    // and OnAccountChanged.
    co_await completeSignIn(false);
    co_return TaskResult{};
}

Task<bool> UserAccountManager::SignInAnonymously()
{
    // An open session is kept as it is: no signal is sent, and playerInfo and initState don't
    // change.
    if (services().accounts->isSignedIn()) {
        logAccount(QStringLiteral("Player is already SignedIn with id: ") + AuthId());
        co_return true;
    }
    const Answer<> accepted = co_await services().accounts->signInAnonymously();
    if (!accepted) {
        logFailure("SignIn anonymously", accepted.failure);
        initState = InitializationState::Fail;
        emit OnSignIn(false);
        co_return false;
    }
    logAccount(QStringLiteral("SignIn anonymously with id: ") + AuthId());
    co_await completeSignIn();
    co_return true;
}

Task<> UserAccountManager::AddUsernamePasswordAsync(QString username, QString password)
{
    // The captured references stay valid over all repeats, because the parameters are taken by
    // value and live as long as this coroutine.
    const auto request = [&] { return services().accounts->addCredentials(username, password); };
    const Answer<> added = co_await Platform::repeated(request);
    if (added) {
        logAccount(QStringLiteral("Username and password added."));
        if (playerInfo)
            playerInfo->username = username;
    } else if (added.failure.kind != Failure::Kind::Service) {
        logFailure("Adding username and password", added.failure);
    } else if (playerInfo && playerInfo->username.isEmpty()) { // added just now, but the answer was lost
        co_await LoadPlayerInfo();
    }
}

Task<> UserAccountManager::SignOutPlayer()
{
    if (!services().accounts->isSignedIn()) {
        logAccount(QStringLiteral("Player is not SignedIn."));
        co_return;
    }
    // Read before signOut(), so that the token of the account being left is still at hand
    // afterwards.
    previousToken = Preferences::instance().getText(services().accounts->sessionTokenKey());
    logAccount(QStringLiteral("SigningOut Player..."));
    services().accounts->signOut();
    // signOut() gives no answer to wait for, so the session state is polled, for LongestStep (60
    // seconds) at most.
    co_await until([] { return !services().accounts->isSignedIn(); }, LongestStep);
    logAccount(QStringLiteral("SignOut succeeded!"));
}

void UserAccountManager::RestartApp()
{
    AdManager::Instance()->HideBanner();
    // False keeps the saved data. Boot queues the restart, so this returns before the game is
    // closed.
    Restart(false);
}

} // namespace Pelmora
