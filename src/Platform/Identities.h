#pragma once

#include "Platform/Accounts.h"

namespace Pelmora::Platform {

// Who the player is at one of the providers.
struct Identity
{
    QString userId;
    QString token; // proves it to the accounts; never write it down
};

// The providers' own sign-ins: the player says there who they are. Not every kind of phone has them all.
class Identities
{
public:
    virtual ~Identities() = default;

    virtual bool isOffered(IdentityProvider provider) const = 0;
    virtual Task<Answer<Identity>> signIn(IdentityProvider provider) = 0; // fails when the player would rather not
    virtual void signOut(IdentityProvider provider) = 0;
};

Identities &identities();

} // namespace Pelmora::Platform
