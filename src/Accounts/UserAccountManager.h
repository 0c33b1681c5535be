#pragma once

#include "Accounts/AuthData.h"
#include "Accounts/TaskResult.h"
#include "Accounts/UserAccountData.h"
#include "Engine/Service.h"
#include "Engine/Task.h"
#include "Platform/Accounts.h"

#include <QObject>

#include <optional>

namespace Pelmora {

// The player's account in the cloud. Everybody has one from the first start on, bound to the device, and never types a
// name or a password for it.
class UserAccountManager : public QObject, public Service<UserAccountManager>
{
    Q_OBJECT

public:
    enum class InitializationState { Waiting, Finished, Fail };

    UserAccountManager();

    // Signs in, and tries again until it could. Start-up need not wait for the end: `initState` tells when the first
    // answer is there.
    Task<> Initialize();
    InitializationState initState = InitializationState::Waiting;

    QString AuthId() const;           // the player's id; empty before the first sign-in
    static QString GetAuthUsername(); // of this device, the same after the game was installed anew

    // --- Who the account belongs to ---
    bool IsLinkedWithAnyProvider() const; // also true for a loaded account that is bound to the device only
    bool IsLinkedWithAnyExternalProvider() const;
    bool IsLinkedWithFacebook() const { return playerInfo && !playerInfo->facebookId.isEmpty(); }
    bool IsLinkedWithGooglePlayGames() const { return playerInfo && !playerInfo->googlePlayGamesId.isEmpty(); }
    bool IsLinkedWithApple() const { return playerInfo && !playerInfo->appleId.isEmpty(); }
    bool IsLinkedWithAnonymous() const { return playerInfo.has_value(); }

    // --- Steps of signing in and out ---
    Task<Platform::Answer<>> SignInWithUsernamePasswordAsync();          // to the account of this device
    Task<> AddUsernamePasswordAsync(QString username, QString password); // refused when there are some: no matter
    Task<bool> SignInAnonymously();      // goes on with the remembered session, or else makes a new account
    Task<TaskResult> SignInGuestLogin(); // to the account of this device, or else anonymously
    Task<bool> LoadPlayerInfo();
    Task<> SignOutPlayer(); // the service keeps the session, and previousToken has it, too

    UserAccountData userAccountData;

signals:
    void OnSignIn(bool isSignedIn); // after each try; not when the session was still open

private:
    Task<> SignInAnonymouslyAsync();
    Task<> namePlayer();
    Task<> completeSignIn();
    Task<> loadPlayerInfoLater();

    const AuthData data;
    std::optional<Platform::AccountInfo> playerInfo; // none until signed in
    QString previousToken;
    TaskHandle m_infoLoading;
};

} // namespace Pelmora
