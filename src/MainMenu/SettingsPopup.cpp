/*
 * Feeds the settings popup and carries out its actions. The popup keeps no copies: each getter
 * asks the consent module, feedback manager, save data, game manager, account manager or phone
 * when it is read. Whatever alters one of these values from here must therefore emit `changed`, or
 * the popup goes on showing the old one. Changes of language or account also refresh the main menu
 * beneath.
 */
#include "MainMenu/SettingsPopup.h"

#include "Accounts/UserAccountHandler.h"
#include "Accounts/UserAccountManager.h"
#include "MainMenu/LanguageChoice.h"
#include "MainMenu/MainMenuController.h"
#include "MainMenu/RatingPopup.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/FeedbackManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

bool SettingsPopup::asksConsent()
{
    return Vantigo::VGUserConsent::CanShowGDPR();
}

bool SettingsPopup::haptics()
{
    return FeedbackManager::IsHapticsEnabled();
}

void SettingsPopup::setHaptics(bool on)
{
    FeedbackManager::EnableHaptics(on);
    emit changed();
}

bool SettingsPopup::sounds()
{
    return saved<PlayerDataHandler>().GetSfxEnabled();
}

void SettingsPopup::setSounds(bool on)
{
    saved<PlayerDataHandler>().SetSfxEnabled(on);
    emit changed();
}

// The selected language is kept by name; its entry in the language list supplies the name that
// speakers of it use.
QString SettingsPopup::languageName()
{
    const GameManager &game = *GameManager::Instance();
    return game.GetLanguageInfoByLanguageName(game.SelectedLanguageName()).nativeName;
}

bool SettingsPopup::suggestsLinking()
{
    return UserAccountManager::Instance()->ShouldSuggestLinking();
}

QString SettingsPopup::version()
{
    return Platform::services().phone->appVersion();
}

void SettingsPopup::chooseLanguage()
{
    MainMenuController *menu = MainMenuController::Instance();
    // The refresh sits in the callback handed to `open`, not after the call, so it runs when the
    // language popup reports back.
    if (auto *choice = menu->popup<LanguageChoice>(QStringLiteral("MainMenu/LanguageChoice")))
        choice->open([this, menu] {
            emit changed();
            menu->Refresh();
        });
}

void SettingsPopup::showAccount()
{
    openAccount();
    emit changed();
    MainMenuController::Instance()->Refresh();
}

void SettingsPopup::askConsent()
{
    Vantigo::VGUserConsent::ShowGDPR();
}

void SettingsPopup::rate()
{
    // Doesn't go through `RatingPopup::takeTurn`, so neither an earlier answer nor the 30-day
    // pause holds the popup back, and the date of the last prompt stays as it was.
    if (auto *rating = MainMenuController::Instance()->popup<RatingPopup>(QStringLiteral("MainMenu/RatingPopup")))
        rating->Show();
}

} // namespace Pelmora
