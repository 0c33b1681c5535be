#include "Accounts/ChooseSignInMethod.h"

#include "Accounts/LoginButton.h"
#include "Accounts/UserAccountHandler.h"
#include "Accounts/UserAccountManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"

namespace Pelmora {

QVariantList ChooseSignInMethod::methods()
{
    const auto linked = saved<PlayerStatsDataHandler>().GetLinkedProviders();
    return loginButton(Provider::Guest) + loginButton(Provider::Facebook, !linked->contains(Provider::Facebook)) +
           loginButton(Provider::GooglePlayGames) + loginButton(Provider::Apple);
}

void ChooseSignInMethod::LinkWithProvider(int provider)
{
    Hide();
    UserAccountManager::Instance()->UserAccountHandler->LinkWithProvider(Provider(provider), false);
}

} // namespace Pelmora
