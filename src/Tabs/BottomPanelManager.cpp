/*
 * Registers a page unless one that still exists has its name; a destroyed one reads as null and is
 * replaced.
 */
#include "Tabs/BottomPanelManager.h"

namespace Pelmora {

void BottomPanelManager::RegisterPanelToDictionary(Panel &panel)
{
    if (!Panels.value(panel.name.text))
        Panels[panel.name.text] = &panel;
}

} // namespace Pelmora
