#include "Modules/Tools/KeepAcrossScenes.h"

#include "Engine/Stage.h"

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

} // namespace Vantigo
