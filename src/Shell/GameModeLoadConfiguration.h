#pragma once

#include "Core/Core.h"

#include <QColor>
#include <QString>

namespace Pelmora {

// Describes a side mode that needs only a scene.
struct GameModeLoadConfiguration
{
    QString gameScene;
    QColor transitionColor;
    QString title;
};

} // namespace Pelmora
