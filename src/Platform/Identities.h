#pragma once

#include "Platform/Accounts.h"

#include <QStringList>

#include <functional>

// The providers' own sign-ins, each as the provider offers it: the player says there who they are.
namespace Pelmora::Platform {

// What proves it to the accounts. Never write the token down.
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
    // `done` comes whatever came of it, `covered` whenever a page of the provider hides the game or gives it back.
    virtual void initialize(std::function<void()> done, std::function<void(bool isGameShown)> covered) = 0;
    virtual void activateApp() = 0;

    virtual Task<Answer<>> login(QStringList permissions) = 0; // fails when the player would rather not
    virtual bool isLoggedIn() const = 0;
    virtual Identity identity() const = 0; // of the last login
    virtual void logOut() = 0;
};

// The phone keeps its player signed in, and only there they sign out.
class PlayGames
{
public:
    virtual ~PlayGames() = default;

    virtual void activate() = 0;
    virtual bool isAuthenticated() const = 0;
    virtual Task<Answer<>> authenticate() = 0;                             // a failure's message names the status
    virtual Task<Answer<QString>> requestServerAccess(bool refreshes) = 0; // a code that is good for one use
    virtual QString userId() const = 0;
};

class AppleSignIn
{
public:
    virtual ~AppleSignIn() = default;

    struct Credential
    {
        QString userId; // empty for one of another kind, such as a saved password
        QByteArray identityToken;
    };
    virtual void login(std::function<void(Answer<Credential>)> done) = 0;
    virtual void update() = 0; // the answer comes from within it: call it in every frame until then
};

// Null where this kind of phone has none.
Facebook &facebook();
PlayGames *playGames();
AppleSignIn *appleSignIn();

} // namespace Pelmora::Platform
