#pragma once

#include "Core/Widgets/CountdownIndicator.h"

#include <functional>

namespace Pelmora {

// A round button of the main menu for one offer or event, with a dot for news and, for some, the time left. Template
// "Core/MenuButton"; a feature may bring one of its own.
class MainMenuButton : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *button MEMBER button)
    Q_PROPERTY(QQuickItem *notification MEMBER notification)
    Q_PROPERTY(Pelmora::CountdownIndicator *countdownIndicator MEMBER countdownIndicator)

public:
    using View::View;

    // A new one in a group of the menu. `name` is the object name of what is pressed.
    static MainMenuButton *Add(QQuickItem *group, const QString &name, const QString &iconName, const QString &text,
                               std::function<void()> clicked);

    QQuickItem *button = nullptr; // what is pressed
    QQuickItem *notification = nullptr;
    CountdownIndicator *countdownIndicator = nullptr; // null when the button has none
};

} // namespace Pelmora
