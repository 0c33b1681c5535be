#pragma once

#include "Core/Core.h"
#include "Engine/Tween.h"
#include "Engine/View.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

#include <functional>

namespace Pelmora {

// A coloured band that sweeps over the whole screen. It enters from the left, the callback changes the screen below,
// and the band leaves to the right. Template "Core/TransitionScreen".
class TransitionScreen : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *overlay MEMBER m_overlay)
    Q_PROPERTY(QQuickItem *band MEMBER m_band)

public:
    using View::View;

    // The callback runs when the screen is covered.
    void RequestTransitionIn(const QColor &colour, std::function<void()> callback = {});
    // The callback runs when the screen is visible again, before this view is switched off.
    void RequestTransitionOut(const QColor &colour, std::function<void()> callback = {});
    void TransitionOut(const QColor &colour, std::function<void()> callback = {})
    {
        RequestTransitionOut(colour, std::move(callback));
    }

private:
    QQuickItem *m_overlay = nullptr;
    QQuickItem *m_band = nullptr;
    Tween m_motion;
};

} // namespace Pelmora
