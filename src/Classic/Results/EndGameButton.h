#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QPointer>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

class EndGameScreen;

// One button below the widgets of the results screen.
class EndGameButton : public View
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Use a button of its own")
    Q_PROPERTY(QQuickItem *button MEMBER button) // a button of the kit

public:
    using View::View;

    QPointer<EndGameScreen> Controller;

    virtual void Initialize(EndGameScreen *endGameScreen); // called just before it is shown
    virtual bool ShouldInstantiate() { return true; }      // asked before it is shown
    virtual void HandleButtonClicked() = 0;

protected:
    QQuickItem *button = nullptr;
};

} // namespace Pelmora
