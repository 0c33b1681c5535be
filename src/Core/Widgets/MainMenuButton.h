#pragma once

#include "Core/Widgets/CountdownIndicator.h"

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

    QQuickItem *button = nullptr; // listen with AddClickListener()
    QQuickItem *notification = nullptr;
    CountdownIndicator *countdownIndicator = nullptr; // null when the button has none
};

} // namespace Pelmora
