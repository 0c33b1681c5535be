/*
 * Slides a page in from the side of its tab and out again. The frame is created at the first
 * opening and moves in once its screen is made; later it is hidden and reused.
 */
#include "Tabs/ScreenPanel.h"

#include "Engine/Incubation.h"
#include "Engine/Texts.h"
#include "Tabs/BottomPanelController.h"

namespace Pelmora {

double ScreenPanel::outside() const
{
    // Place -1 is on the left, but on the right in a right-to-left language.
    const bool isLeft = (tab.place < 0) != Texts::instance().rightToLeft();
    return isLeft ? -m_frame->width() : m_frame->width();
}

void ScreenPanel::OpenPanel()
{
    const BottomPanelController *bar = BottomPanelController::Instance();
    if (!bar || (IsPanelOpen() && !m_closing))
        return;
    if (!m_frame) {
        m_frame = createView<View>(QStringLiteral("Tabs/PageFrame"), bar->pages());
        m_frame->setX(outside());
        m_making = startTask(m_frame, makeScreen());
    } else {
        // A page that is still closing turns back from where it is.
        if (!m_closing)
            m_frame->setX(outside());
        m_frame->setActive(true);
        slideIn();
    }
    opened();
}

Task<> ScreenPanel::makeScreen()
{
    co_await createItemSlowly(m_page.screen, m_frame);
    slideIn();
}

void ScreenPanel::slideIn()
{
    // Otherwise the closing slide could go on and hide the reopened page at its end.
    m_slide.kill();
    m_closing = false;
    m_slide = moveXTo(m_frame, 0, SlideSeconds).ease(Ease::OutCubic);
}

void ScreenPanel::ClosePanel()
{
    if (!IsPanelOpen() || m_closing)
        return;
    if (m_making.isRunning()) { // nobody has seen it yet
        m_frame->destroy();
        // Makes the next opening start anew.
        m_frame.clear();
        emit OnPanelClose();
        return;
    }
    m_closing = true;
    m_slide.kill();
    m_slide = moveXTo(m_frame, outside(), SlideSeconds).ease(Ease::InCubic).onEnd([this] {
        m_closing = false;
        m_frame->setActive(false);
    });
    emit OnPanelClose();
}

} // namespace Pelmora
