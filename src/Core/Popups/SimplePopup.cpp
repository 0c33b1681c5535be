/*
 * Listens to the back key only between enabled() and disabled(), so a popup that is switched off
 * doesn't react to it.
 */
#include "Core/Popups/SimplePopup.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Engine/TapGuard.h"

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
    const auto *frame = property("frame").value<QQuickItem *>();
    // Stays null if the popup has no frame; the tap guard is asked all the same.
    const auto *wayOut = frame ? frame->property("wayOut").value<QQuickItem *>() : nullptr;
    if (IsClickable(this) && TapGuard::instance().acceptsKey(wayOut))
        CloseClicked();
}

} // namespace Pelmora
