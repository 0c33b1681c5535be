#include "Core/Popups/SimplePopup.h"

#include "Core/Popups/AndroidNativeInput.h"

namespace Pelmora {

void SimplePopup::enabled()
{
    BasePopup::enabled();
    AndroidNativeInput::BackButtonPressed.add(this, &SimplePopup::closeByKey);
    if (!IsShown())
        Show();
}

void SimplePopup::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &SimplePopup::closeByKey);
    BasePopup::disabled();
}

void SimplePopup::closeByKey()
{
    if (IsClickable(this))
        CloseClicked();
}

} // namespace Pelmora
