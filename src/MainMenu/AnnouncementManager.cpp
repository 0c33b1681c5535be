/*
 * Shows an announcement as a popup of the main menu. The feature's own template goes first, then
 * the one named in the settings if it is ready, then the default.
 */
#include "MainMenu/AnnouncementManager.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Templates.h"
#include "MainMenu/AnnouncementPopup.h"
#include "MainMenu/MainMenuController.h"

namespace Pelmora {

namespace {

// Remote settings may name looks that this version of the game does not have.
QString usualTemplate(const QString &templateId)
{
    const QString path = QStringLiteral("MainMenu/") + templateId;
    const bool known = !templateId.isEmpty() && templateFor(path)->isReady();
    return known ? path : QStringLiteral("MainMenu/AnnouncementPopup");
}

} // namespace

bool AnnouncementManager::ShowConfigPopup(const AnnouncementDetails &details, const AnnouncingFeature &feature)
{
    MainMenuController *menu = MainMenuController::Instance();
    if (!CanAnnounce() || !menu)
        return false;
    auto *popup = menu->popup<AnnouncementPopup>(
        feature.popupTemplate.isEmpty() ? usualTemplate(details.config.templateId) : feature.popupTemplate);
    // A popup that is already open keeps its content; the caller learns from false that nothing
    // was shown.
    if (!popup || popup->IsShown())
        return false;
    popup->Open(details, feature.end);
    // Only reached once the popup has opened, so refused attempts are not registered.
    RegisterAnnouncement();
    return true;
}

} // namespace Pelmora
