#pragma once

#include "Accounts/AuthData.h"
#include "Accounts/ProviderController.h"
#include "Accounts/TaskResult.h"
#include "Accounts/UserAccountData.h"
#include "Engine/Service.h"
#include "Engine/Task.h"
#include "Platform/Accounts.h"
#include "SaveData/Records/PlayerStats.h"

#include <QObject>

#include <functional>
#include <memory>
#include <optional>

namespace Pelmora {

class UserAccountHandler;
using Provider = SignInProvider;

// The player's account in the cloud. Everybody has one from the first start on, bound to the device, and never types a
// name or a password for it.
class UserAccountManager : public QObject, public Service<UserAccountManager>
{
    Q_OBJECT

public:
    enum class InitializationState { Waiting, Finished, Fail };

    UserAccountManager();
    ~UserAccountManager() override;

    // Signs in, and tries again until it could. Start-up need not wait for the end: `initState` tells when the first
    // answer is there.
    Task<> Initialize();
    InitializationState initState = InitializationState::Waiting;

    // For those who need an account now: goes along with a sign-in that runs, or tries one. Nobody else signs in.
    Task<bool> SignIn();

    QString AuthId() const; // the player's id; empty before the first sign-in
    // Of the account that has the progress on this device: also without a line, and while another one is looked at.
    QString ProgressOwner() const;
    bool IsVisiting() const; // another account is signed in than the one that has the progress on this device
    // Payments stay with their account. Only a guest takes them along, to the first account that they go over to.
    bool TakesPaymentsAlong() const;
    static QString GetAuthUsername(); // of this device, the same after the game was installed anew

    // --- Who the account belongs to ---
    bool IsLinkedWithAnyProvider() const; // also true for a loaded account that is bound to the device only
    bool IsLinkedWithAnyExternalProvider() const;
    bool IsLinkedWith(Provider provider) const { return !linkedId(provider).isEmpty(); }
    bool IsLinkedWithAnonymous() const { return playerInfo.has_value(); }
    bool IsOfThisDevice() const; // which finds it again by itself
    // Whether the player could come back from here after a sign-out; also when that identity is gone.
    bool HasWayBack(std::optional<Provider> without = {}) const;

    // --- Steps of signing in and out ---
    Task<Platform::Answer<>> SignInWithUsernamePasswordAsync();          // to the account of this device
    Task<TaskResult> SignUpWithUsernamePasswordAsync();                  // AlreadyLinked: the device has one
    Task<> AddUsernamePasswordAsync(QString username, QString password); // refused when there are some: no matter
    Task<bool> SignInAnonymously();      // goes on with the remembered session, or else makes a new account
    Task<TaskResult> SignInGuestLogin(); // to the account of this device, or else anonymously
    Task<bool> LoadPlayerInfo();
    Task<> SignOutPlayer(); // the service keeps the session, and previousToken has it, too

    // --- Identities of a provider, by which other devices reach the same account ---
    ProviderController *Controller(Provider provider) const; // null where the phone has none
    // AlreadyLinked: with another account. The first link with Facebook brings a reward, now or in the next main menu.
    Task<TaskResult> LinkWithProvider(Provider provider);
    Task<TaskResult> LinkWithGuestLogin(); // AlreadyLinked: there is an account to go on with, by SignIn()
    // Goes over to the account that has the identity used last. Until one of the two stands of progress is chosen the
    // former account is the one to come back to, also for a game that was killed.
    Task<TaskResult> SignInWithProvider(Provider provider);
    Task<TaskResult> UnlinkWithProvider(Provider provider); // refused where nothing would lead back
    Task<bool> LoadAccountData();                           // what the cloud holds of this account, to choose from
    Task<> RequestDataSync(bool keepLocal);                 // ends in a restart
    Task<> RequestDataSync();                               // the progress in the cloud, without one
    void SignOutandRestartApp();                            // back to the former account
    void ReturnToFormerAccount();                           // its first step; does nothing when there was none

    // Everything of the player leaves the device once the cloud has it, and the game starts anew. Else nothing changes.
    // The account keeps its identities: they lead back to it from any device.
    Task<TaskResult> ManualSignOut();
    Task<TaskResult> CompleteSignOut(QString type = {}); // as the analytics are told; empty: they aren't

    // Sends what waits in the name of this account, which are scores, and answers whether all has gone. Filled in
    // above.
    std::function<Task<bool>()> BeforeLeaving = []() -> Task<bool> { co_return true; };

    // --- Guards for games that want one device for each account ---
    bool ForceSignOut();             // false unless another device has taken the account over
    Task<> CheckDuplicateUserData(); // the device that came last keeps the account

    void RestartApp();
    std::function<void(bool isWiped)> Restart = [](bool) {}; // Boot's; wiped: without anything saved

    UserAccountData userAccountData;
    const AuthData data = readAuthData();
    std::unique_ptr<Pelmora::UserAccountHandler> UserAccountHandler; // what the player sees of it

signals:
    void OnSignIn(bool isSignedIn); // after each try; not when the session was still open
    void OnAccountChanged();        // who is signed in, or what the account is linked with

private:
    // In seconds. A service that never answers must not keep the player from leaving.
    static constexpr double LongestStep = 60, LongestUpload = 180;
    static inline const QString LinkedDeviceKey = QStringLiteral("LinkedDeviceID"); // missing: not signed in yet

    void createControllers();
    Task<> signInUntilDone();
    Task<> SignInAnonymouslyAsync();
    void rememberDevice();
    Task<> namePlayer();
    Task<> completeSignIn(bool isTold = true);
    Task<> loadPlayerInfoLater();

    QString linkedId(Provider provider) const; // empty: not linked
    void finishLink(Provider provider);
    void finishInterruptedLink();
    void renewGuid();
    Task<bool> takeProgress(bool keepLocal);
    Task<bool> storeProgress();
    Task<bool> storeAll();
    Task<TaskResult> enterOtherAccount(Provider provider);
    bool isGuest() const; // nothing but this device has ever led to the account
    static bool isWalletStored(const DateTime &began); // the last pass agreed with the cloud on every balance
    Task<TaskResult> learnWayBack();

    std::unique_ptr<FacebookController> facebookController;
    std::unique_ptr<GooglePlayGamesController> googlePlayGamesController; // null where the phone has none
    std::unique_ptr<AppleController> appleController;                     // as this

    std::optional<Platform::AccountInfo> playerInfo; // none until signed in
    QString previousToken;
    TaskHandle m_signIn;
    TaskHandle m_infoLoading;
    bool m_isSwitching = false; // to another account
    bool m_wasGuest = false;    // before the switch
};

} // namespace Pelmora
