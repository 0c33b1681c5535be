#pragma once

#include "Engine/OrderedMap.h"
#include "Engine/Service.h"
#include "Tabs/Panel.h"

#include <QPointer>

namespace Pelmora {

// The pages that the main menu's tabs lead to, by name.
class BottomPanelManager : public Service<BottomPanelManager>
{
public:
    // Call it when the game starts. The first page registered with a name stays.
    void RegisterPanelToDictionary(Panel &panel);
    Panel *GetPanelFromDictionary(const QString &panelName) const { return Panels.value(panelName); } // or null
    Panel *find(const PageName &page) const { return GetPanelFromDictionary(page.text); }

    OrderedMap<QString, QPointer<Panel>> Panels;
};

} // namespace Pelmora
