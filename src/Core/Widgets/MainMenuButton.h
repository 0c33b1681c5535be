#pragma once

#include "Core/Widgets/CountdownIndicator.h"

#include <functional>

namespace Pelmora {

// A round button of the main menu for an offer or event, with a dot for news and optionally the time left. Template
// "Core/MenuButton"; features may use their own template.
class MainMenuButton : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *button MEMBER button)
    Q_PROPERTY(QQuickItem *notification MEMBER notification)
    Q_PROPERTY(Pelmora::CountdownIndicator *countdownIndicator MEMBER countdownIndicator)

public:
    using View::View;

    // Adds a new button to a group of the menu. `name` becomes the object name of the pressable item.
    static MainMenuButton *Add(QQuickItem *group, const QString &name, const QString &iconName, const QString &text,
                               std::function<void()> clicked);

    QQuickItem *button = nullptr; // the pressable item
    QQuickItem *notification = nullptr;
    CountdownIndicator *countdownIndicator = nullptr; // null if the button has none
};

} // namespace Pelmora
