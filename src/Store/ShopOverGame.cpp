/*
 * Closes the shop laid over a game, through its own call or the Android back button, which it
 * listens to only from enabled() to disabled(). Either way, ShopManager is told afterwards.
 */
#include "Store/ShopOverGame.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Engine/SceneEnd.h"
#include "Store/ShopManager.h"

namespace Pelmora {

void ShopOverGame::enabled()
{
    endWithScene(this);
    AndroidNativeInput::BackButtonPressed.add(this, &ShopOverGame::closeByKey);
}

void ShopOverGame::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &ShopOverGame::closeByKey);
}

void ShopOverGame::closeByKey()
{
    if (IsClickable(this)) // not while a popup of the shop is open
        close();
}

void ShopOverGame::close()
{
    destroy();
    ShopManager::Instance()->CloseShop();
}

} // namespace Pelmora
