#include "Accounts/ProviderController.h"

#include "Accounts/AccountsLog.h"
#include "Accounts/UserAccountData.h"
#include "Engine/StoppedTime.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Services.h"

namespace Pelmora {

using Platform::Answer;
using Platform::Failure;
using Platform::IdentityProvider;
using Platform::services;
using Result = TaskResult::Result;

namespace {

constexpr ProviderController::Facts FacebookFacts{IdentityProvider::Facebook, "Facebook",
                                                  "This user is already linked Facebook with another account.", true};
constexpr ProviderController::Facts PlayGamesFacts{IdentityProvider::GooglePlayGames, "Google Play Games",
                                                   "This user is already linked with another account.", false};
constexpr ProviderController::Facts AppleFacts{IdentityProvider::Apple, "Apple",
                                               "This user already linked Apple with another account.", true};

const QString NoToken = QStringLiteral("Token is null or empty.");

// Unless the connection failed, the player has most likely cancelled.
TaskResult notIdentified(const Failure &failure, const QString &error)
{
    const bool isLineCut = failure.kind == Failure::Kind::Network;
    return {Result::Failed, error, isLineCut ? TaskResult::Reason::NotReached : TaskResult::Reason::NotIdentified};
}

} // namespace

// --- The account in the cloud ---

TaskResult ProviderController::failed(const char *step, const QString &error) const
{
    logAccount(QStringLiteral("%1 with %2 failed. Error: %3").arg(QLatin1String(step), name(), error));
    return {Result::Failed, error};
}

Task<TaskResult> ProviderController::LinkCloudServicesAsync()
{
    const QString proof = co_await credential();
    if (proof.isEmpty())
        co_return failed("Link", NoToken);
    const Answer<> linked = co_await services().accounts->link(m_facts.provider, proof);
    if (linked.failure.kind == Failure::Kind::AlreadyLinked) {
        const QString message = QLatin1String(m_facts.alreadyLinked);
        m_facts.isError ? logAccountError(message) : logAccount(message);
        co_return TaskResult{Result::AlreadyLinked, QString::number(linked.failure.code)};
    }
    if (!linked)
        co_return failed("Link", linked.failure.message);
    logAccount(QStringLiteral("Link with %1 succeeded.").arg(name()));
    co_return TaskResult{};
}

Task<TaskResult> ProviderController::SignInCloudServicesAsync()
{
    const QString proof = co_await credential();
    if (proof.isEmpty())
        co_return failed("SignIn", NoToken);
    const Answer<> accepted = co_await services().accounts->signIn(m_facts.provider, proof);
    if (!accepted)
        co_return failed("SignIn", accepted.failure.message);
    logAccount(QStringLiteral("SignIn with %1 succeeded.").arg(name()));
    co_return TaskResult{};
}

// --- Facebook ---

FacebookController::FacebookController() : ProviderController(FacebookFacts) {}

// Facebook counts app opens, so it is only activated with the player's consent. For players who refuse, it is activated
// when they log in.
void FacebookController::Initialize()
{
    Vantigo::VGUserConsent::Report([] {
        const auto activate = [] {
            if (Platform::facebook().isInitialized())
                Platform::facebook().activateApp();
        };
        Platform::facebook().isInitialized() ? activate() : startService(activate);
    });
}

void FacebookController::startService(std::function<void()> done)
{
    Platform::Facebook &service = Platform::facebook();
    const auto answered = [&service, done = std::move(done)] {
        logAccount(service.isInitialized() ? QStringLiteral("The Facebook SDK was Initialized with success.")
                                           : QStringLiteral("Failed to Initialize the Facebook SDK."));
        done();
    };
    const auto hidden = std::make_shared<std::optional<StoppedTime>>();
    service.initialize(answered, [hidden](bool isGameShown) {
        if (isGameShown)
            hidden->reset();
        else if (!*hidden)
            hidden->emplace();
    });
}

Task<TaskResult> FacebookController::SignInToServices()
{
    if (!Platform::facebook().isInitialized()) {
        const Reply<bool> answered;
        startService([answered] { answered.send(true); });
        co_await answered;
    }
    const QStringList permissions{QStringLiteral("public_profile"), QStringLiteral("email")};
    const Answer<> answer = co_await Platform::facebook().login(permissions);
    if (!answer || !Platform::facebook().isLoggedIn()) {
        logAccount(QStringLiteral("User cancelled SignIn."));
        co_return notIdentified(answer.failure, QStringLiteral("SignIn Cancelled! ") + answer.failure.message);
    }
    token = Platform::facebook().identity().token;
    co_return TaskResult{};
}

void FacebookController::SignOutFromServices()
{
    if (Platform::facebook().isLoggedIn())
        Platform::facebook().logOut();
}

QString FacebookController::GetId() const
{
    return Platform::facebook().isLoggedIn() ? Platform::facebook().identity().userId : QString();
}

Task<QString> FacebookController::credential()
{
    co_return token;
}

// --- Google Play Games ---

GooglePlayGamesController::GooglePlayGamesController() : ProviderController(PlayGamesFacts)
{
    Platform::playGames()->activate();
    logAccount(QStringLiteral("Google Play Games was Initialized with success."));
}

Task<TaskResult> GooglePlayGamesController::SignInToServices()
{
    if (Platform::playGames()->isAuthenticated()) {
        logAccount(QStringLiteral("Player is already Authenticated with Google Play Games!"));
        co_return TaskResult{};
    }
    const Answer<> answer = co_await Platform::playGames()->authenticate();
    if (!answer) {
        logAccount(QStringLiteral("Failed to log in with Google Play Games. Status: %1").arg(answer.failure.message));
        co_return notIdentified(answer.failure, answer.failure.message);
    }
    logAccount(QStringLiteral("Player logged in with Google Play Games successfully!"));
    co_return TaskResult{};
}

void GooglePlayGamesController::SignOutFromServices()
{
    logAccount(
        QStringLiteral("Unable to force player to sign out from Google Play Games. This action should be done by "
                       "the player."));
}

QString GooglePlayGamesController::GetId() const
{
    return Platform::playGames()->userId();
}

Task<QString> GooglePlayGamesController::credential()
{
    const Answer<QString> code = co_await Platform::playGames()->requestServerAccess(true);
    if (!code)
        logAccount(QStringLiteral("Google Play Games token request failed: ") + code.failure.message);
    co_return code.value;
}

// --- Apple ---

AppleController::AppleController(UserAccountData &data)
    : ProviderController(AppleFacts), userData(data), userId(data.Cached().appleId)
{
    logAccount(QStringLiteral("Apple was Initialized with success."));
}

Task<TaskResult> AppleController::SignInToServices()
{
    using Credential = Platform::AppleSignIn::Credential;
    const Reply<Answer<Credential>> reply;
    Platform::appleSignIn()->login([reply](Answer<Credential> answer) { reply.send(std::move(answer)); });
    while (!reply.isSent()) {
        co_await nextFrame();
        Platform::appleSignIn()->update();
    }
    const Answer<Credential> answer = co_await reply;
    const bool isAppleId = !answer.value.userId.isEmpty();
    if (!answer || !isAppleId) {
        const QString error = answer ? QStringLiteral("appleIDCredential is null") : answer.failure.message;
        logAccount(QStringLiteral("SignIn with Apple error. Message: ") + error);
        co_return notIdentified(answer.failure, error);
    }
    userId = answer.value.userId;
    userData.SetAppleId(userId);
    token = QString::fromUtf8(answer.value.identityToken);
    co_return TaskResult{};
}

void AppleController::SignOutFromServices()
{
    userData.SetAppleId(QStringLiteral(""));
}

Task<QString> AppleController::credential()
{
    co_return token;
}

} // namespace Pelmora
