#include "Store/ShopOverGame.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Store/ShopManager.h"

namespace Pelmora {

void ShopOverGame::enabled()
{
    AndroidNativeInput::BackButtonPressed.add(this, &ShopOverGame::close);
}

void ShopOverGame::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &ShopOverGame::close);
}

void ShopOverGame::close()
{
    destroy();
    ShopManager::Instance()->CloseShop();
}

} // namespace Pelmora
