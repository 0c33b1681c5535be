#include "Accounts/LoginButton.h"

#include "Accounts/AccountsSettings.h"
#include "Accounts/UserAccountManager.h"
#include "Engine/Texts.h"

namespace Pelmora {

QVariantList loginButton(SignInProvider provider, bool showsReward)
{
    constexpr std::pair<const char *, const char *> Looks[] = {{"Facebook", "Accounts/friends"},
                                                               {"Google Play Games", "Accounts/games"},
                                                               {"Apple", "Accounts/device"},
                                                               {"", "UI/user"}};
    const UserAccountManager &manager = *UserAccountManager::Instance();
    const bool isGuest = provider == SignInProvider::Guest;
    if (!isGuest && !manager.Controller(provider))
        return {};
    const auto &[name, icon] = Looks[int(provider)];
    const QList<PelResource> &reward = manager.data.facebookSigninRewardData;
    return {QVariantMap{{"id", int(provider)},
                        {"name", isGuest ? text("account_guest") : QLatin1String(name)},
                        {"icon", icon},
                        {"isLinked", isGuest ? manager.IsLinkedWithAnonymous() : manager.IsLinkedWith(provider)},
                        {"reward", showsReward && !reward.isEmpty() ? reward.first().amount : 0}}};
}

QVariantList providerButtons()
{
    const bool isLinked = UserAccountManager::Instance()->IsLinkedWith(SignInProvider::Facebook);
    QVariantList shown;
    if (AccountsSettings::ProviderFacebookEnabled())
        shown += loginButton(SignInProvider::Facebook, !isLinked);
    if (AccountsSettings::ProviderGPGSEnabled())
        shown += loginButton(SignInProvider::GooglePlayGames);
    if (AccountsSettings::ProviderAppleEnabled())
        shown += loginButton(SignInProvider::Apple);
    return shown;
}

} // namespace Pelmora
