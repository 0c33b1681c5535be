#include "Core/Keyboard/SubmitButton.h"

#include "Core/Keyboard/KeyboardEvents.h"

namespace Pelmora {

void SubmitButton::EnableButton()
{
    setEnabled(true);
    setOpacity(1);
}

void SubmitButton::DisableButton()
{
    setEnabled(false);
    setOpacity(1); // its template shows that it is off
}

void SubmitButton::HideButton()
{
    setActive(false);
}

void SubmitButton::press()
{
    emit KeyboardEvents::instance().OnSubmitButtonPressed();
}

void SubmitButton::created()
{
    DisableButton();
}

} // namespace Pelmora
