#pragma once

#include "Core/Core.h"
#include "Core/Popups/Slide.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The cheer at the end of a won level, shared by the event games. Whoever opened it destroys it. Template
// "Core/EndCelebrationPanel".
class EndCelebrationPanel : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *background MEMBER background)
    Q_PROPERTY(QQuickItem *container MEMBER container)
    Q_PROPERTY(bool tapped MEMBER isTapped) // the player has seen enough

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
