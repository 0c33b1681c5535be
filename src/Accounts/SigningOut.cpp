/*
 * Signs the player out of an account, or unlinks a provider, provided that something still leads
 * back to the account. A sign-out first refreshes the linked providers and checks them, then
 * uploads the progress and the wallet, and after that deletes the local data and restarts; a
 * failure or timeout before the deletion ends it with an error. Unlinking uses the same check but
 * leaves out the provider that is to go. The functions at the end keep an account to one device:
 * they compare what the saves say about devices and show a notice that leads to a sign-out.
 */
#include "Accounts/AccountsLog.h"
#include "Accounts/UserAccountAnalytics.h"
#include "Accounts/UserAccountHandler.h"
#include "Accounts/UserAccountManager.h"
#include "Economy/EconomyManager.h"
#include "Economy/PaidRewards.h"
#include "Engine/Device.h"
#include "Engine/LongestWait.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "Modules/UserConsent/VGGDPRManager.h"
#include "Platform/Services.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/NoticePopup.h"

// Signing out, and unlinking providers.
namespace Pelmora {

namespace {

TaskResult noWayBack()
{
    TaskResult refused = accountFailure(QStringLiteral("Nothing would lead back to this account."));
    // Makes the error notice talk about links, instead of showing the general message for an
    // unreachable service.
    refused.reason = TaskResult::Reason::NoWayBack;
    return refused;
}

} // namespace

// The sync itself returns no result here, so its success is read from the stored time: a time
// before `began` belongs to an earlier sync and doesn't count. False as well while there are no
// currencies.
bool UserAccountManager::isWalletStored(const DateTime &began)
{
    const EconomyManager &economy = *EconomyManager::Instance();
    return economy.currencies && economy.currencies->Data.data().lastTimeSynched >= began;
}

// Uploads the progress and returns whether the account has all of it. Newer progress from another device is downloaded,
// unless both devices have progress: then the player has to choose.
Task<bool> UserAccountManager::storeProgress()
{
    // Read before the upload is awaited, because it describes what this device had when the upload
    // was tried.
    const bool hasGoneOn = SaveDataManager::Instance()->CloudSaveController->HasGoneOn();
    const bool isUploaded = co_await SaveDataManager::Instance()->PushLocalDataToCloudSave();
    if (!isUploaded) {
        // Both sides have progress of their own, so a download would overwrite one of them without
        // asking.
        if (hasGoneOn || SaveDataManager::Instance()->HasOtherProgressInCloud)
            co_return false;
        const bool isLoaded = co_await LoadAccountData();
        if (!isLoaded)
            co_return false;
        // Reached when the upload was turned down although this device had nothing new, so the
        // account's progress can replace the local one.
        SaveDataManager::Instance()->OverwriteLocalDataWithRemoteData();
    }
    // Taken after the progress is stored and right before the sync, so that an earlier sync can't
    // pass for this one.
    const DateTime began = utcNow();
    co_await EconomyManager::Instance()->FullDataSync();
    co_return isWalletStored(began);
}

// Also stores what other services still have to send.
Task<bool> UserAccountManager::storeAll()
{
    // Each of the two steps has its own time limit, and running out of time counts as false. The
    // progress isn't uploaded if the first step fails.
    const bool isSent = co_await resultWithin(this, LongestStep, BeforeLeaving(), false);
    if (!isSent)
        co_return false;
    const bool isStored = co_await resultWithin(this, LongestUpload, storeProgress(), false);
    co_return isStored;
}

Task<TaskResult> UserAccountManager::ManualSignOut()
{
    return CompleteSignOut(QStringLiteral("Manual"));
}

bool UserAccountManager::IsOfThisDevice() const
{
    // False until the account's details are loaded, so missing details don't count as a way back.
    return playerInfo && playerInfo->username == GetAuthUsername();
}

bool UserAccountManager::HasWayBack(std::optional<Provider> without) const
{
    // Without an argument, `without` is empty and equals no provider, so every link counts. If
    // Facebook is the sole link and the account isn't this device's own, HasWayBack() is true but
    // HasWayBack(Provider::Facebook) is false.
    const auto leadsBack = [&](Provider provider) { return provider != without && IsLinkedWith(provider); };
    return IsOfThisDevice() || leadsBack(Provider::Facebook) || leadsBack(Provider::GooglePlayGames) ||
           leadsBack(Provider::Apple);
}

// Loads the linked providers from the service, because another device may have changed them.
Task<TaskResult> UserAccountManager::learnWayBack()
{
    if (!Platform::services().accounts->isSignedIn())
        co_return accountFailure(QStringLiteral("Nobody is signed in."));
    co_await AddUsernamePasswordAsync(GetAuthUsername(), data.password); // may have failed at the start, while offline
    // Comes after the username was added, so that the loaded details can already include it. The
    // result of adding isn't checked: what the service reports now decides.
    const bool isKnown = co_await LoadPlayerInfo();
    co_return isKnown ? TaskResult{} : accountFailure(QStringLiteral("The account could not be loaded."));
}

Task<TaskResult> UserAccountManager::UnlinkWithProvider(Provider provider)
{
    const TaskResult known = co_await learnWayBack();
    if (!known)
        co_return known;
    // Needs the details that learnWayBack has just loaded; older ones could count a link that
    // another device has removed meanwhile.
    if (!HasWayBack(provider))
        co_return noWayBack();
    const Platform::Answer<> unlinked =
        co_await Platform::services().accounts->unlink(Platform::IdentityProvider(provider));
    co_await LoadPlayerInfo();
    if (unlinked || !IsLinkedWith(provider)) // it may have worked, with only the answer lost
        co_return TaskResult{};
    co_return accountFailure(unlinked.failure.message);
}

Task<TaskResult> UserAccountManager::CompleteSignOut(QString type)
{
    const TaskResult noAnswer{TaskResult::Result::Failed, QStringLiteral("The account did not answer.")};
    const TaskResult known = co_await resultWithin(this, LongestStep, learnWayBack(), noAnswer);
    if (!known)
        co_return known;
    if (!HasWayBack())
        co_return noWayBack();
    PlayerStatsDataHandler &stats = saved<PlayerStatsDataHandler>();
    bool isUploaded = co_await storeAll();
    if (isUploaded) {
        // The account's list of devices must lose this device in the cloud too, which is why a
        // second upload follows the one in storeAll.
        stats.GetAllLinkedDeviceIDs()->removeOne(GetAuthUsername());
        stats.SaveDataToLocalFile();
        Task<bool> push = SaveDataManager::Instance()->PushLocalDataToCloudSave();
        // The next steps delete everything on this device.
        isUploaded = co_await resultWithin(this, LongestUpload, std::move(push), false);
    }
    if (!isUploaded ||
        SaveDataManager::Instance()->CloudSaveController->HasGoneOn()) { // the player may have played on meanwhile
        // Nothing has been deleted yet. Putting the device back on the list undoes the removal
        // above, and the player stays signed in.
        stats.AddNewLinkedDeviceID(GetAuthUsername());
        co_return accountFailure(QStringLiteral("The cloud did not take everything."));
    }
    // An empty type, as passed by CheckDuplicateUserData, signs out without an event.
    if (!type.isEmpty())
        UserAccountAnalytics::SignOutEvent(type);
    {
        // Both objects last until the closing brace, so they span all the deletions and nothing
        // after them.
        const SaveAsOne together;
        const Vantigo::KeptRefusal refusal;
        removePreferencesButPurchases();
        userAccountData.Delete();
        EconomyManager::Instance()->ForceDeleteData();
        SaveDataManager::Instance()->ForceDeleteAllLocalData();
    }
    for (const Provider provider : {Provider::Facebook, Provider::GooglePlayGames, Provider::Apple}) {
        // A provider without a controller is skipped.
        if (ProviderController *controller = Controller(provider))
            controller->SignOutFromServices();
    }
    co_await SignOutPlayer();
    // At the next start, a session token that was still stored would keep SignInAnonymouslyAsync
    // from trying the guest login.
    Platform::services().accounts->clearSession();
    AdManager::Instance()->HideBanner();
    Restart(true);
    co_return TaskResult{};
}

// --- One device per account ---

bool UserAccountManager::ForceSignOut()
{
    const std::optional<SaveTexts> &remoteData = SaveDataManager::Instance()->CloudSaveController->StoredRemoteData;
    // Decided from the last download, without a new request. Without a linked provider or a
    // download there is nothing to compare.
    if (!IsLinkedWithAnyProvider() || !remoteData)
        return false;
    const QString there = PlayerDataHandler(*remoteData).GetDeviceGuid();
    const QString here = userAccountData.Cached().guid;
    // An empty guid in the cloud means that no device is recorded, so nobody has to leave. With
    // "A" in the cloud and "B" here, this device is signed out.
    if (there.isEmpty() || there == here)
        return false;
    logAccount(QStringLiteral("Device Guid doesn't match. Forcing Sign out! Server: %1 | Cached: %2").arg(there, here));
    const auto leave = [this] { UserAccountHandler->SignOut(QStringLiteral("Forced")); };
    // The same callback is passed twice, so both ways of answering the notice sign out. The
    // function returns true before that happens.
    showNotice({"UI/logout", "force_sign_out_title", "force_sign_out_message", "continue"}, leave, leave);
    return true;
}

Task<> UserAccountManager::CheckDuplicateUserData()
{
    PlayerStatsDataHandler &stats = saved<PlayerStatsDataHandler>();
    const QStringList devices = stats.GetAllLinkedDeviceIDs();
    // A device that isn't on the list yet joins it and may stay.
    if (!devices.contains(GetAuthUsername())) {
        stats.AddNewLinkedDeviceID(GetAuthUsername());
        co_return;
    }
    // The position in the list decides: with [A, B], device A is told to leave and B goes on.
    const bool isLast = devices.last() == GetAuthUsername();
    DebugUtils::Log(QStringLiteral("Is Last Added Device: ") +
                    (isLast ? QStringLiteral("True") : QStringLiteral("False")));
    if (!isLast) {
        stopTasks(GameManager::Instance());
        const auto leave = [this] {
            // Without this key and without a session, the next start tries the guest login of this
            // device.
            Preferences::instance().remove(LinkedDeviceKey);
            UserAccountHandler->SignOut({});
        };
        showNotice({"Accounts/device", "new_login_title", "new_login_message", "continue"}, leave, leave);
    }
    co_await nextFrame();
}

} // namespace Pelmora
