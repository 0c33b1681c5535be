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

// The player's account in the cloud. Every player has one from the first start. It is bound to the device and needs no
// typed name or password.
class UserAccountManager : public QObject, public Service<UserAccountManager>
{
    Q_OBJECT

public:
    enum class InitializationState { Waiting, Finished, Fail };

    UserAccountManager();
    ~UserAccountManager() override;

    // Signs in, and retries until it succeeds. Start-up doesn't have to wait for that: `initState` changes with the
    // first answer.
    Task<> Initialize();
    InitializationState initState = InitializationState::Waiting;

    // For callers who need an account now: waits for a sign-in in progress, or starts one. Nothing else should sign in.
    Task<bool> SignIn();

    QString AuthId() const; // the player's id; empty before the first sign-in
    // The id of the account that owns the progress on this device, even when offline or while the player looks at
    // another account.
    QString ProgressOwner() const;
    bool IsVisiting() const; // whether the signed-in account isn't the one that owns the progress on this device
    // Payments stay with their account. Only guests take them along, to the first account that they switch to.
    bool TakesPaymentsAlong() const;
    static QString GetAuthUsername(); // this device's username, which stays the same after the game is reinstalled

    // --- Linked identities ---
    bool IsLinkedWithAnyProvider() const; // also true for an account that is only bound to the device
    bool IsLinkedWithAnyExternalProvider() const;
    bool IsLinkedWith(Provider provider) const { return !linkedId(provider).isEmpty(); }
    bool IsLinkedWithAnonymous() const { return playerInfo.has_value(); }
    // Whether only this device leads to the player's progress, and they haven't seen yet how to change that.
    bool ShouldSuggestLinking() const;
    bool IsOfThisDevice() const; // whether this device can find the account again by itself
    // Whether the player could get back to the account after signing out, optionally without that provider.
    bool HasWayBack(std::optional<Provider> without = {}) const;

    // --- Steps of signing in and out ---
    Task<Platform::Answer<>> SignInWithUsernamePasswordAsync();          // signs in to this device's account
    Task<TaskResult> SignUpWithUsernamePasswordAsync();                  // AlreadyLinked: the device has one already
    Task<> AddUsernamePasswordAsync(QString username, QString password); // fails harmlessly if the account has them
    Task<bool> SignInAnonymously();      // continues the remembered session, or creates an account
    Task<TaskResult> SignInGuestLogin(); // signs in to this device's account, or else anonymously
    Task<bool> LoadPlayerInfo();         // if it fails, it is tried again later
    Task<> SignOutPlayer();              // the service keeps the session, and so does previousToken

    // --- Identity providers, which give other devices access to the same account ---
    ProviderController *Controller(Provider provider) const; // null if the phone doesn't support it
    // AlreadyLinked: with another account. The first Facebook link gives a reward, now or in the next main menu.
    Task<TaskResult> LinkWithProvider(Provider provider);
    Task<TaskResult> LinkWithGuestLogin(); // AlreadyLinked: there is an account already, use SignIn()
    // Switches to the account that has the identity used last. Until the player has chosen which progress to keep, they
    // can return to the former account, even after the game was killed.
    Task<TaskResult> SignInWithProvider(Provider provider);
    Task<TaskResult> UnlinkWithProvider(Provider provider); // refused if the player couldn't get back to the account
    Task<bool> LoadAccountData();           // loads the account's progress from the cloud, to choose from
    Task<> RequestDataSync(bool keepLocal); // applies the player's choice and restarts the game
    Task<> RequestDataSync();               // applies the progress in the cloud without a restart
    void SignOutandRestartApp();            // returns to the former account
    void ReturnToFormerAccount();           // the first step of that; does nothing without a former account

    // Deletes the player's data from this device once the cloud has all of it, and restarts the game. If that fails,
    // nothing changes. The account stays linked, so the player can get back to it from any device.
    Task<TaskResult> ManualSignOut();
    Task<TaskResult> CompleteSignOut(QString type = {}); // `type` is reported to analytics, unless it is empty

    // Sends this account's waiting scores and returns whether all were sent. Set by a higher floor.
    std::function<Task<bool>()> BeforeLeaving = []() -> Task<bool> { co_return true; };

    // --- For games that allow only one device per account ---
    bool ForceSignOut();             // false unless another device has taken over the account
    Task<> CheckDuplicateUserData(); // the last device that signed in keeps the account

    void RestartApp();
    std::function<void(bool isWiped)> Restart = [](bool) {}; // set by Boot; isWiped: deletes everything saved

    UserAccountData userAccountData;
    const AuthData data = readAuthData();
    std::unique_ptr<Pelmora::UserAccountHandler> UserAccountHandler; // the account's popups

signals:
    void OnSignIn(bool isSignedIn); // after each attempt, but not if the session was still open
    void OnAccountChanged();        // a different account, or different links

private:
    // In seconds. A service that never answers must not keep the player from signing out.
    static constexpr double LongestStep = 60, LongestUpload = 180;
    static inline const QString LinkedDeviceKey = QStringLiteral("LinkedDeviceID"); // missing until the first sign-in

    void createControllers();
    Task<> signInUntilDone();
    Task<> SignInAnonymouslyAsync();
    void rememberDevice();
    Task<> namePlayer();
    Task<> completeSignIn(bool isTold = true);
    Task<> loadPlayerInfoLater();

    QString linkedId(Provider provider) const; // empty if not linked
    void finishLink(Provider provider);
    void finishInterruptedLink();
    void renewGuid();
    Task<bool> takeProgress(bool keepLocal);
    Task<bool> storeProgress();
    Task<bool> storeAll();
    Task<TaskResult> enterOtherAccount(Provider provider);
    bool isGuest() const;                              // true if the account can only be reached from this device
    static bool isWalletStored(const DateTime &began); // whether the last sync agreed with the cloud on every balance
    Task<TaskResult> learnWayBack();

    std::unique_ptr<FacebookController> facebookController;
    std::unique_ptr<GooglePlayGamesController> googlePlayGamesController; // null if the phone doesn't support it
    std::unique_ptr<AppleController> appleController;                     // null if the phone doesn't support it

    std::optional<Platform::AccountInfo> playerInfo; // empty until signed in
    QString previousToken;
    TaskHandle m_signIn;
    TaskHandle m_infoLoading;
    bool m_isSwitching = false; // to another account
    bool m_wasGuest = false;    // before the switch
};

} // namespace Pelmora
