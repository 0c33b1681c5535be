#include "Accounts/UserAccountHandler.h"

#include "Accounts/AccountsSettings.h"
#include "Accounts/SignInProviders.h"
#include "Accounts/SignInSync.h"
#include "Accounts/UserAccountAnalytics.h"
#include "Accounts/UserAccountManager.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Texts.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/Notices/MainMenuEvents.h"
#include "Shell/Notices/NoticePopup.h"

#include <QMetaEnum>
#include <QUrl>

namespace Pelmora {

using Platform::services;

namespace {

QString nameOf(SignInProvider provider)
{
    constexpr const char *Names[] = {"Facebook", "GooglePlayGames", "Apple", "Guest"};
    return QString::fromLatin1(Names[int(provider)]);
}

PlayerStatsDataHandler &playerStats()
{
    return *SaveDataManager::Instance()->PlayerStatsDataHandler;
}

void showLoading(bool isShown)
{
    EconomyManager::Instance()->ShowEconomyLoadingPanel(isShown);
}

} // namespace

UserAccountHandler::UserAccountHandler(UserAccountManager &manager) : m_manager(manager)
{
    connect(&FrameLoop::instance(), &FrameLoop::paused, this, [this] { checkSession(true); });
    connect(&FrameLoop::instance(), &FrameLoop::resumed, this, [this] { checkSession(false); });
    connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, this, [this] {
        if (m_owesReward)
            giveFacebookLoginReward();
        if (SaveDataManager::Instance()->HasOtherProgressInCloud && !std::exchange(m_askedAboutProgress, true))
            startTask(this, askAboutOtherProgress());
    });
}

void UserAccountHandler::OpenProvidersPanel()
{
    if (auto *panel = elements.GetObjById<SignInProviders>("Providers", "Accounts/SignInProviders"))
        panel->Show();
}

void UserAccountHandler::OpenProvidersIntroductionPanel()
{
    const int level = PlayerStatsManager::Instance()->GetActiveLevelData().Level;
    if (playerStats().GetLinkDataToCloudTutorialCompleted() || m_manager.IsLinkedWithAnyExternalProvider() ||
        level < m_manager.data.playerLevelToTriggerIntroductionPopup)
        return;
    OpenProvidersPanel();
    playerStats().SetLinkDataToCloudTutorialCompleted(true);
}

// --- Linking ---

void UserAccountHandler::LinkWithProvider(SignInProvider provider, bool giveFacebookRewardDirectly,
                                          const std::function<void()> &onLinked)
{
    startTask(this, link(provider, giveFacebookRewardDirectly, onLinked));
}

Task<> UserAccountHandler::link(SignInProvider provider, bool giveFacebookRewardDirectly,
                                std::function<void()> onLinked)
{
    showLoading(true);
    const TaskResult result = co_await m_manager.LinkWithProvider(provider);
    if (result.state == TaskResult::Result::AlreadyLinked) {
        co_await signIn(provider);
    } else {
        UserAccountAnalytics::SignInEvent("Link", nameOf(provider), {}, result.error);
        showLoading(false);
        if (!result) {
            openErrorPanel(result.error);
            co_return;
        }
        saveLinkedProvider(provider, giveFacebookRewardDirectly);
    }
    if (onLinked)
        onLinked();
}

void UserAccountHandler::saveLinkedProvider(SignInProvider provider, bool giveFacebookRewardDirectly)
{
    if (playerStats().GetLinkedProviders()->contains(provider))
        return;
    playerStats().SetLinkedProvider(provider);
    if (provider != SignInProvider::Facebook)
        return;
    m_owesReward = true;
    if (giveFacebookRewardDirectly)
        giveFacebookLoginReward();
}

// Refused without a connection: the next visit to the menu tries again.
void UserAccountHandler::giveFacebookLoginReward()
{
    m_owesReward = false;
    EconomyManager::Instance()->GiveBundle({}, m_manager.data.facebookSigninRewardData, Category::AccountLinking,
                                           [this](CurrencyRequest given) { m_owesReward = !given; });
}

// --- Going over to another account ---

Task<> UserAccountHandler::signIn(SignInProvider provider)
{
    const TaskResult result = co_await m_manager.SignInWithProvider(provider);
    showLoading(false);
    if (!result) {
        UserAccountAnalytics::SignInEvent("SignIn", nameOf(provider), {}, result.error);
        openErrorPanel(result.error);
        co_return;
    }
    const auto chosen = [this, provider](bool keepLocal) {
        UserAccountAnalytics::SignInEvent("SignIn", nameOf(provider), keepLocal ? "Local" : "Cloud", {});
        showLoading(true);
        startTask(&m_manager, m_manager.RequestDataSync(keepLocal));
    };
    openSyncPanel(chosen, [this] { m_manager.CancelSwitch(); });
}

// Two devices went on with the same account without hearing of each other.
Task<> UserAccountHandler::askAboutOtherProgress()
{
    const bool isLoaded = co_await m_manager.LoadAccountData();
    if (!isLoaded || SaveDataManager::Instance()->CloudSaveController->StoredRemoteData->isEmpty())
        co_return;
    const auto chosen = [this](bool keepLocal) {
        showLoading(true);
        startTask(&m_manager, m_manager.RequestDataSync(keepLocal));
    };
    openSyncPanel(chosen, {}); // who closes it is asked again at the next start
}

void UserAccountHandler::openSyncPanel(const std::function<void(bool)> &chosen, const std::function<void()> &closed)
{
    auto *panel = elements.GetObjById<SignInSync>("Sync", "Accounts/SignInSync");
    if (!panel)
        return;
    panel->Open(
        [this, chosen, closed](bool keepLocal) {
            const auto confirm = [chosen, keepLocal] { chosen(keepLocal); };
            const auto reopen = [this, chosen, closed] { openSyncPanel(chosen, closed); };
            if (keepLocal)
                showNotice({"Accounts/device", "sign_in_confirm_local_title", "sign_in_confirm_local_message",
                            "continue", "account_cancel"},
                           confirm, reopen);
            else
                showNotice({"Accounts/cloud", "sign_in_confirm_cloud_title", "sign_in_confirm_cloud_message",
                            "continue", "account_cancel"},
                           confirm, reopen);
        },
        closed);
}

// --- Signing out ---

void UserAccountHandler::SignOut()
{
    startTask(this, signOut(false));
}

Task<> UserAccountHandler::signOut(bool isForced)
{
    showLoading(true);
    TaskResult result;
    if (isForced) {
        UserAccountAnalytics::SignOutEvent("Forced");
        result = co_await m_manager.CompleteSignOut();
    } else {
        result = co_await m_manager.ManualSignOut();
    }
    if (result) // the game starts anew
        co_return;
    showLoading(false);
    openErrorPanel(result.error);
}

bool UserAccountHandler::ForceSignOut()
{
    const std::optional<SaveTexts> &remoteData = SaveDataManager::Instance()->CloudSaveController->StoredRemoteData;
    if (!m_manager.IsLinkedWithAnyProvider() || !remoteData)
        return false;
    const QString guid = PlayerDataHandler(*remoteData).GetDeviceGuid();
    if (guid.isEmpty() || guid == m_manager.userAccountData.Cached().guid)
        return false;
    const auto leave = [this] { startTask(this, signOut(true)); };
    showNotice({"UI/logout", "force_sign_out_title", "force_sign_out_message", "continue"}, leave, leave);
    return true;
}

// --- Errors ---

void UserAccountHandler::openErrorPanel(const QString &errorMessage)
{
    showNotice(
        {"UI/warning", "authentication_error_title", "authentication_error", "account_support", "account_close"},
        [this, errorMessage] { contactSupport(errorMessage); }, [this] { OpenProvidersPanel(); });
}

void UserAccountHandler::contactSupport(const QString &errorMessage) const
{
    const Platform::DeviceFacts device = services().phone->device();
    const QStringList body{
        "User ID: " + m_manager.AuthId(),
        "Auth ID: " + m_manager.AuthId(),
        "Game Version: " + services().phone->appVersion(),
        "OS: " + device.system,
        QStringLiteral("Device: %1 %2 %3").arg(device.type, device.name, device.model),
        "Error: " + errorMessage,
        {},
        "- - -",
        {},
        text("support_describe_issue"),
        {},
    };
    const auto escaped = [](const QString &text) { return QString::fromLatin1(QUrl::toPercentEncoding(text)); };
    services().phone->openUrl(
        QStringLiteral("mailto:%1?subject=%2&body=%3")
            .arg(m_manager.data.supportEmail,
                 escaped(QStringLiteral("Issue in %1 - Auth Error").arg(m_manager.data.storeTitle)),
                 escaped(body.join(u'\n'))));
}

// --- Long pauses ---

void UserAccountHandler::checkSession(bool isPaused)
{
    if (sessionExpired || m_manager.initState == UserAccountManager::InitializationState::Waiting)
        return;
    if (isPaused) {
        inactiveTimeStart = localNow();
        return;
    }
    const auto start = std::exchange(inactiveTimeStart, {});
    if (start && (localNow() - *start).totalSeconds() > AccountsSettings::InactivityTimeLimit()) {
        sessionExpired = true;
        tellThatSessionExpired();
    }
}

// The button is the only way on.
void UserAccountHandler::tellThatSessionExpired()
{
    showNotice(
        {"UI/clock", "session_expired_title", "session_expired_message", "session_expired_button"},
        [this] { m_manager.RestartApp(); }, [this] { tellThatSessionExpired(); });
}

void openAccount()
{
    if (UserAccountManager *manager = UserAccountManager::Instance())
        manager->UserAccountHandler->OpenProvidersPanel();
}

} // namespace Pelmora
