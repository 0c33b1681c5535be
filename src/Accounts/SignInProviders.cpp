#include "Accounts/SignInProviders.h"

#include "Accounts/LoginButton.h"
#include "Accounts/UserAccountHandler.h"
#include "Accounts/UserAccountManager.h"
#include "Platform/Accounts.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/Notices/NoticePopup.h"
#include "Shell/WorldWatch.h"

namespace Pelmora {

bool SignInProviders::isSignedIn()
{
    return Platform::services().accounts->isSignedIn();
}

bool SignInProviders::canSave()
{
    return isSignedIn() && Platform::services().phone->isOnline();
}

bool SignInProviders::mustChoose()
{
    return SaveDataManager::Instance()->HasOtherProgressInCloud;
}

bool SignInProviders::isLinked()
{
    return UserAccountManager::Instance()->IsLinkedWithAnyExternalProvider();
}

QString SignInProviders::playerName()
{
    return saved<PlayerStatsDataHandler>().GetPlayerName();
}

QVariantList SignInProviders::providers()
{
    return providerButtons();
}

bool SignInProviders::canSignOut()
{
    return UserAccountManager::Instance()->IsLinkedWithAnyProvider();
}

void SignInProviders::started()
{
    SimplePopup::started();
    keepUpToDate(this, Change::Line | Change::Account, [this] { emit changed(); });
}

void SignInProviders::UpdatePopupContents()
{
    if (isSignedIn()) // otherwise the providers are hidden
        saved<PlayerDataHandler>().SetPlayerSawSaveProgressButton(true);
    emit changed();
}

void SignInProviders::signIn()
{
    Hide();
    UserAccountManager::Instance()->UserAccountHandler->SetChooseSignInMethodPanelActivity(true);
}

void SignInProviders::link(int provider)
{
    Hide();
    UserAccountManager::Instance()->UserAccountHandler->LinkWithProvider(Provider(provider), true);
}

void SignInProviders::signOut()
{
    Hide();
    UserAccountHandler &handler = *UserAccountManager::Instance()->UserAccountHandler;
    const char *message =
        UserAccountManager::Instance()->IsOfThisDevice() ? "sign_out_message" : "sign_out_message_linked";
    showNotice(
        {"UI/logout", "sign_out_title", message, "account_sign_out", "account_cancel"},
        [&handler] { handler.SignOut(); }, [&handler] { handler.OpenProvidersPanel(); });
}

} // namespace Pelmora
