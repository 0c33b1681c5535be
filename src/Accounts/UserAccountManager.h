#pragma once

#include "Accounts/AuthData.h"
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

    QString AuthId() const;           // the player's id; empty before the first sign-in
    static QString GetAuthUsername(); // of this device, the same after the game was installed anew

    // --- Who the account belongs to ---
    bool IsLinkedWithAnyProvider() const; // also true for a loaded account that is bound to the device only
    bool IsLinkedWithAnyExternalProvider() const;
    bool IsLinkedWith(Provider provider) const { return !linkedId(provider).isEmpty(); }
    bool IsLinkedWithAnonymous() const { return playerInfo.has_value(); }

    // --- Steps of signing in and out ---
    Task<Platform::Answer<>> SignInWithUsernamePasswordAsync();          // to the account of this device
    Task<> AddUsernamePasswordAsync(QString username, QString password); // refused when there are some: no matter
    Task<bool> SignInAnonymously();      // goes on with the remembered session, or else makes a new account
    Task<TaskResult> SignInGuestLogin(); // to the account of this device, or else anonymously
    Task<bool> LoadPlayerInfo();
    Task<> SignOutPlayer(); // the service keeps the session, and previousToken has it, too

    // --- Identities of a provider, by which other devices reach the same account ---
    Task<TaskResult> LinkWithProvider(Provider provider); // AlreadyLinked: with another account
    // Goes over to the account that has the identity used last. Until one of the two stands of progress is chosen the
    // former account is the one to come back to, also for a game that was killed.
    Task<TaskResult> SignInWithProvider(Provider provider);
    Task<bool> LoadAccountData();           // what the cloud holds of this account, to choose from
    Task<> RequestDataSync(bool keepLocal); // ends in a restart
    void CancelSwitch();                    // as this

    // Everything of the player leaves the device once the cloud has it, and the game starts anew. Else nothing changes.
    Task<TaskResult> ManualSignOut();
    Task<TaskResult> CompleteSignOut();

    void RestartApp() { Restart(false); }
    std::function<void(bool isWiped)> Restart = [](bool) {}; // Boot's; wiped: without anything saved

    UserAccountData userAccountData;
    const AuthData data = readAuthData();
    std::unique_ptr<Pelmora::UserAccountHandler> UserAccountHandler; // what the player sees of it

signals:
    void OnSignIn(bool isSignedIn); // after each try; not when the session was still open

private:
    Task<> SignInAnonymouslyAsync();
    Task<> namePlayer();
    Task<> completeSignIn(bool isTold = true);
    Task<> loadPlayerInfoLater();

    QString linkedId(Provider provider) const; // empty: not linked
    void renewGuid();
    void returnToFormerAccount();

    std::optional<Platform::AccountInfo> playerInfo; // none until signed in
    QString previousToken;
    QString m_identityToken; // of the last sign-in at a provider
    TaskHandle m_infoLoading;
};

} // namespace Pelmora
