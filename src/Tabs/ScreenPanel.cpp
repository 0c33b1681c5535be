#include "Tabs/ScreenPanel.h"

#include "Tabs/BottomPanelController.h"

namespace Pelmora {

double ScreenPanel::outside() const
{
    return int(m_page.side) * m_frame->width();
}

void ScreenPanel::OpenPanel()
{
    const BottomPanelController *bar = BottomPanelController::Instance();
    if (!bar || (IsPanelOpen() && !m_closing))
        return;
    if (!m_frame) {
        m_frame = createView<View>(QStringLiteral("Tabs/PageFrame"), bar->pages());
        createItem(m_page.screen, m_frame);
    }
    m_slide.kill();
    if (!m_closing)
        m_frame->setX(outside());
    m_closing = false;
    m_frame->setActive(true);
    m_slide = moveXTo(m_frame, 0, SlideSeconds).ease(Ease::OutCubic);
    opened();
}

void ScreenPanel::ClosePanel()
{
    if (!IsPanelOpen() || m_closing)
        return;
    m_closing = true;
    m_slide.kill();
    m_slide = moveXTo(m_frame, outside(), SlideSeconds).ease(Ease::InCubic).onEnd([this] {
        m_closing = false;
        m_frame->setActive(false);
    });
    emit OnPanelClose();
}

} // namespace Pelmora
