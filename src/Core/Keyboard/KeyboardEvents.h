#pragma once

#include "Core/Core.h"

#include <QObject>

namespace Pelmora {

// Reports the keys that the player presses, on any keyboard.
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
