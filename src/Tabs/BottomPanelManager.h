#pragma once

#include "Engine/OrderedMap.h"
#include "Engine/Service.h"
#include "Tabs/Panel.h"

#include <QPointer>

namespace Pelmora {

// The pages that the main menu's tabs lead to, by the name of their type.
class BottomPanelManager : public Service<BottomPanelManager>
{
public:
    // Call it when the game starts. Tabs without a page aren't shown. The first page registered for a type stays.
    void RegisterPanelToDictionary(Panel &panel);
    Panel *GetPanelFromDictionary(const QString &panelName) const { return Panels.value(panelName); } // or null
    Panel *find(PanelType type) const { return GetPanelFromDictionary(nameOf(type)); }

    static QString nameOf(PanelType type);

    OrderedMap<QString, QPointer<Panel>> Panels;
};

} // namespace Pelmora
