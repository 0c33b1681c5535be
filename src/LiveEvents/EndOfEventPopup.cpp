/*
 * Shows the notice that an event has ended and keeps a callback, which runs when the player closes
 * the popup.
 */
#include "LiveEvents/EndOfEventPopup.h"

#include "Engine/Texts.h"

namespace Pelmora {

void EndOfEventPopup::Initialize(const QString &gameName, bool isNextOpen, std::function<void()> closeEventCallback)
{
    m_title = text(QStringLiteral("end_of_event_popup_title")).replace(QStringLiteral("%game%"), gameName);
    m_isNextOpen = isNextOpen;
    m_closeEvent = std::move(closeEventCallback);
    emit changed();
    Show();
}

void EndOfEventPopup::CloseEvent()
{
    if (!IsShown())
        return;
    Hide();
    // The callback is taken out before it runs, so it runs once and may itself call Initialize
    // with a new one.
    if (const auto close = std::exchange(m_closeEvent, {}))
        close();
}

} // namespace Pelmora
