#include "Accounts/UserAccountManager.h"
#include "Core/Text/DebugUtils.h"
#include "Engine/Preferences.h"
#include "Platform/Services.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"

#include <algorithm>

// How a start of the game finds the player's account without a question.
namespace Pelmora {

using Platform::Failure;
using Platform::services;

namespace {

const QString LinkedDeviceKey = QStringLiteral("LinkedDeviceID"); // missing until this install has signed in

void log(const QString &message)
{
    DebugUtils::Log(QStringLiteral("[Authentication] ") + message);
}

PlayerStatsDataHandler &playerStats()
{
    return *SaveDataManager::Instance()->PlayerStatsDataHandler;
}

} // namespace

Task<> UserAccountManager::Initialize()
{
    constexpr double FirstPause = 2, LongestPause = 60;
    log(QStringLiteral("User Account Initializing..."));
    returnToFormerAccount();
    co_await SignInAnonymouslyAsync();
    for (double pause = FirstPause; initState != InitializationState::Finished; pause *= 2) {
        co_await realSeconds(std::min(pause, LongestPause));
        co_await SignInAnonymouslyAsync();
    }
    log(QStringLiteral("User Account Initialized."));
    co_await namePlayer();
}

Task<> UserAccountManager::SignInAnonymouslyAsync()
{
    Preferences &preferences = Preferences::instance();
    if (services().accounts->isSignedIn()) {
        log(QStringLiteral("Already Signed in, skipping authentication"));
        playerInfo = Platform::AccountInfo{.playerId = AuthId()};
        initState = InitializationState::Finished;
        preferences.setText(data.playerIdKey, AuthId());
        playerStats().AddNewLinkedDeviceID(GetAuthUsername());
        co_await LoadPlayerInfo();
        co_return;
    }
    if (!preferences.has(LinkedDeviceKey)) {
        constexpr double PauseAfterFirstSignIn = 2;
        log(QStringLiteral("Signin in as guest"));
        co_await SignInGuestLogin();
        if (initState == InitializationState::Finished)
            co_await realSeconds(PauseAfterFirstSignIn);
    } else {
        co_await SignInAnonymously();
    }
    if (initState != InitializationState::Finished)
        co_return;
    preferences.setText(LinkedDeviceKey, GetAuthUsername());
    preferences.setText(data.playerIdKey, AuthId());
    preferences.saveNow(); // a game killed now would open a further session at its next start
    co_await AddUsernamePasswordAsync(GetAuthUsername(), data.password);
}

Task<TaskResult> UserAccountManager::SignInGuestLogin()
{
    const Platform::Answer<> own = co_await SignInWithUsernamePasswordAsync();
    if (own)
        co_return TaskResult{};
    // Only who was told that this device has no account may make one: it would hide the old one for good.
    const bool hasSession = Preferences::instance().has(services().accounts->sessionTokenKey());
    if (own.failure.kind == Failure::Kind::Service || hasSession)
        co_await SignInAnonymously();
    else
        initState = InitializationState::Fail;
    co_return TaskResult{TaskResult::Result::Failed, own.failure.message};
}

Task<> UserAccountManager::namePlayer()
{
    if (!playerStats().GetPlayerName().isEmpty())
        co_return;
    const Platform::Answer<QString> name = co_await services().accounts->loadPlayerName();
    if (name && playerStats().GetPlayerName().isEmpty()) // the player may have been quicker
        playerStats().SavePlayerName(name.value);
}

} // namespace Pelmora
