#pragma once

#include "Platform/Answer.h"

namespace Pelmora::Platform {

enum class IdentityProvider { Facebook, GooglePlayGames, Apple };

struct AccountInfo
{
    QString playerId;
    QString facebookId; // empty when not linked, as the others
    QString googlePlayGamesId;
    QString appleId;
    QString username; // of its credentials; empty without
};

// The player's account in the cloud. A session is remembered as a token in the preferences, so that the next start
// goes on with the same account.
class Accounts
{
public:
    enum FailureCode { WrongCredentials = 3 }; // no account has this name and password

    virtual ~Accounts() = default;

    virtual bool isSignedIn() const = 0;
    virtual QString playerId() const = 0; // of the last sign-in; empty before the first

    // Goes on with the remembered session, or else makes a new account.
    virtual Task<Answer<>> signInAnonymously() = 0;
    virtual Task<Answer<>> signUp(QString username, QString password) = 0;
    virtual Task<Answer<>> signIn(QString username, QString password) = 0;
    virtual Task<Answer<>> addCredentials(QString username, QString password) = 0; // to the signed-in account

    // The token comes from the provider's own sign-in. An identity of another account is refused as AlreadyLinked.
    virtual Task<Answer<>> link(IdentityProvider provider, QString token) = 0;
    virtual Task<Answer<>> unlink(IdentityProvider provider) = 0;
    virtual Task<Answer<>> signIn(IdentityProvider provider, QString token) = 0;

    virtual Task<Answer<AccountInfo>> loadInfo() = 0;
    virtual Task<Answer<QString>> loadPlayerName() = 0;               // makes one up for an account without
    virtual Task<Answer<QString>> updatePlayerName(QString name) = 0; // answers with the name as it was taken

    virtual void signOut() = 0; // the session stays remembered
    virtual void clearSession() = 0;
    virtual QString sessionTokenKey() const = 0; // where the preferences hold the token
};

} // namespace Pelmora::Platform
