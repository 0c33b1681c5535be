#include "Core/Popups/SimplePopup.h"

#include "Core/Popups/AndroidNativeInput.h"

namespace Pelmora {

void SimplePopup::enabled()
{
    BasePopup::enabled();
    AndroidNativeInput::BackButtonPressed.add(this, &SimplePopup::CloseClicked);
    if (!IsShown())
        Show();
}

void SimplePopup::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &SimplePopup::CloseClicked);
    BasePopup::disabled();
}

} // namespace Pelmora
