#pragma once

#include "Accounts/TaskResult.h"
#include "Engine/Task.h"
#include "Platform/Identities.h"

namespace Pelmora {

class UserAccountData;

// One provider of identities: the player signs in there, and the account in the cloud is linked with who they are, or
// found by it. What fails comes back as a result with its text.
class ProviderController
{
public:
    struct Facts
    {
        Platform::IdentityProvider provider;
        const char *name;
        const char *alreadyLinked; // what the log says of an identity of another account
        bool isError;
    };

    virtual ~ProviderController() = default;

    virtual Task<TaskResult> SignInToServices() = 0; // at the provider
    virtual void SignOutFromServices() = 0;
    virtual QString GetId() const = 0; // the player's there; empty when not signed in

    Task<TaskResult> LinkCloudServicesAsync();   // the signed-in account; AlreadyLinked: with another one
    Task<TaskResult> SignInCloudServicesAsync(); // to the account that owns the identity
    QString name() const { return QLatin1String(m_facts.name); }

protected:
    explicit ProviderController(const Facts &facts) : m_facts(facts) {}
    virtual Task<QString> credential() = 0; // proves the identity once. Never write it down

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
    explicit AppleController(UserAccountData &userData); // which knows the player's id from earlier runs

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
