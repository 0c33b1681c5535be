/*
 * Keeps a tab in step with its page. The page's signals switch it between selected and unselected,
 * while Refresh() asks for the page's notice and decides whether the tab is closed to taps. A tap
 * opens the page first and reports it to the bar only if the signal has made the tab selected.
 */
#include "Tabs/BottomPanelBotton.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Text/FormatUtils.h"
#include "Tabs/BottomPanelController.h"
#include "Tabs/BottomPanelManager.h"

namespace Pelmora {

void BottomPanelBotton::enabled()
{
    View::enabled();
    m_panel = BottomPanelManager::Instance()->GetPanelFromDictionary(m_panelName);
    if (!m_panel)
        return DebugUtils::LogError(QStringLiteral("Panel not found in dictionary"));
    connect(m_panel, &Panel::OnPanelOpen, this, [this] { SetState(Selected); });
    connect(m_panel, &Panel::OnPanelClose, this, [this] { SetState(Unselected); });
    SetState(m_panel->IsPanelOpen() ? Selected : Unselected);
    Refresh();
}

void BottomPanelBotton::disabled()
{
    // enabled() connects again each time; without this, the signals would arrive twice after the
    // tab has been hidden and shown.
    if (m_panel)
        disconnect(m_panel, nullptr, this, nullptr);
    View::disabled();
}

void BottomPanelBotton::OpenPanel()
{
    if (!m_panel || isClosed())
        return;
    BottomPanelController &bar = *BottomPanelController::Instance();
    if (m_state == Selected)
        return bar.FireDoubleClickAction(m_panel->name);
    m_panel->OpenPanel();
    if (m_state == Selected) // otherwise it is locked, and the player was told so
        bar.SelectPanel(m_panel->name);
}

void BottomPanelBotton::Refresh()
{
    if (!m_panel)
        return;
    m_notice = m_panel->notice();
    if (!m_notice.lock.isEmpty())
        SetState(Locked);
    else if (m_notice.isUnavailable)
        SetState(Unavailable);
    else if (isClosed())
        SetState(m_panel->IsPanelOpen() ? Selected : Unselected);
    emit changed();
}

QString BottomPanelBotton::timeLeft() const
{
    return m_state == Unselected && m_notice.timeLeft ? FormatUtils::GetFormattedTimeLeft(*m_notice.timeLeft)
                                                      : QString();
}

void BottomPanelBotton::SetState(State state)
{
    // Refresh() calls this again and again with the same state, which must not restart the motion.
    if (state == m_state)
        return;
    m_state = state;
    m_motion.complete();
    const bool up = state == Selected;
    // A selected icon grows to 1.4 and rises by 20; in the three other states it returns to its
    // normal size and place.
    m_motion = together({scaleTo(m_icon, up ? 1.4 : 1, 0.3).ease(Ease::OutBack),
                         moveYTo(m_icon, up ? -20 : 0, 0.3).ease(Ease::OutBack)});
    emit changed();
}

} // namespace Pelmora
