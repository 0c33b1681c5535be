#pragma once

#include "Engine/View.h"
#include "Shell/GameModeLoadConfiguration.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Adds an action to a Kit button while it is visible. Placed next to the button.
class GameModeButton : public View
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Use GameModeLoadButton or GameModeExitButton")
    Q_PROPERTY(QQuickItem *button MEMBER m_button)

public:
    using View::View;

protected:
    void enabled() override;
    void disabled() override;
    virtual void Clicked() = 0;

private:
    QQuickItem *m_button = nullptr;
};

// Opens a side mode.
class GameModeLoadButton : public GameModeButton
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString gameScene MEMBER m_gameScene)
    Q_PROPERTY(QColor transitionColor MEMBER m_transitionColor)
    Q_PROPERTY(QString title MEMBER m_title)

public:
    using GameModeButton::GameModeButton;

protected:
    void Clicked() override;

private:
    QString m_gameScene;
    QColor m_transitionColor;
    QString m_title;
};

// Returns to the menu.
class GameModeExitButton : public GameModeButton
{
    Q_OBJECT
    QML_ELEMENT

public:
    using GameModeButton::GameModeButton;

protected:
    void Clicked() override;
};

} // namespace Pelmora
