/*
 * Creates the ProfileManager, lets the shell open its name popup, and registers the profile scene
 * as a mode, for which the GameManager must already exist.
 */
#include "Engine/Services.h"
#include "Profile/ProfileManager.h"
#include "Shell/GameManager.h"
#include "Shell/ShellSources.h"

namespace Pelmora {

void startProfile(Services &services)
{
    auto &profile = services.make<ProfileManager>();
    shellSources().openChangeNamePopup = [&profile] { profile.OpenChangeNamePopup(); };
    // The function refers to the manager, so it mustn't outlive it.
    services.atEnd([] { shellSources().openChangeNamePopup = {}; });
    GameManager::Instance()->registerMode({.name = QStringLiteral("PlayerProfile"),
                                           .scene = QStringLiteral("PlayerProfileScene"),
                                           .screen = QStringLiteral("Profile/PlayerProfileScene")});
}

} // namespace Pelmora
