#pragma once

#include "Accounts/TaskResult.h"
#include "Engine/Task.h"
#include "Platform/Identities.h"

namespace Pelmora {

class UserAccountData;

// An identity provider. The player signs in there, and that identity is linked with their cloud account, or used to
// find it. Failures are returned as results with a text.
class ProviderController
{
public:
    struct Facts
    {
        Platform::IdentityProvider provider;
        const char *name;
        const char *alreadyLinked; // log text for an identity that belongs to another account
        bool isError;
    };

    virtual ~ProviderController() = default;

    virtual Task<TaskResult> SignInToServices() = 0; // signs in at the provider
    virtual void SignOutFromServices() = 0;
    virtual QString GetId() const = 0; // the player's id at the provider; empty when not signed in

    // Links the signed-in account; AlreadyLinked: the identity belongs to another one.
    Task<TaskResult> LinkCloudServicesAsync();
    Task<TaskResult> SignInCloudServicesAsync(); // signs in to the account that owns the identity
    QString name() const { return QLatin1String(m_facts.name); }

protected:
    explicit ProviderController(const Facts &facts) : m_facts(facts) {}
    virtual Task<QString> credential() = 0; // proves the identity once. Never log or save it

private:
    TaskResult failed(const char *step, const QString &error) const;

    const Facts &m_facts;
};

class FacebookController : public ProviderController
{
public:
    FacebookController();
    void Initialize();

    Task<TaskResult> SignInToServices() override;
    void SignOutFromServices() override;
    QString GetId() const override;

protected:
    Task<QString> credential() override;

private:
    static void startService(std::function<void()> done);

    QString token;
};

class GooglePlayGamesController : public ProviderController
{
public:
    GooglePlayGamesController();

    Task<TaskResult> SignInToServices() override;
    void SignOutFromServices() override;
    QString GetId() const override;

protected:
    Task<QString> credential() override;
};

class AppleController : public ProviderController
{
public:
    explicit AppleController(UserAccountData &userData); // `userData` has the player's id from earlier runs

    Task<TaskResult> SignInToServices() override;
    void SignOutFromServices() override;
    QString GetId() const override { return userId; }

protected:
    Task<QString> credential() override;

private:
    UserAccountData &userData;
    QString userId;
    QString token;
};

} // namespace Pelmora
