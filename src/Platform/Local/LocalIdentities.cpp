#include "Platform/Local/LocalIdentities.h"

#include "Platform/Local/LocalNetwork.h"

namespace Pelmora::Platform {

namespace {

class LocalIdentities : public Identities
{
public:
    bool isOffered(IdentityProvider provider) const override { return Local::person().providers.contains(provider); }

    Task<Answer<Identity>> signIn(IdentityProvider provider) override
    {
        const Answer<> trip = co_await Local::network().request(QStringLiteral("Identities.signIn"));
        if (!trip)
            co_return trip.failure;
        if (Local::person().declines)
            co_return Failure{Failure::Kind::Service, QStringLiteral("SignIn Cancelled!")};
        const QString name = Local::person().name;
        co_return Identity{name, QStringLiteral("%1 at %2").arg(name).arg(int(provider))};
    }

    void signOut(IdentityProvider) override {} // whoever holds the phone stays the same
};

} // namespace

Identities &identities()
{
    static LocalIdentities identities;
    return identities;
}

Local::Person &Local::person()
{
    static Person person;
    return person;
}

} // namespace Pelmora::Platform
