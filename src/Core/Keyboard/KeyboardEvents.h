#pragma once

#include "Core/Core.h"

#include <QObject>

namespace Pelmora {

// What the player presses on whichever keyboard is shown.
class KeyboardEvents : public QObject
{
    Q_OBJECT

public:
    static KeyboardEvents &instance();

signals:
    void OnKeyboardButtonPressed(const QString &key); // the key's label, or "Delete"
    void OnSubmitButtonPressed();
};

} // namespace Pelmora
