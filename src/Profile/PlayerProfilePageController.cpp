/*
 * Feeds the frame around the profile's pages: which page is open, the player's picture, name,
 * title and level, and the marks for news. Only the page is kept here. The other values are read
 * anew whenever QML asks, so a change shows only after changed() is emitted. The back button is
 * listened to from enabled() until disabled().
 */
#include "Profile/PlayerProfilePageController.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Popups/PopUpLayer.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "Profile/PlayerTitleController.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

// Opens the page that has something to collect.
void PlayerProfilePageController::created()
{
    // Avatars is the default page, so it also wins when both pages have news.
    if (badgeNews() && !avatarNews())
        m_page = Badges;
    emit pageChanged();
    // The account may have a different name.
    connect(GameEventsManager::Instance(), &GameEventsManager::OnPlayerNameChanged, this,
            &PlayerProfilePageController::changed);
}

void PlayerProfilePageController::enabled()
{
    // This has to stay paired with the remove() in disabled().
    AndroidNativeInput::BackButtonPressed.add(this, &PlayerProfilePageController::BackButtonPress);
    // The values may have changed while the view was disabled, and QML reads them again only after
    // the signal.
    emit changed();
}

void PlayerProfilePageController::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &PlayerProfilePageController::BackButtonPress);
}

void PlayerProfilePageController::BackButtonPress()
{
    if (isActiveInHierarchy() && !IsPopupOpen() && IsClickable(this)) // not below the list of languages
        LoadMainMenu();
}

void PlayerProfilePageController::LoadMainMenu()
{
    GameManager::Instance()->LoadMainMenuScene();
}

QString PlayerProfilePageController::picture()
{
    return PlayerStatsManager::Instance()->GetCurrentSelectedAvatar();
}

QString PlayerProfilePageController::playerName()
{
    return saved<PlayerStatsDataHandler>().GetPlayerName();
}

QString PlayerProfilePageController::title()
{
    return PlayerTitleController::WornTitle();
}

int PlayerProfilePageController::level()
{
    return PlayerStatsManager::Instance()->GetActiveLevelData().Level;
}

bool PlayerProfilePageController::avatarNews()
{
    return PlayerStatsManager::Instance()->GetUnclaimedAvatarCount() > 0;
}

bool PlayerProfilePageController::badgeNews()
{
    return PlayerStatsManager::Instance()->GetUnclaimedBadgeCount() > 0;
}

} // namespace Pelmora
