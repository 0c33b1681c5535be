#pragma once

#include "Core/Core.h"
#include "Engine/Tween.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The C++ type of a switch. A tap changes it and emits toggled(). Screens use the template `KnobSwitch`.
class AnimatedToggle : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool on READ IsOn NOTIFY changed)
    Q_PROPERTY(double knob READ knob NOTIFY changed) // position of the knob: 0 is off, 1 is on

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
