#include "Tabs/BottomPanelManager.h"

#include <QMetaEnum>

namespace Pelmora {

QString BottomPanelManager::nameOf(PanelType type)
{
    return QString::fromLatin1(QMetaEnum::fromType<PanelType>().valueToKey(int(type)));
}

void BottomPanelManager::RegisterPanelToDictionary(Panel &panel)
{
    const QString name = nameOf(panel.type);
    if (!Panels.value(name))
        Panels[name] = &panel;
}

} // namespace Pelmora
