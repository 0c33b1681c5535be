/*
 * Covers or uncovers the screen with a coloured band; a new request first kills the motion of the
 * previous one.
 */
#include "Core/Transitions/TransitionScreen.h"

#include "Core/Transitions/Wipe.h"

namespace Pelmora {

void TransitionScreen::RequestTransitionIn(const QColor &colour, std::function<void()> callback)
{
    setActive(true);
    moveToFront(this);
    m_motion.kill();
    m_motion = coverScreen(m_overlay, m_band, colour).onEnd(std::move(callback));
}

void TransitionScreen::RequestTransitionOut(const QColor &colour, std::function<void()> callback)
{
    setActive(true);
    m_motion.kill();
    m_motion = uncoverScreen(m_overlay, m_band, colour).onEnd([this, callback = std::move(callback)] {
        // The callback may destroy this screen, so the pointer is checked before the screen is
        // used again.
        const QPointer<TransitionScreen> self = this;
        if (callback)
            callback();
        if (self)
            setActive(false);
    });
}

} // namespace Pelmora
