#include "Accounts/SignInProviders.h"

#include "Accounts/AccountsSettings.h"
#include "Accounts/UserAccountHandler.h"
#include "Accounts/UserAccountManager.h"
#include "Platform/Identities.h"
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
    struct Row
    {
        Provider provider;
        const char *name;
        const char *icon;
        bool isEnabled;
    };
    const Row rows[] = {
        {Provider::Facebook, "Facebook", "Accounts/friends", AccountsSettings::ProviderFacebookEnabled()},
        {Provider::GooglePlayGames, "Google Play Games", "Accounts/games", AccountsSettings::ProviderGPGSEnabled()},
        {Provider::Apple, "Apple", "Accounts/device", AccountsSettings::ProviderAppleEnabled()},
    };
    const UserAccountManager &manager = *UserAccountManager::Instance();
    QVariantList shown;
    for (const Row &row : rows) {
        if (!row.isEnabled || !Platform::identities().isOffered(Platform::IdentityProvider(int(row.provider))))
            continue;
        const bool isLinked = manager.IsLinkedWith(row.provider);
        const QList<PelResource> &reward = manager.data.facebookSigninRewardData;
        const bool hasReward = row.provider == Provider::Facebook && !isLinked && !reward.isEmpty();
        shown.append(QVariantMap{{"id", int(row.provider)},
                                 {"name", row.name},
                                 {"icon", row.icon},
                                 {"isLinked", isLinked},
                                 {"reward", hasReward ? reward.first().amount : 0}});
    }
    return shown;
}

bool SignInProviders::canSignOut()
{
    return UserAccountManager::Instance()->IsLinkedWithAnyProvider();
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
