/*
 * Simulates sign-ins for the one person that person() returns, whose name serves as the user's id
 * and whose `declines` makes sign-ins fail. Facebook and Play Games make a trip over network() and
 * answer through a Task, while Apple keeps a callback until the game calls update(). The services
 * are static objects, so a sign-in lasts while the program runs, unless it is ended or the person
 * changes.
 */
#include "Platform/Local/LocalIdentities.h"

#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Local/LocalNetwork.h"

namespace Pelmora::Platform {

namespace {

using Local::network;
using Local::person;

// A person named "Ann" and a provider with the enum value 2 give "Ann at 2". The token is the same
// in each run, so an account linked to it can be found again, and it differs between providers.
QString tokenOf(IdentityProvider provider)
{
    return QStringLiteral("%1 at %2").arg(person().name).arg(int(provider));
}

Failure declined()
{
    return {Failure::Kind::Service, QStringLiteral("Canceled")};
}

class LocalFacebook : public Facebook
{
public:
    bool isInitialized() const override { return m_isInitialized; }
    void initialize(std::function<void()> done, std::function<void(bool)>) override
    {
        // Set before done() runs, so the callback already sees an initialized service. It runs
        // before initialize() returns.
        m_isInitialized = true;
        done();
    }
    void activateApp() override { Local::recordEvent(QStringLiteral("Facebook"), QStringLiteral("Activate")); }

    Task<Answer<>> login(QStringList) override
    {
        const Answer<> trip = co_await network().request(QStringLiteral("Facebook.login"));
        if (!trip)
            co_return trip;
        // Asked after the trip, so that a lost connection is reported as such even if the person
        // would decline. Either failure leaves a former identity in place.
        if (person().declines)
            co_return declined();
        m_identity = {person().name, tokenOf(IdentityProvider::Facebook)};
        co_return Answer<>();
    }
    bool isLoggedIn() const override { return !m_identity.token.isEmpty(); }
    Identity identity() const override { return m_identity; }
    void logOut() override { m_identity = {}; }

private:
    bool m_isInitialized = false;
    Identity m_identity;
};

class LocalPlayGames : public PlayGames
{
public:
    void activate() override {}
    // Compares with the present person: once a test changes the name, the old sign-in no longer
    // counts, although userId() still returns the old name.
    bool isAuthenticated() const override { return m_userId == person().name; }
    Task<Answer<>> authenticate() override
    {
        const Answer<> trip = co_await network().request(QStringLiteral("PlayGames.authenticate"));
        if (!trip)
            co_return trip;
        if (person().declines)
            co_return declined();
        m_userId = person().name;
        co_return Answer<>();
    }
    Task<Answer<QString>> requestServerAccess(bool) override
    {
        const Answer<> trip = co_await network().request(QStringLiteral("PlayGames.requestServerAccess"));
        if (!trip)
            co_return trip.failure;
        // Without a sign-in the answer is an empty string, not a failure, so callers have to check
        // the text, too.
        co_return isAuthenticated() ? tokenOf(IdentityProvider::GooglePlayGames) : QString();
    }
    QString userId() const override { return m_userId; }

private:
    QString m_userId;
};

class LocalAppleSignIn : public AppleSignIn
{
public:
    void login(std::function<void(Answer<Credential>)> done) override { m_done = std::move(done); }
    void update() override
    {
        // Emptied before the call, so each login() is answered once, and the callback can start
        // another login() without having it wiped out afterwards.
        const auto done = std::exchange(m_done, {});
        if (!done)
            return;
        if (network().offline)
            done(Failure{Failure::Kind::Network, QStringLiteral("No connection")});
        else if (person().declines)
            done(declined());
        else
            done(Credential{person().name, tokenOf(IdentityProvider::Apple).toUtf8()});
    }

private:
    std::function<void(Answer<Credential>)> m_done;
};

template<typename Service>
Service *offered(IdentityProvider provider, Service &service)
{
    // Looked up on every call, so tests can add or remove a provider at runtime. The service
    // itself stays alive and keeps its sign-in while it isn't offered.
    return person().providers.contains(provider) ? &service : nullptr;
}

} // namespace

Facebook &facebook()
{
    static LocalFacebook service;
    return service;
}

PlayGames *playGames()
{
    static LocalPlayGames service;
    return offered(IdentityProvider::GooglePlayGames, service);
}

AppleSignIn *appleSignIn()
{
    static LocalAppleSignIn service;
    return offered(IdentityProvider::Apple, service);
}

Local::Person &Local::person()
{
    static Person person;
    return person;
}

} // namespace Pelmora::Platform
