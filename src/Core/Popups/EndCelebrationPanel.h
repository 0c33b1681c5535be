#pragma once

#include "Core/Core.h"
#include "Core/Popups/Slide.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The celebration after a won level of an event game. The caller must destroy it. Template "Core/EndCelebrationPanel".
class EndCelebrationPanel : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *background MEMBER background)
    Q_PROPERTY(QQuickItem *container MEMBER container)
    Q_PROPERTY(bool tapped MEMBER isTapped) // the player wants to skip it

public:
    using View::View;
    void Open();

    QQuickItem *background = nullptr;
    QQuickItem *container = nullptr;
    bool isTapped = false;

private:
    Slide *m_slide = nullptr;
};

} // namespace Pelmora
