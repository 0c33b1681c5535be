/*
 * Switches the submit button between usable, disabled and hidden, and announces a press through
 * the shared KeyboardEvents object.
 */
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
    setOpacity(1); // the QML template shows the disabled state
}

// EnableButton() and DisableButton() don't call setActive(true), so neither undoes this.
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
