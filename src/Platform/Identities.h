#pragma once

#include "Platform/Accounts.h"

#include <QStringList>

#include <functional>

// Signing in with an account of another provider.
namespace Pelmora::Platform {

// What Accounts needs to verify the player. Never log the token.
struct Identity
{
    QString userId;
    QString token;
};

class Facebook
{
public:
    virtual ~Facebook() = default;

    virtual bool isInitialized() const = 0;
    // `done` is also called on failure. `covered` is called whenever the provider's page covers or uncovers the game.
    virtual void initialize(std::function<void()> done, std::function<void(bool isGameShown)> covered) = 0;
    virtual void activateApp() = 0;

    virtual Task<Answer<>> login(QStringList permissions) = 0; // fails if the player cancels
    virtual bool isLoggedIn() const = 0;
    virtual Identity identity() const = 0; // of the last login
    virtual void logOut() = 0;
};

// The phone keeps the player signed in. They can only sign out in the phone's settings.
class PlayGames
{
public:
    virtual ~PlayGames() = default;

    virtual void activate() = 0;
    virtual bool isAuthenticated() const = 0;
    virtual Task<Answer<>> authenticate() = 0;                             // on failure, the message has the status
    virtual Task<Answer<QString>> requestServerAccess(bool refreshes) = 0; // returns a code that can be used once
    virtual QString userId() const = 0;
};

class AppleSignIn
{
public:
    virtual ~AppleSignIn() = default;

    struct Credential
    {
        QString userId; // empty for other credentials, such as a saved password
        QByteArray identityToken;
    };
    virtual void login(std::function<void(Answer<Credential>)> done) = 0;
    virtual void update() = 0; // call in every frame until `done` is called
};

// The last two return null if this kind of phone doesn't offer the sign-in.
Facebook &facebook();
PlayGames *playGames();
AppleSignIn *appleSignIn();

} // namespace Pelmora::Platform
