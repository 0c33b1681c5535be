#include "Core/Popups/SimplePopup.h"

#include "Core/Popups/AndroidNativeInput.h"

namespace Pelmora {

void SimplePopup::enabled()
{
    BasePopup::enabled();
    AndroidNativeInput::BackButtonPressed.add(this, &SimplePopup::Hide);
    if (!IsShown())
        Show();
}

void SimplePopup::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &SimplePopup::Hide);
    BasePopup::disabled();
}

} // namespace Pelmora
