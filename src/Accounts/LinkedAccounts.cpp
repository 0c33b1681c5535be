#include "Accounts/AccountsLog.h"
#include "Accounts/UserAccountHandler.h"
#include "Accounts/UserAccountManager.h"
#include "Economy/EconomyManager.h"
#include "Economy/PaidRewards.h"
#include "Engine/LongestWait.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "Platform/Services.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/MainDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"

#include <QScopeGuard>

// Linking an account with identities, and signing in to it on other devices.
namespace Pelmora {

using Platform::Answer;
using Platform::IdentityProvider;
using Platform::services;
using Result = TaskResult::Result;

namespace {

// The session to return to while the player only looks at another account.
const QString FormerSessionKey = QStringLiteral("former_session");
// The provider of a link request that wasn't answered yet. The connection may drop, or the game be killed, in between.
const QString AskedLinkKey = QStringLiteral("asked_link");

Task<> signInAtStart(ProviderController &controller)
{
    co_await controller.SignInToServices();
}

} // namespace

void UserAccountManager::createControllers()
{
    facebookController = std::make_unique<FacebookController>();
    facebookController->Initialize();
    if (Platform::playGames()) {
        googlePlayGamesController = std::make_unique<GooglePlayGamesController>();
        startTask(this, signInAtStart(*googlePlayGamesController)); // at once, as players expect on an Android phone
    }
    if (Platform::appleSignIn())
        appleController = std::make_unique<AppleController>(userAccountData);
}

ProviderController *UserAccountManager::Controller(Provider provider) const
{
    switch (provider) {
    case Provider::Facebook:
        return facebookController.get();
    case Provider::GooglePlayGames:
        return googlePlayGamesController.get();
    case Provider::Apple:
        return appleController.get();
    case Provider::Guest:
        break;
    }
    return nullptr;
}

// --- Linking ---

Task<TaskResult> UserAccountManager::LinkWithProvider(Provider provider)
{
    ProviderController *controller = Controller(provider);
    const bool isSignedIn = co_await SignIn();
    if (!controller || !isSignedIn)
        co_return accountFailure(QStringLiteral("Nobody is signed in."));
    const QString recordedId = linkedId(provider);
    const TaskResult identified = co_await controller->SignInToServices();
    if (!identified)
        co_return identified;
    if (!recordedId.isEmpty()) {
        if (!IsLinkedWith(provider)) {
            controller->SignOutFromServices();
            co_return accountFailure(QStringLiteral("Already linked with another %1 account.").arg(controller->name()));
        }
        logAccount(
            QStringLiteral("Player signed in with the same %1 account that is linked with.").arg(controller->name()));
        UserAccountHandler->SaveLinkedProvider(provider);
        co_return TaskResult{};
    }

    Preferences &preferences = Preferences::instance();
    preferences.setText(AskedLinkKey, QString::number(int(provider)));
    preferences.saveNow();
    const TaskResult linked = co_await controller->LinkCloudServicesAsync();
    if (linked.state == Result::AlreadyLinked)
        preferences.remove(AskedLinkKey);
    constexpr double LongestCheck = 10; // real seconds
    if (linked.state == Result::Failed) // it may have worked, with only the answer lost
        co_await resultWithin(this, LongestCheck, LoadPlayerInfo(), false);
    if (!linked && !IsLinkedWith(provider))
        co_return linked;
    finishLink(provider);
    const bool isStored = co_await SaveDataManager::Instance()->PushLocalDataToCloudSave();
    if (isStored)
        SaveDataManager::Instance()->CloudSaveController->Context.SyncWallet();
    co_await LoadPlayerInfo();
    co_return TaskResult{};
}

void UserAccountManager::finishLink(Provider provider)
{
    const SaveAsOne together;
    Preferences::instance().remove(AskedLinkKey);
    renewGuid();
    saved<PlayerStatsDataHandler>().AddNewLinkedDeviceID(GetAuthUsername());
    UserAccountHandler->SaveLinkedProvider(provider);
}

// Finishes a link that the service accepted, but whose answer never arrived.
void UserAccountManager::finishInterruptedLink()
{
    const Provider asked = Provider(Preferences::instance().getText(AskedLinkKey, QStringLiteral("3")).toInt());
    if (IsLinkedWith(asked))
        finishLink(asked);
}

void UserAccountManager::renewGuid()
{
    userAccountData.GenerateGuid();
    saved<PlayerDataHandler>().SetDeviceGuid(userAccountData.Cached().guid);
}

// --- Switching to another account ---

Task<TaskResult> UserAccountManager::SignInWithProvider(Provider provider)
{
    m_isSwitching = true;
    const auto ended = qScopeGuard([this] { m_isSwitching = false; });
    const bool isStored = co_await storeAll(); // so that the player finds everything when they return to this account
    if (!isStored)
        co_return accountFailure(QStringLiteral("The cloud did not take everything."));
    m_wasGuest = isGuest();
    co_await SignOutPlayer();
    Preferences::instance().setText(FormerSessionKey, previousToken);
    const TaskResult noAnswer{Result::Failed, QStringLiteral("The other account did not answer.")};
    const TaskResult result = co_await resultWithin(this, LongestStep, enterOtherAccount(provider), noAnswer);
    if (result)
        co_return result;
    ReturnToFormerAccount();
    const bool isBack = co_await resultWithin(this, LongestStep, SignInAnonymously(), false);
    if (!isBack) {
        initState = InitializationState::Fail;
        startTask(this, signInUntilDone());
    }
    co_return result;
}

Task<TaskResult> UserAccountManager::enterOtherAccount(Provider provider)
{
    const TaskResult signedIn = co_await Controller(provider)->SignInCloudServicesAsync();
    if (!signedIn)
        co_return signedIn;
    co_await completeSignIn(false);
    const bool isLoaded = co_await LoadAccountData();
    co_return isLoaded ? signedIn : accountFailure(QStringLiteral("Couldn't load server data."));
}

bool UserAccountManager::isGuest() const
{
    const QList<Provider> linked = *saved<PlayerStatsDataHandler>().GetLinkedProviders();
    return !IsLinkedWithAnyExternalProvider() &&
           std::ranges::all_of(linked, [](Provider each) { return each == Provider::Guest; });
}

bool UserAccountManager::ShouldSuggestLinking() const
{
    return isGuest() && !saved<PlayerDataHandler>().GetPlayerSawSaveProgressButton();
}

bool UserAccountManager::IsVisiting() const
{
    return ProgressOwner() != AuthId();
}

bool UserAccountManager::TakesPaymentsAlong() const
{
    return !IsVisiting() || (m_wasGuest && canPurchasesMoveTo(AuthId()));
}

QString UserAccountManager::ProgressOwner() const
{
    const bool isOnlyLooking = Preferences::instance().has(FormerSessionKey);
    if (services().accounts->isSignedIn() && !isOnlyLooking)
        return AuthId();
    return Preferences::instance().getText(data.playerIdKey);
}

void UserAccountManager::ReturnToFormerAccount()
{
    Preferences &preferences = Preferences::instance();
    if (!preferences.has(FormerSessionKey))
        return;
    services().accounts->signOut();
    preferences.setText(services().accounts->sessionTokenKey(), preferences.getText(FormerSessionKey));
    preferences.remove(FormerSessionKey);
    preferences.remove(LinkedDeviceKey); // without a session to continue, the device signs in to its own account
}

void UserAccountManager::SignOutandRestartApp()
{
    UserAccountHandler->SignOutAndRestartApp();
}

Task<bool> UserAccountManager::LoadAccountData()
{
    EconomyManager &economy = *EconomyManager::Instance();
    co_await economy.LoadServerBalances();
    CloudSaveController &cloud = *SaveDataManager::Instance()->CloudSaveController;
    const bool isAnswered = co_await cloud.CacheRemoteData();
    co_return isAnswered &&cloud.StoredRemoteData &&economy.ServerBalances();
}

Task<> UserAccountManager::RequestDataSync(bool keepLocal)
{
    const bool isTaken = co_await resultWithin(this, LongestUpload, takeProgress(keepLocal), false);
    if (isTaken)
        RestartApp();
    else
        SignOutandRestartApp(); // back to the former account, if the player hasn't left it yet
}

Task<> UserAccountManager::RequestDataSync()
{
    const bool isTaken = co_await takeProgress(false);
    if (isTaken)
        co_await storeProgress();
}

Task<bool> UserAccountManager::takeProgress(bool keepLocal)
{
    logAccount(QStringLiteral("Request data sync process started with: %1.")
                   .arg(keepLocal ? QStringLiteral("keep local") : QStringLiteral("keep cloud")));
    EconomyManager &economy = *EconomyManager::Instance();
    PlayerStatsDataHandler &stats = saved<PlayerStatsDataHandler>();
    const std::optional<SaveTexts> &remoteData = SaveDataManager::Instance()->CloudSaveController->StoredRemoteData;
    if (!keepLocal && !remoteData)
        co_return false;
    keepLocal = keepLocal || remoteData->isEmpty(); // an empty cloud has no progress to continue with
    if (!keepLocal && IsVisiting() && SaveDataManager::Instance()->CloudSaveController->HasGoneOn()) {
        logAccount(QStringLiteral("The former account doesn't have all progress yet.")); // played or paid meanwhile
        co_return false;
    }
    if (keepLocal) {
        const bool isStored = co_await SaveDataManager::Instance()->CloudSaveController->ReplaceCloudData();
        if (!isStored) {
            logAccount(QStringLiteral("The cloud did not take the progress."));
            co_return false;
        }
    }
    const SaveTexts there = SaveDataManager::Instance()->CloudSaveController->StoredRemoteData.value_or(SaveTexts());
    const bool hasBalances = !SaveDataManager::Instance()->GetRemoteBalances().isEmpty();
    {
        const SaveAsOne together;
        const bool isMovingPurchases =
            IsVisiting() && TakesPaymentsAlong() && !paymentsOf(saved<PlayerDataHandler>()).isEmpty();
        if (keepLocal) {
            SaveDataManager::Instance()->KeepLocalData();
            for (const QString &device : QStringList(*PlayerStatsDataHandler(there).GetAllLinkedDeviceIDs()))
                stats.AddNewLinkedDeviceID(device); // these devices still use the account
            economy.currencies->Data.KeepOwn(IsVisiting() && m_wasGuest);
        } else {
            economy.ForceDeleteData(); // the balances in the cloud are newer than an empty wallet
            SaveDataManager::Instance()->OverwriteLocalDataWithRemoteData();
        }
        if (isMovingPurchases)
            notePurchasesMovedTo(AuthId());
        Preferences::instance().remove(FormerSessionKey);
        Preferences::instance().setText(data.playerIdKey, AuthId());
        renewGuid();
        stats.GetAllLinkedDeviceIDs()->removeOne(GetAuthUsername()); // moves this device to the end, as the latest
        stats.AddNewLinkedDeviceID(GetAuthUsername());
    }
    // Progress from the cloud is uploaded after the restart, which follows at once: the running game could change it.
    if (keepLocal) {
        co_await SaveDataManager::Instance()->PushLocalDataToCloudSave();
        co_await economy.FullDataSync();
    } else if (!hasBalances) {
        co_await economy.OverrideLocalData();
    }
    logAccount(QStringLiteral("Request data sync process finished."));
    co_return true;
}

} // namespace Pelmora
