/*
 * A button whose press is announced through KeyboardEvents, so listeners need no pointer to it; it
 * starts out disabled.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

class SubmitButton : public View
{
    Q_OBJECT
    QML_ELEMENT

public:
    using View::View;

    void EnableButton();
    void DisableButton(); // dimmed, and ignores taps
    void HideButton();
    Q_INVOKABLE void press();

protected:
    void created() override;
};

} // namespace Pelmora
