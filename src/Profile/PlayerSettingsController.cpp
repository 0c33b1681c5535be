/*
 * Answers the settings page: account, language, haptics, web pages and purchases. The view keeps
 * no values itself; it reads them from the services and managers that own them, and changed()
 * makes QML read them again. Linking, unlinking and choosing a language end in callbacks that hold
 * the view by QPointer, because it may be gone by then. Web pages and restoring purchases put up
 * the waiting screen, which stays until the phone or the shop answers.
 */
#include "Profile/PlayerSettingsController.h"

#include "Accounts/LoginButton.h"
#include "Accounts/UserAccountHandler.h"
#include "Accounts/UserAccountManager.h"
#include "Economy/EconomyManager.h"
#include "Economy/EconomyPurchases.h"
#include "Engine/SceneEnd.h"
#include "Engine/SettingsFile.h"
#include "Engine/Stage.h"
#include "MainMenu/LanguageChoice.h"
#include "Platform/Accounts.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "Profile/WaitingScreen.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/FeedbackManager.h"
#include "Shell/GameManager.h"

#include <QPointer>

namespace Pelmora {

namespace {

struct ProfileLinks
{
    OrderedMap<QString, QString> FAQ; // by language id; languages without one use English
    QString FacebookGroupURL;
    QString PrivacyPolicyURL;
    FIELDS(FAQ, FacebookGroupURL, PrivacyPolicyURL)
};

const ProfileLinks &links()
{
    // The file is read on the first call and kept while the game runs, so an edited file shows
    // only after a restart.
    static const auto read = readSettingsFile<ProfileLinks>(QStringLiteral("ProfileLinks.json"));
    return read;
}

void openPage(const QString &url)
{
    Platform::Phone *phone = Platform::services().phone.get();
    showWaitingScreen(true);
    // Connected before the page opens, so that the signal can't be missed. It fires once,
    // otherwise each opened page would leave a connection behind. Its context is the phone and not
    // the settings, so the waiting screen goes away even if they are gone.
    QObject::connect(
        phone, &Platform::Phone::webViewHidden, phone, [] { showWaitingScreen(false); }, Qt::SingleShotConnection);
    phone->openWebView(url);
}

} // namespace

void PlayerSettingsController::enabled()
{
    AnalyticsManager::Instance()->LogVantigoAnalyticsEvent(QStringLiteral("Settings:Icon:Clicked"), {});
    // enabled() can run more than once. Without UniqueConnection each run would add a connection,
    // and one change of account would emit changed() several times.
    connect(UserAccountManager::Instance(), &UserAccountManager::OnAccountChanged, this,
            &PlayerSettingsController::changed, Qt::UniqueConnection);
    // The button counts as seen only if there was a provider to offer.
    if (!offered().isEmpty())
        saved<PlayerDataHandler>().SetPlayerSawSaveProgressButton(true);
    emit changed();
}

QString PlayerSettingsController::playerId()
{
    return Platform::services().accounts->playerId();
}

QString PlayerSettingsController::version()
{
    return Platform::services().phone->appVersion();
}

QString PlayerSettingsController::languageName()
{
    const GameManager &game = *GameManager::Instance();
    return game.GetLanguageInfoByLanguageName(game.SelectedLanguageName()).nativeName;
}

bool PlayerSettingsController::haptics()
{
    return FeedbackManager::IsHapticsEnabled();
}

void PlayerSettingsController::setHaptics(bool on)
{
    FeedbackManager::EnableHaptics(on);
    emit changed();
}

bool PlayerSettingsController::canRestore()
{
    return Platform::services().phone->device().system.startsWith(u"iOS");
}

void PlayerSettingsController::SelectLanguage()
{
    auto *choice = createView<LanguageChoice>(QStringLiteral("MainMenu/LanguageChoice"),
                                              Stage::instance().layer(Stage::Layer::Popups), {{"active", false}});
    if (!choice)
        return;
    endWithScene(choice);
    // Each call creates a new list of languages, which destroys itself once it is inactive. The
    // check is needed because the signal also comes when it becomes active.
    connect(choice, &View::activeChanged, choice, [choice] {
        if (!choice->isActive())
            choice->destroy();
    });
    // The list of languages sits on the stage and not in this view, so it can outlast the view.
    const QPointer<PlayerSettingsController> self(this);
    choice->open([self] {
        if (self)
            emit self->changed();
    });
}

// Without a signed-in account the list stays empty, so no provider is offered. Otherwise the
// providers that are already linked are taken out.
QVariantList PlayerSettingsController::offered()
{
    QVariantList offered;
    if (Platform::services().accounts->isSignedIn())
        offered = providerButtons();
    offered.removeIf([](const QVariant &button) { return button.toMap()["isLinked"].toBool(); });
    return offered;
}

QVariantList PlayerSettingsController::linked()
{
    // The order here is the order in the list. A provider that is missing here isn't listed, even
    // if it is linked.
    constexpr std::pair<Provider, const char *> Names[] = {
        {Provider::Facebook, "Facebook"}, {Provider::GooglePlayGames, "Google Play Games"}, {Provider::Apple, "Apple"}};
    QVariantList linked;
    for (const auto &[provider, name] : Names) {
        if (UserAccountManager::Instance()->IsLinkedWith(provider))
            linked.append(QVariantMap{{"id", int(provider)}, {"name", name}});
    }
    return linked;
}

void PlayerSettingsController::SaveProgress()
{
    openAccount();
}

void PlayerSettingsController::LinkWithProvider(int provider)
{
    const auto linked = [self = QPointer(this)] {
        if (self)
            emit self->changed();
    };
    UserAccountManager::Instance()->UserAccountHandler->LinkWithProvider(Provider(provider), true, linked);
}

// Takes the id that linked() gives for a provider, which is the number of its Provider value.
void PlayerSettingsController::LogOutWithProvider(int provider)
{
    const auto unlinked = [self = QPointer(this)] {
        if (self)
            emit self->changed();
    };
    UserAccountManager::Instance()->UserAccountHandler->Unlink(Provider(provider), unlinked);
}

void PlayerSettingsController::OpenFAQ()
{
    const OrderedMap<QString, QString> &pages = links().FAQ;
    // The fallback follows DefaultLanguageId(), so the settings file needs a page for that
    // language.
    openPage(pages.value(GameManager::Instance()->SelectedLanguageId(), pages.value(GameManager::DefaultLanguageId())));
}

void PlayerSettingsController::OpenFacebook()
{
    openPage(links().FacebookGroupURL);
}

void PlayerSettingsController::OpenPrivacyPolicy()
{
    openPage(links().PrivacyPolicyURL);
}

void PlayerSettingsController::RestorePurchases()
{
    EconomyManager &economy = *EconomyManager::Instance();
    if (!economy.purchases || economy.purchases->InitStatus != EconomyPurchases::Status::Initialized)
        return; // there would be no answer
    // Only the callback takes the screen down again. It has to go up before the call, because a
    // callback that ran at once would otherwise come too early and the screen would stay.
    showWaitingScreen(true);
    economy.RestorePurchases([] { showWaitingScreen(false); });
}

} // namespace Pelmora
