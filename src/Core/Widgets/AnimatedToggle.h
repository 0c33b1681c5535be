#pragma once

#include "Core/Core.h"
#include "Engine/Tween.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// A switch that C++ knows by its type. A tap turns it over and sends toggled(). Screens place the template
// `KnobSwitch`.
class AnimatedToggle : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool on READ IsOn NOTIFY changed)
    Q_PROPERTY(double knob READ knob NOTIFY changed) // from 0, off, to 1, on

public:
    using View::View;

    void SetState(bool isEnabled, bool skipAnimation);
    Q_INVOKABLE void toggle();
    bool IsOn() const { return m_on; }
    double knob() const { return m_knob; }

signals:
    void changed();
    void toggled(bool on);

private:
    void placeKnob(double knob);

    bool m_on = false;
    double m_knob = 0;
    Tween m_motion;
};

} // namespace Pelmora
