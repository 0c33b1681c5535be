/*
 * Changes a switch and moves its knob. The new state holds at once, while the knob position
 * follows in a tween, each step of which goes through placeKnob() and tells QML.
 */
#include "Core/Widgets/AnimatedToggle.h"

namespace Pelmora {

void AnimatedToggle::SetState(bool isEnabled, bool skipAnimation)
{
    constexpr double MoveSeconds = 0.25;
    // Stops a motion from an earlier call, which would otherwise go on moving the knob to the old
    // side.
    m_motion.kill();
    m_on = isEnabled;
    const double side = isEnabled ? 1 : 0;
    if (skipAnimation)
        placeKnob(side);
    else
        m_motion =
            tweenValue(this, m_knob, side, MoveSeconds, [this](double knob) { placeKnob(knob); }).ease(Ease::Linear);
}

void AnimatedToggle::toggle()
{
    SetState(!m_on, false);
    emit toggled(m_on);
}

void AnimatedToggle::placeKnob(double knob)
{
    m_knob = knob;
    emit changed();
}

} // namespace Pelmora
