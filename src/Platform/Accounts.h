#pragma once

#include "Platform/Answer.h"

namespace Pelmora::Platform {

enum class IdentityProvider { Facebook, GooglePlayGames, Apple };

struct AccountInfo
{
    QString playerId;
    QString facebookId; // empty if not linked, like the ids below
    QString googlePlayGamesId;
    QString appleId;
    QString username; // empty if the account has no credentials
};

// The player's account in the cloud. The session token is saved in the preferences, so the next start signs in to the
// same account.
class Accounts
{
public:
    enum FailureCode { WrongCredentials = 3 }; // no account has this name and password

    virtual ~Accounts() = default;

    virtual bool isSignedIn() const = 0;
    virtual QString playerId() const = 0; // of the last sign-in; empty before the first

    // Resumes the saved session, or creates a new account.
    virtual Task<Answer<>> signInAnonymously() = 0;
    virtual Task<Answer<>> signUp(QString username, QString password) = 0;
    virtual Task<Answer<>> signIn(QString username, QString password) = 0;
    virtual Task<Answer<>> addCredentials(QString username, QString password) = 0; // to the signed-in account

    // The token comes from the provider's own sign-in. Fails with AlreadyLinked if the identity belongs to another
    // account.
    virtual Task<Answer<>> link(IdentityProvider provider, QString token) = 0;
    virtual Task<Answer<>> unlink(IdentityProvider provider) = 0;
    virtual Task<Answer<>> signIn(IdentityProvider provider, QString token) = 0;

    virtual Task<Answer<AccountInfo>> loadInfo() = 0;
    virtual Task<Answer<QString>> loadPlayerName() = 0;               // generates a name if there is none
    virtual Task<Answer<QString>> updatePlayerName(QString name) = 0; // returns the name as it was saved

    virtual void signOut() = 0; // keeps the session token
    virtual void clearSession() = 0;
    virtual QString sessionTokenKey() const = 0; // the preferences key of the token
};

} // namespace Pelmora::Platform
