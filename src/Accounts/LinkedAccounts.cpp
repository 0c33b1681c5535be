#include "Accounts/UserAccountAnalytics.h"
#include "Accounts/UserAccountManager.h"
#include "Core/Text/DebugUtils.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "Platform/Identities.h"
#include "Platform/Services.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"

// How an account comes to other devices, and leaves this one.
namespace Pelmora {

using Platform::Answer;
using Platform::Failure;
using Platform::IdentityProvider;
using Platform::services;
using Result = TaskResult::Result;

namespace {

// The session to come back to while another account is only being looked at.
const QString FormerSessionKey = QStringLiteral("former_session");

void log(const QString &message)
{
    DebugUtils::Log(QStringLiteral("[Authentication] ") + message);
}

TaskResult failed(const QString &error)
{
    log(error);
    return {Result::Failed, error};
}

IdentityProvider identityProvider(Provider provider)
{
    return IdentityProvider(int(provider)); // Guest has none
}

SaveDataManager &saves()
{
    return *SaveDataManager::Instance();
}

// The last pass agreed with the cloud on every balance.
bool isWalletStored(const DateTime &began)
{
    const EconomyManager &economy = *EconomyManager::Instance();
    return economy.currencies && economy.currencies->Data.data().lastTimeSynched >= began;
}

} // namespace

void UserAccountManager::renewGuid()
{
    userAccountData.GenerateGuid();
    saves().PlayerDataHandler->SetDeviceGuid(userAccountData.Cached().guid);
}

Task<TaskResult> UserAccountManager::LinkWithProvider(Provider provider)
{
    const QString recorded = linkedId(provider);
    const Answer<Platform::Identity> identity = co_await Platform::identities().signIn(identityProvider(provider));
    if (!identity)
        co_return failed(identity.failure.message);
    m_identityToken = identity.value.token;
    if (provider == Provider::Apple)
        userAccountData.SetAppleId(identity.value.userId);
    if (!recorded.isEmpty()) // it was linked before
        co_return TaskResult{};

    const Answer<> linked = co_await services().accounts->link(identityProvider(provider), m_identityToken);
    if (linked.failure.kind == Failure::Kind::AlreadyLinked)
        co_return TaskResult{Result::AlreadyLinked, QString::number(linked.failure.code)};
    if (!linked)
        co_return failed(linked.failure.message);
    log(QStringLiteral("Link succeeded."));
    {
        const SaveAsOne together;
        renewGuid();
        saves().PlayerStatsDataHandler->AddNewLinkedDeviceID(GetAuthUsername());
    }
    co_await saves().PushLocalDataToCloudSave();
    co_await LoadPlayerInfo();
    co_return TaskResult{};
}

Task<TaskResult> UserAccountManager::SignInWithProvider(Provider provider)
{
    if (provider == Provider::GooglePlayGames) { // its codes are good for one use
        const Answer<Platform::Identity> identity = co_await Platform::identities().signIn(identityProvider(provider));
        if (!identity)
            co_return failed(identity.failure.message);
        m_identityToken = identity.value.token;
    }
    co_await SignOutPlayer();
    Preferences::instance().setText(FormerSessionKey, previousToken);
    const Answer<> accepted = co_await services().accounts->signIn(identityProvider(provider), m_identityToken);
    if (accepted) {
        log(QStringLiteral("SignIn succeeded."));
        co_await completeSignIn(false);
        const bool isLoaded = co_await LoadAccountData();
        if (isLoaded)
            co_return TaskResult{};
    }
    returnToFormerAccount();
    const bool isBack = co_await SignInAnonymously();
    if (!isBack)
        startTask(this, Initialize()); // tries on
    co_return failed(accepted ? QStringLiteral("Couldn't load server data.") : accepted.failure.message);
}

// Does nothing when there is none.
void UserAccountManager::returnToFormerAccount()
{
    Preferences &preferences = Preferences::instance();
    if (!preferences.has(FormerSessionKey))
        return;
    services().accounts->signOut();
    preferences.setText(services().accounts->sessionTokenKey(), preferences.getText(FormerSessionKey));
    preferences.remove(FormerSessionKey);
}

void UserAccountManager::CancelSwitch()
{
    returnToFormerAccount();
    RestartApp();
}

Task<bool> UserAccountManager::LoadAccountData()
{
    EconomyManager &economy = *EconomyManager::Instance();
    co_await economy.LoadServerBalances();
    CloudSaveController &cloud = *saves().CloudSaveController;
    const bool isAnswered = co_await cloud.CacheRemoteData();
    co_return isAnswered &&cloud.StoredRemoteData &&economy.ServerBalances();
}

Task<> UserAccountManager::RequestDataSync(bool keepLocal)
{
    log(QStringLiteral("Request data sync process started with: %1.")
            .arg(keepLocal ? QStringLiteral("keep local") : QStringLiteral("keep cloud")));
    EconomyManager &economy = *EconomyManager::Instance();
    if (keepLocal) {
        const DateTime began = utcNow();
        co_await economy.OverrideServerData();
        if (!isWalletStored(began)) { // the line was cut: all stays as it was before
            log(QStringLiteral("The cloud did not take the balances."));
            CancelSwitch();
            co_return;
        }
    }
    {
        const SaveAsOne together;
        if (keepLocal) {
            saves().KeepLocalData();
        } else {
            economy.ForceDeleteData(); // what the cloud holds is newer than an empty wallet
            saves().OverwriteLocalDataWithRemoteData();
        }
        Preferences::instance().remove(FormerSessionKey);
        renewGuid();
        saves().PlayerStatsDataHandler->AddNewLinkedDeviceID(GetAuthUsername());
    }
    if (!keepLocal)
        co_await economy.OverrideLocalData();
    co_await saves().PushLocalDataToCloudSave();
    log(QStringLiteral("Request data sync process finished."));
    RestartApp();
}

Task<TaskResult> UserAccountManager::ManualSignOut()
{
    if (!services().accounts->isSignedIn())
        co_return failed(QStringLiteral("No player is signed in."));
    const DateTime began = utcNow();
    co_await EconomyManager::Instance()->FullDataSync();
    if (!isWalletStored(began))
        co_return failed(QStringLiteral("The cloud did not take the balances."));
    const TaskResult result = co_await CompleteSignOut();
    if (result)
        UserAccountAnalytics::SignOutEvent(QStringLiteral("Manual"));
    co_return result;
}

Task<TaskResult> UserAccountManager::CompleteSignOut()
{
    const bool isUploaded = co_await saves().PushLocalDataToCloudSave();
    if (!isUploaded)
        co_return failed(QStringLiteral("The cloud did not take the progress."));
    for (const Provider provider : {Provider::Apple, Provider::Facebook, Provider::GooglePlayGames}) {
        if (!IsLinkedWith(provider))
            continue;
        const Answer<> unlinked = co_await services().accounts->unlink(identityProvider(provider));
        if (!unlinked)
            co_return failed(unlinked.failure.message);
        break;
    }
    saves().PlayerStatsDataHandler->GetAllLinkedDeviceIDs()->removeOne(GetAuthUsername());
    const bool isLeft = co_await saves().PushLocalDataToCloudSave(); // awaited: what follows empties the records
    if (!isLeft)
        co_return failed(QStringLiteral("The cloud did not take the progress."));
    {
        const SaveAsOne together;
        Preferences::instance().removeAll();
        userAccountData.Delete();
        EconomyManager::Instance()->ForceDeleteData();
        saves().ForceDeleteAllLocalData();
    }
    for (const Provider provider : {Provider::Facebook, Provider::GooglePlayGames, Provider::Apple})
        Platform::identities().signOut(identityProvider(provider));
    co_await SignOutPlayer();
    services().accounts->clearSession();
    Restart(true);
    co_return TaskResult{};
}

} // namespace Pelmora
