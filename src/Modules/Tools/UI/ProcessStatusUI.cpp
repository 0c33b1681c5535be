#include "Modules/Tools/UI/ProcessStatusUI.h"

namespace Vantigo::inline Tools::inline UI {

using namespace Engine;

// Uses real time, because the game is paused behind the testers' screens.
void ProcessStatusUI::ChangeProcessStatus(ProcessStatus status, const QString &message, bool AutoHideProcessing)
{
    const QString ownMessages[] = {m_inprocessMessage, m_completeMessage, m_failedMessage};
    m_status = status;
    m_description = message.isEmpty() ? ownMessages[status] : message;
    setActive(true);
    if (status != InProcess)
        startTask(this, disableAfter(2));
    if (AutoHideProcessing)
        startTask(this, disableAfter(4));
    emit changed();
}

Task<> ProcessStatusUI::disableAfter(double seconds)
{
    co_await realSeconds(seconds);
    Disable();
}

} // namespace Vantigo::inline Tools::inline UI
