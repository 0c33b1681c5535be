#pragma once

#include "Core/Core.h"

#include <QColor>
#include <QString>

namespace Pelmora {

// A side mode that is entered by its scene alone.
struct GameModeLoadConfiguration
{
    QString gameScene;
    QColor transitionColor;
    QString title;
};

} // namespace Pelmora
