#include "Modules/Tools/KeepAcrossScenes.h"

#include "Engine/Log.h"
#include "Engine/Stage.h"

#include <QGuiApplication>
#include <QPointer>

namespace Vantigo {

using namespace Engine;

void KeepAcrossScenes::created()
{
    static QPointer<KeepAcrossScenes> kept;
    if (kept && kept != this) {
        destroy();
        return;
    }
    kept = this;
    QQuickItem *layer = Stage::instance().layer(Stage::Layer::Scenes);
    setParent(layer);
    setParentItem(layer);
}

void VGProductNameText::created()
{
    const QString name = QGuiApplication::applicationDisplayName();
    if (name.isEmpty())
        logWarning(QStringLiteral("Game Name is missing in VGMainSettings."));
    else if (m_label)
        m_label->setProperty("text", m_label->property("text").toString().replace(QStringLiteral("THE GAME"), name));
}

} // namespace Vantigo
