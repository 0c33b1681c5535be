/*
 * Shows a text and hides it again after the given number of real seconds, so game time doesn't
 * affect it.
 */
#include "Modules/Tools/UI/Tooltip.h"

namespace Vantigo::inline Tools::inline UI {

using namespace Engine;

void Tooltip::ShowTooltip(const QString &message, double seconds)
{
    m_text = message;
    setActive(true);
    startTask(this, hideAfter(seconds));
    emit changed();
}

Task<> Tooltip::hideAfter(double seconds)
{
    co_await realSeconds(seconds);
    HideTooltip();
}

} // namespace Vantigo::inline Tools::inline UI
