#include "Accounts/SignInProviders.h"

#include "Accounts/LoginButton.h"
#include "Accounts/UserAccountHandler.h"
#include "Accounts/UserAccountManager.h"
#include "Platform/Services.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/Notices/NoticePopup.h"

namespace Pelmora {

bool SignInProviders::isSignedIn()
{
    return Platform::services().accounts->isSignedIn();
}

QString SignInProviders::playerName()
{
    return SaveDataManager::Instance()->PlayerStatsDataHandler->GetPlayerName();
}

QVariantList SignInProviders::providers()
{
    return providerButtons();
}

bool SignInProviders::canSignOut()
{
    return UserAccountManager::Instance()->IsLinkedWithAnyProvider();
}

void SignInProviders::enabled()
{
    SimplePopup::enabled();
    connect(UserAccountManager::Instance(), &UserAccountManager::OnAccountChanged, this, &SignInProviders::changed,
            Qt::UniqueConnection);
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
    showNotice(
        {"UI/logout", "sign_out_title", "sign_out_message", "account_sign_out", "account_cancel"},
        [&handler] { handler.SignOut(); }, [&handler] { handler.OpenProvidersPanel(); });
}

} // namespace Pelmora
