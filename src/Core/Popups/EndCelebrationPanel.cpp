/*
 * Opens the celebration in steps: the background fades in, then the container appears and slides
 * into place.
 */
#include "Core/Popups/EndCelebrationPanel.h"

namespace Pelmora {

void EndCelebrationPanel::Open()
{
    constexpr double FadeSeconds = 0.15;
    constexpr double BackgroundOpacity = 0.997;
    constexpr double SlideDistance = 2000;
    constexpr double SlideSeconds = 0.3;

    setActive(true);
    if (!m_slide)
        m_slide = new Slide(container);
    background->setOpacity(0);
    // Hidden until the fade has ended, so that it doesn't show at its starting offset.
    container->setVisible(false);
    m_slide->setOffset(SlideDistance);
    inTurn({fadeTo(background, BackgroundOpacity, FadeSeconds), call(this, [this] { container->setVisible(true); }),
            m_slide->to(0, SlideSeconds).ease(Ease::OutBack)});
}

} // namespace Pelmora
